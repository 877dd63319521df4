/**
 * Explains in fixed texts how the score and the figures of a heart check come about and how to
 * read them. An entry has a title and a paragraph; pn and lfhf add titled groups of lines below
 * it. The table is checked against this shape with `satisfies`, so its keys stay literal and a
 * name without an entry does not compile.
 */
export interface HealthTip {
  title: string
  desc: string
  descData?: { title: string; textArr: string[] }[]
}

/** What the figures of a heart check mean. */
export const tips = {
  heart: {
    title: '心脏健康得分是如何计算的？',
    desc: '您的心脏健康得分是基于多项生理指标的综合评估，包括心率变异性、静息心率、压力水平等维度。',
  },
  heartRate: {
    title: '实时心率是如何检测的？',
    desc: '我们使用rPPG技术（远程光体积描记术）进行无接触心率检测。通过AI模型分析面部血流变化引起的微小颜色变化，精确计算出心率。无需接触或穿戴设备，30秒快速检测，准确度接近医疗级设备。',
  },
  hrv: {
    title: '什么是HRV健康指数？',
    desc: 'HRV是心率变异性的缩写，指连续心跳间隔的微小变化。健康的心脏应该有一定的变异性，这表明自主神经系统功能良好，心脏能够灵活应对不同情况。',
  },
  pressure: {
    title: '压力水平是如何计算的？',
    desc: '压力水平通过分析自主神经系统的平衡状态来评估，包括HRV频域分析、交感神经和副交感神经活性等指标。0-30为很低压力（理想状态），31-60为中等压力，61-100为高压力（需要关注）。',
  },
  pn: {
    title: '什么是副交感神经活跃?',
    desc: '副交感神经是自主神经系统的重要组成部分，负责“休息和恢复"功能:',
    descData: [
      {
        title: '副交感神经活跃时:',
        textArr: [
          '・心率适度降低，变异性增加',
          '・消化功能增强',
          '・睡眠质量改善',
          '・免疫系统强化',
          '・身体进入修复模式',
        ],
      },
      { title: '健康意义:', textArr: ['·压力恢复能力强', '·情绪调节良好', '·整体健康状况佳'] },
    ],
  },
  lfhf: {
    title: '什么是LF/HF比值?',
    desc: 'LF/HF比值是心率变异性频域分析的重要指标，反映自主神经平衡:',
    descData: [
      {
        title: '指标含义:',
        textArr: [
          '·LF(低频):0.04-0.15Hz，主要反映交感神经活性',
          '·HF (高频):0.15-0.4Hz，主要反映副交感神经活性',
          '·LF/HF比值:两者的比例，反映神经系统平衡',
        ],
      },
      {
        title: '比值解读:',
        textArr: ['0.5-2.0:理想平衡状态', '2.0-4.0:轻度交感神经优势', '>4.0:明显压力状态'],
      },
    ],
  },
} satisfies Record<string, HealthTip>

/**
 * Follows the keys of the table, so a new entry is a valid name at once.
 */
export type TipName = keyof typeof tips
/**
 * Widens the entry to HealthTip: heart, for one, has no descData in its literal type, and reading
 * it there would not compile.
 */
export const tipOf = (name: TipName): HealthTip => tips[name]
