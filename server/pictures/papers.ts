/*
 * Draws certificates, an identity card, a business licence, a shop front and a service portrait as
 * SVG. framed and idCard each lay down a ground and then paint the content they are given over it,
 * while seal and field supply pieces that recur. certificate is exported on its own; the others
 * are entries of PAPERS, drawn when called. Words and positions are fixed, so a longer text or an
 * extra line needs its neighbours moved by hand: the last licence row stands at 714 and the seal
 * below it begins at 756.
 */
import { bust } from './faces'
import { strewn } from './grounds'
import { iconAt } from './icons'
import { HINT, INK, type Pictures, SECOND, WHITE } from './kit'
import { disc, gradient, group, rect, stroke, svg, text } from './svg'

/**
 * Text options to spread first, so that what follows wins: { ...left, color: INK } keeps the
 * alignment and weight but changes the colour. The as const keeps 'start' a literal type instead
 * of widening it to string.
 */
const left = { align: 'start' as const, weight: 400, color: SECOND }
const SEAL = '#d63a2f'

/**
 * Star and words are placed in shares of size, which is the radius, so the seal can grow as a
 * whole; just the line stays 5 wide. At size 62 the star is 37.2 wide and starts 18.6 left of the
 * centre, and the words stand about 32 below it at a size of about 17.
 */
const seal = (x: number, y: number, size: number, words = '专用章') =>
  disc(x, y, size, 'none', `stroke="${SEAL}" stroke-width="5" opacity=".8"`) +
  iconAt('star-fill', SEAL, x - size * 0.3, y - size * 0.42, size * 0.6) +
  text(words, x, y + size * 0.52, size * 0.28, { color: SEAL })

/** A paper with a golden frame. */
const framed = (width: number, height: number, more: string) =>
  svg(
    [width, height],
    gradient('paper', ['#fffdf6', '#fbf1d8']) +
      rect(0, 0, width, height, 'url(#paper)') +
      rect(24, 24, width - 48, height - 48, 'none', 12, 'stroke="#d9a441" stroke-width="6"') +
      rect(36, 36, width - 72, height - 72, 'none', 8, 'stroke="#d9a441" stroke-width="2"') +
      more,
  )

/** Any honour or coach certificate. */
export const certificate = () =>
  framed(
    750,
    520,
    iconAt('medal-fill', '#e0a12e', 339, 56, 72) +
      text('荣誉证书', 375, 176, 60, { color: '#a8341f', weight: 800 }) +
      text('兹证明持证人完成培训并通过考核，', 375, 262, 28, { ...left, align: 'middle' }) +
      text('授予社会体育指导员资格。', 375, 310, 28, { ...left, align: 'middle' }) +
      text('二〇二六年六月', 100, 430, 24, left) +
      seal(600, 408, 62),
  )

/**
 * Both sides of the card share this ground. The scattered pattern goes in before the content, so
 * words and portrait lie on top of it.
 */
const idCard = (more: string) =>
  svg(
    [640, 404],
    gradient('card', ['#e4f1fb', '#cfe4f5', '#e9f3ee']) +
      rect(0, 0, 640, 404, 'url(#card)', 28) +
      strewn(640, 404, '#6f9dbd', 0.08) +
      more,
  )

/**
 * The value starts at 128 whatever the label's length. Two characters of 24 from x = 44 end near
 * 92, which leaves a clear gap; a label of six would reach about 188, so the number's row on the
 * front is set by hand with its value at 212.
 */
const field = (label: string, value: string, y: number) =>
  text(label, 44, y, 24, { ...left, color: '#3f7fa8' }) + text(value, 128, y, 28, { ...left, color: INK })

/** What the licence says. */
const LICENCE: [label: string, value: string][] = [
  ['名称', '朗跃体育示例有限公司'],
  ['类型', '有限责任公司'],
  ['法定代表人', '朗小跃'],
  ['经营范围', '体育场馆服务、体育赛事组织'],
  ['成立日期', '2020 年 1 月 1 日'],
]

/** Example pictures of the papers that applications ask for. */
export const PAPERS: Pictures = {
  'me-page/idCardFront': () =>
    idCard(
      field('姓名', '朗小跃', 64) +
        field('性别', '男', 120) +
        field('出生', '2000 年 1 月 1 日', 176) +
        field('住址', '示例市运动路 1 号', 232) +
        text('公民身份号码', 44, 348, 24, { ...left, color: '#3f7fa8' }) +
        text('0000 0000 0000 0000 00', 212, 348, 28, { ...left, color: INK }) +
        rect(440, 50, 160, 210, '#ffffff88', 8) +
        bust('man-card', 520, 260, 190),
    ),
  'me-page/idCardBack': () =>
    idCard(
      disc(96, 110, 52, SEAL) +
        iconAt('star-fill', '#ffd75e', 60, 72, 72) +
        text('居民身份证', 380, 86, 44, { weight: 700 }) +
        text('示例图', 380, 150, 32, { color: HINT }) +
        text('签发机关', 120, 290, 24, left) +
        text('示例市公安局', 250, 290, 28, { ...left, color: INK }) +
        text('有效期限', 120, 344, 24, left) +
        text('2020.01.01-2040.01.01', 250, 344, 28, { ...left, color: INK }),
    ),
  'me-page/lisence': () =>
    framed(
      750,
      1000,
      disc(375, 130, 50, SEAL) +
        iconAt('star-fill', '#ffd75e', 341, 94, 68) +
        text('营业执照', 375, 250, 72, { weight: 800 }) +
        text('（示例图）', 375, 316, 28, { color: HINT }) +
        LICENCE.map(
          ([label, value], index) =>
            text(label, 96, 410 + index * 76, 28, left) +
            text(value, 270, 410 + index * 76, 28, { ...left, color: INK }),
        ).join('') +
        seal(570, 840, 84, '登记机关'),
    ),
  'me-page/face': () =>
    svg(
      [750, 500],
      gradient('sky', ['#a9dcf5', '#eef9fd'], 0) +
        rect(0, 0, 750, 500, 'url(#sky)') +
        rect(70, 110, 610, 340, '#f4ede2') +
        rect(50, 90, 650, 110, '#0a9aa5', 8) +
        text('朗跃羽毛球馆', 375, 145, 54, { color: WHITE, weight: 800 }) +
        rect(290, 240, 170, 210, '#7fb9cf') +
        stroke('M375 240V450', WHITE, 6) +
        [110, 520].map((x) => rect(x, 250, 130, 120, '#9fd0e2', 4) + stroke(`M${x + 65} 250V370`, WHITE, 5)).join('') +
        rect(0, 450, 750, 50, '#9aa5ab'),
    ),
  'me-page/yxs-certificate': () =>
    framed(
      750,
      1050,
      iconAt('trophy-duotone', '#e0a12e', 265, 90, 220) +
        text('亚巡赛', 375, 372, 56, { color: '#a8341f', weight: 800 }) +
        stroke('M150 428H600', '#d9a441', 3) +
        seal(590, 920, 68, '组委会') +
        group('translate(96 890)', iconAt('person-simple-run-bold', '#d9a441', 0, 0, 80)),
    ),
  'me/service': () =>
    svg(
      [560, 480],
      disc(280, 240, 210, '#d1f6ee') +
        bust('woman-service', 280, 452, 420) +
        disc(450, 110, 58, INK) +
        iconAt('headset-fill', '#00ebf8', 416, 76, 68),
    ),
}
