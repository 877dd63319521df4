/*
 * Draws tall pages of text and posters built around a scannable code, listed by the names they are
 * asked for. An article takes its height from its words: each point is broken into lines, its card
 * is stacked below the one before, and the last position sets the size of the whole. The entries
 * are functions, so a picture is drawn when its entry is called, not when the module loads.
 */
import { qrCode } from './codes'
import { bust } from './faces'
import { gearAt } from './gear'
import { ground, strewn } from './grounds'
import { ACCENT, INK, type Pictures, SECOND, WHITE, widthOf } from './kit'
import { disc, gradient, group, inside, rect, svg, text } from './svg'

interface Article {
  title: string
  line: string
  points: string[]
  sport?: string
  colors?: string[]
}

/**
 * Serves both to measure lines in wrapped and to draw them in article. With two different sizes
 * the lines would break too early or run out of their card.
 */
const SIZE = 30

/** Breaks a text into lines that fit; a closing mark never begins a line. */
function wrapped(words: string) {
  const lines = ['']
  for (const letter of words) {
    const last = lines.length - 1
    // Text starts at 130, so a full line ends near 680 while the card ends at 718. That leaves
    // room for one closing mark, which stays on its line even past the limit.
    const isFull = widthOf(lines[last] + letter, SIZE) > 550
    if (isFull && !/[，。、；！？]/.test(letter)) lines.push(letter)
    else lines[last] += letter
  }
  return lines
}

/** A long picture to read: a coloured head, then numbered points. */
export function article({ title, line, points, sport = 'badminton', colors = ['#16b3a4', '#0a5a69'] }: Article) {
  let y = 420
  const blocks = points.map((point, index) => {
    const lines = wrapped(point)
    const top = y
    // The step is 20 more than the card's height, which makes the gap between cards. One line
    // gives a card of 90, from 420 to 510, and the next starts at 530; two lines give 136, and the
    // next starts at 556.
    y += lines.length * 46 + 64
    return (
      rect(32, top, 686, lines.length * 46 + 44, WHITE, 24) +
      disc(84, top + 45, 24, INK) +
      text(String(index + 1), 84, top + 45, 28, { color: ACCENT }) +
      lines
        .map((words, at) => text(words, 130, top + 45 + at * 46, SIZE, { weight: 400, color: SECOND, align: 'start' }))
        .join('')
    )
  })
  // The height can be read only now, after the map above has moved y past every card. Four points
  // of one line each bring y to 860 and the picture to 880.
  return svg(
    [750, y + 20],
    gradient('top', colors) +
      rect(0, 0, 750, y + 20, '#f3f3f3') +
      rect(0, 0, 750, 380, 'url(#top)') +
      strewn(750, 380, WHITE, 0.1) +
      gearAt(sport, 600, 170, 0.95) +
      text(title, 48, 166, title.length > 8 ? 46 : 60, { color: WHITE, weight: 800, align: 'start' }) +
      text(line, 50, 240, 28, { color: WHITE, weight: 400, align: 'start' }) +
      blocks.join(''),
  )
}

/** What a player of each badminton level can do. */
const BADMINTON = [
  ['刚拿起球拍，能把球打过网。', '还在熟悉握拍和发球。'],
  ['能连续对打几个回合。', '知道单打和双打的界线。'],
  ['高远球能打到后场。', '双打知道轮转，偶尔会站乱。'],
  ['杀球、吊球、放网都会一些。', '比赛里能主动找对手的空当。'],
  ['步法完整，反手也能过渡。', '在业余小组赛里常有胜绩。'],
  ['攻防转换快，落点准。', '能带队打俱乐部联赛。'],
  ['受过系统训练，技术全面。', '城市业余赛事的种子选手。'],
  ['省级比赛水平，体能和战术突出。', '可以担任专业陪练。'],
  ['专业运动员或退役运动员。', '你就是大家来看的那个人。'],
]
/**
 * A row's place is its level, the first being level 1, and each string in it becomes a numbered
 * card.
 */
const FRISBEE = [
  ['第一次接触飞盘。', '能正手把盘传到队友身边。'],
  ['正手、反手都能传稳。', '知道得分区和换位。'],
  ['跑动中能接住传盘。', '懂得横排和竖排的站位。'],
  ['能在防守下传出稳定的盘。', '会主动跑空位。'],
  ['长传、弧线盘随手就来。', '能组织一次完整的进攻。'],
  ['攻防两端都靠得住。', '能带新人打比赛。'],
  ['城市联赛的主力。', '熟悉各种区域防守。'],
  ['全国赛事经验丰富。', '能担任队长和教练。'],
  ['国家队水平。', '把飞盘精神带到每一场比赛。'],
]

/**
 * The colours change after every third level: rows 0 to 2 take the first pair, 3 to 5 the second,
 * 6 to 8 the third. A tenth row would find no pair, and article would fall back to its default
 * colours.
 */
const levels = (path: (level: number) => string, sport: string, name: string, table: string[][]): Pictures =>
  Object.fromEntries(
    table.map((points, index) => [
      path(index + 1),
      () =>
        article({
          title: `L${index + 1} 级`,
          line: `${name}等级说明`,
          points,
          sport,
          colors: [
            ['#35c7c0', '#0a7c8f'],
            ['#4d7fe0', '#2447a0'],
            ['#b08cff', '#5b34c8'],
          ][Math.floor(index / 3)],
        }),
    ]),
  )

/**
 * The last argument is what the code holds; it is not written on the picture.
 */
const withCode = (title: string, line: string, words: string) =>
  ground(
    [750, 1334],
    { colors: ['#16b3a4', '#0a3d4c'], ink: WHITE },
    text(title, 375, 200, 64, { color: WHITE, weight: 800 }) +
      text(line, 375, 290, 30, { color: WHITE, weight: 400 }) +
      rect(165, 380, 420, 420, WHITE, 36) +
      group('translate(185 400) scale(.95)', inside(qrCode(words))) +
      bust('man-share', 250, 1338, 400) +
      bust('woman-share', 520, 1338, 400),
  )

export const ARTICLES: Pictures = {
  'badminton_grade/sm123': () =>
    article({
      title: '羽毛球等级',
      line: '先看看自己在哪一级',
      points: [
        'L1 到 L3：新手，打得开心最重要。',
        'L4 到 L6：进阶，能打完整的比赛。',
        'L7 到 L9：高手，受过系统训练。',
        '报名时按实际水平选择，队友会感谢你。',
      ],
    }),
  ...levels((level) => `badminton_grade/x${level}`, 'badminton', '羽毛球', BADMINTON),
  ...levels((level) => `Frisbee04/Frisbee${level}`, 'frisbee', '飞盘', FRISBEE),
  'insure/manager-ins-cont4': () =>
    article({
      title: '主理人险',
      line: '活动出意外，主理人不用独自承担',
      points: [
        '保障俱乐部在平台上发布的每一场活动。',
        '参加活动的人受伤，由保险承担主理人的赔偿责任。',
        '用户报名时不用再填身份证。',
        '保单生效后，俱乐部主页会显示保障标识。',
      ],
      colors: ['#2fd0c4', '#0a7c8f'],
      sport: 'badminton',
    }),
  'banner/leke-use': () =>
    article({
      title: '使用说明',
      line: '充值后这样去健身',
      sport: 'athletics',
      colors: ['#ffc14d', '#f0862b'],
      points: [
        '打开合作健身房的应用，用下单的手机号登录。',
        '在“我的”里查看到账的余额。',
        '预约门店和时段，到店扫码入场。',
      ],
    }),
  'free-activity/tooth': () =>
    article({
      title: '口腔护理卡',
      line: '合作机构的会员权益',
      sport: 'other',
      colors: ['#5aa6ff', '#2474e0'],
      points: ['凭卡预约一次口腔检查和洁牙。', '到店前请提前一天电话预约。', '每张卡限一人使用一次。'],
    }),
  'banner/screen-ad8': () => withCode('一起动起来', '每天都有新活动', 'langyue'),
  'me/appDownload': () => withCode('下载朗跃', '扫一扫，装进手机里', 'langyue'),
  'other/dingping4': () => withCode('扫码报名', '本场活动在合作平台报名', 'langyue/partner'),
  weixin1: () => withCode('联系客服', '加企业微信，随时问我们', 'langyue/service'),
  'config-img/applet_code': () => qrCode('langyue'),
}
