/*
 * Turns heart measures into a level, a colour and a description, and their scores into one total
 * with advice. The tables run from the highest bound down and `find` takes the first row that
 * fits, so the order of the rows decides the result. `computeAndBuildHealthModel` handles one
 * measure; the scores of such bands are what `getTotalScore` weighs. Both return a new object of
 * the matched row and the number it was matched by.
 */
import { money } from '@/libs/money'

/** What a measure says, or the score of all of them. */
export interface Band {
  levelText: string
  color: string
  desc: string
}

interface MeasureBand extends Band {
  /** It holds what lies above this, up to the bound of the band before. */
  above: number
  /**
   * The `pressure` bands have none, as stress does not count towards the total.
   */
  score?: number
}

/**
 * These are the shared parts of the bands; a row spreads one and adds its bound and text. A
 * `score` written after the spread replaces the shared one, so the outermost `hr` bands read 较差
 * but score 40 instead of 20.
 */
const EXCELLENT = { score: 100, levelText: '优秀', color: '#00C77B' }
const GOOD = { score: 80, levelText: '良好', color: '#4DD81F' }
const FAIR = { score: 60, levelText: '一般', color: '#FFB405' }
const LOW = { score: 40, levelText: '偏低', color: '#FF864E' }
const POOR = { score: 20, levelText: '较差', color: '#FF4E4E' }

/**
 * A bound belongs to the band below it: an `hr` of 100 is still 优秀, 100.01 is 良好. Each list ends
 * at -Infinity, so that a finite value always finds a row. For `hr` the best band lies in the
 * middle and the scores fall to both sides; for `rmssd` and `sdnn` more is better.
 */
const BANDS = {
  hr: [
    { above: 120, ...POOR, score: 40, desc: '异常范围，建议咨询医生' },
    { above: 110, ...FAIR, desc: '边缘范围，建议关注' },
    { above: 100, ...GOOD, desc: '可接受范围，可能因个体差异' },
    { above: 60, ...EXCELLENT, desc: '正常成人静息心率范围' },
    { above: 50, ...GOOD, desc: '可接受范围，可能因个体差异' },
    { above: 40, ...FAIR, desc: '边缘范围，建议关注' },
    { above: -Infinity, ...POOR, score: 40, desc: '异常范围，建议咨询医生' },
  ],
  rmssd: [
    { above: 50, ...EXCELLENT, desc: '副交感神经活性优秀，恢复能力强' },
    { above: 30, ...GOOD, desc: '副交感神经活性良好' },
    { above: 20, ...FAIR, desc: '副交感神经活性一般，可通过放松训练改善' },
    { above: 15, ...LOW, desc: '副交感神经活性偏低，建议关注压力管理' },
    { above: -Infinity, ...POOR, desc: '副交感神经活性较差，需要重点改善' },
  ],
  sdnn: [
    { above: 50, ...EXCELLENT, desc: '整体心率变异性优秀' },
    { above: 30, ...GOOD, desc: '整体心率变异性良好' },
    { above: 20, ...FAIR, desc: '整体心率变异性一般' },
    { above: 15, ...LOW, desc: '整体心率变异性偏低，建议增加有氧运动' },
    { above: -Infinity, ...POOR, desc: '整体心率变异性较差，需要改善生活方式' },
  ],
  pressure: [
    { above: 60, levelText: '需要关注', color: '#FF4E4E', desc: '优先减少压力源，必要时寻求专业支持' },
    { above: 30, levelText: '中等', color: '#FFB405', desc: '增加运动（如快走、瑜伽）帮助减压，学习简单放松技巧' },
    {
      above: -Infinity,
      levelText: '理想状态',
      color: '#00C77B',
      desc: '保持当前生活习惯，定期自我觉察，预防压力积累',
    },
  ],
} satisfies Record<string, MeasureBand[]>

/**
 * Here a bound belongs to its own band, unlike in `BANDS`: 90 is 优秀, 89.99 is 良好.
 */
const TOTAL_BANDS = [
  {
    from: 90,
    levelText: '优秀',
    color: '#00C77B',
    desc: '继续保持良好的生活习惯',
    adviceList: ['保持规律运动（有氧+力量+柔韧训练）', '均衡饮食，保证高质量睡眠', '定期健康监测，管理心理压力'],
  },
  {
    from: 80,
    levelText: '良好',
    color: '#4DD81F',
    desc: '身体状态良好，可适当优化',
    adviceList: ['适度增加运动强度或种类', '优化睡眠和饮食结构', '关注情绪调节，避免长期疲劳'],
  },
  {
    from: 70,
    levelText: '正常',
    color: '#FFB405',
    desc: '健康状况正常，注意预防',
    adviceList: ['坚持基础运动（如快走、骑行）', '调整作息，减少熬夜', '控制饮食，避免过量高糖高脂食物'],
  },
  {
    from: 60,
    levelText: '一般',
    color: '#FF864E',
    desc: '建议改善生活方式',
    adviceList: ['从低强度运动开始（如散步、拉伸）', '调整睡眠时间，减少久坐', '增加蔬果摄入，减少加工食品'],
  },
  {
    from: 0,
    levelText: '偏低',
    color: '#FF4E4E',
    desc: '需要关注健康状况',
    adviceList: ['优先调整作息和饮食', '减少不良习惯（如熬夜、吸烟）', '必要时咨询医生或健康管理师'],
  },
]

const LOWEST_TOTAL = 40
/** From this RMSSD on there is no stress at all. */
const RELAXED = 60

/** The band of one measure; that of "pressure" follows from the RMSSD. Undefined for what was not measured. */
export function computeAndBuildHealthModel(kind: keyof typeof BANDS, measure: number | undefined) {
  // NaN lies above no bound, not even -Infinity, so it would find no row; it is treated like a
  // missing measure.
  if (measure === undefined || !Number.isFinite(measure)) return undefined
  // Rounded before the lookup, so that the band always fits the number shown.
  const rounded = money.round(measure)
  const value = kind === 'pressure' ? stressOf(rounded) : rounded
  const bands: MeasureBand[] = BANDS[kind]
  return { ...bands.find(({ above }) => value > above)!, value }
}

/**
 * Falls evenly from 100 at an RMSSD of 0 to 0 at `RELAXED`: 24 gives 100 - 40 = 60. Without the
 * clamp, 75 would give -25.
 */
const stressOf = (rmssd: number) => money.round(clamp(100 - (rmssd / RELAXED) * 100, 0, 100))

/** The score of the whole heart, from those of its measures. */
export function getTotalScore({ hrScore = 0, rmssdScore = 0, sdnnScore = 0 }) {
  // The weights add up to 1, so three scores of 80 stay 80; a score left out counts as 0. Rounding
  // also removes the tiny remainders of binary fractions, which could put a sum just below a
  // bound.
  const weighted = money.round(0.4 * hrScore + 0.35 * rmssdScore + 0.25 * sdnnScore)
  // Scores of 40, 20 and 20 weigh 16 + 7 + 5 = 28 and are raised to 40, which still falls into the
  // last band.
  const score = clamp(weighted, LOWEST_TOTAL, 100)
  return { ...TOTAL_BANDS.find(({ from }) => score >= from)!, score }
}

const clamp = (value: number, least: number, most: number) => Math.min(most, Math.max(least, value))
