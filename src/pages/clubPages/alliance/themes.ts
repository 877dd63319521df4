import config from '@/common/config'

// How the alliance's pages look at each main level of a club. Styles read the colours as variables of these names.

type OfLevels = [bronze: string, silver: string, gold: string, diamond: string, master: string, king: string]

const COLORS: Record<string, OfLevels> = {
  /** Yesterday's gain. */
  integralColor: ['#C77741', '#305FB5', '#E48A05', '#7214FB', '#DF9532', '#BF0000'],
  /** The points of a record. */
  recordNumColor: ['#D88449', '#3E70CC', '#A82F06', '#7C8BFF', '#EAB671', '#BF0000'],
  barBgColor: ['#D99C70', '#7398DB', '#8F24003D', '#6B43F661', '#FFE9C7', 'rgba(143,36,0,0.24)'],
  progressBg: ['#803500', '#153F8C', '#8F2400', '#671DFC', '#FF8C00', '#BF0000'],
  seasonTextColor: ['#803500', '#153F8C', '#8F2400', '#FFFFFF', '#CE6B00', '#BF0000'],
  levelTextColor: ['#803500', '#153F8C', '#8F2400', '#671DFC', '#CE6B00', '#8F2400'],
  lyValueTextColor: ['#cd5803', '#3161B7', '#EA5E30', '#E7DBFF', '#CE6B00', '#BF0000'],
  mainTextColor: ['#803500', '#153F8C', '#8F2400', '#FFFFFF', '#CE6B00', '#BF0000'],
  accelerationBg: [
    'linear-gradient(90deg, #B96C37, #803500)',
    'linear-gradient(90deg, #3F71CD, #153F8C)',
    'linear-gradient(90deg, #BE390C, #8F2400)',
    'linear-gradient(90deg, #803FF8, #671DFC)',
    'linear-gradient(90deg, #FFD798, #ED9116)',
    '',
  ],
  accelerationTextColor: ['#FECEAB', '#D9E5FA', '#F9CC63', '#E1D0FA', '#120F0A', ''],
  /** Under the picture at the top of the content. */
  mainTopBgColor: [
    'linear-gradient(180deg, #FFFEF8, rgba(254,254,255,0))',
    'linear-gradient(180deg, #FFFEF8, rgba(254,254,255,0))',
    'linear-gradient(180deg, #FFFEF8, rgba(254,254,255,0))',
    'linear-gradient(180deg, rgba(238,237,255,0.99), rgba(254,254,255,0))',
    'linear-gradient(180deg, #FAF1DF, #F5F5F5 29.42%, #F5F5F5)',
    'linear-gradient(180deg, #FFF8F8, rgba(254,254,255,0))',
  ],
  // The distribution of the points.
  totalColor: ['#d88449', '#3e70cc', '#8f2400', '#a384ff', '#ff8f1f', ''],
  itemBorderColor: [
    'rgba(214,147,100,.3)',
    'rgba(61,110,201,.4)',
    'rgba(202,80,39,.4)',
    'rgba(163,132,255,.4)',
    'rgba(255,143,31,.4)',
    '',
  ],
  tipBgColor: ['rgba(255,236,222,.6)', 'rgba(219,231,254,.42)', '#fff3db', 'rgba(226,219,255,.4)', '#fff2e5', ''],
  // The level on the page of the rules.
  ruleColor: ['#803500', '#153f8c', '#8f2400', '#ffffff', '#3f3f3f', '#3f3f3f'],
  benefitTitleColor: ['', '', '', '#671DFC', '#ee8400', '#cd2908'],
  benefitColor: ['#cd5803', '#546f9f', '#a1604b', '#671DFC', '#ee8400', '#cd2908'],
}

/** The fifth level's pictures were drawn twice. */
const MASTER = 5

/** Variables for the style of a page's outermost element. */
export function themeColors(level: number) {
  return Object.fromEntries(Object.entries(COLORS).map(([name, colors]) => [`--${name}`, colors[level - 1] ?? '']))
}

export function themePictures(level: number) {
  const pick = (name: string, ofMaster: string) => picture(level === MASTER ? ofMaster : `${name}-${level}`)
  return {
    levelBg: pick('level-bg', 'level-bg2-5'),
    earIcon: pick('ear-icon', 'ear-icon-5-2'),
    mainTopBg: pick('main-bg1', 'main-bg1-5-2'),
    lightningIcon: picture(`lightning-icon-${level}`),
    levelTextImage: pick('level-text', 'level-text2-5'),
  }
}

/** Those of the page of the rules; the benefits have one each. */
export function rulePictures(level: number) {
  const lines = ['1', '2', '3', '', '5', '5']
  return {
    contentBg: picture(level === MASTER ? 'dan5-content-bg2' : `dan${level}-content-bg`),
    lineIcon: picture(`rule-line-icon${lines[level - 1]}`),
    benefitIcon: (place: number) => picture(`dan${level}-benefits${level === MASTER ? '3-' : ''}${place}`),
  }
}

const picture = (name: string) => `${config.staticUrl}clubLevel/${name}.png`
