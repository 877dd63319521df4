/*
 * Checks that a sport's own names override the general format while fields it leaves out, such as
 * the picture, are kept.
 */
import { expect, it } from 'vitest'
import { matchFormatsOf } from './matchType'

it('offers the match formats of a sport under its own names', () => {
  expect(matchFormatsOf(1)).toMatchObject([
    { matchName: '八人转', matchType: 1, subType: 1, className: 'yellow-style', dec: expect.stringMatching(/^ 根据/) },
    { matchName: '五羽伦比-循环淘汰', matchType: 2, subType: 2, className: 'green-style', bgUrl: 'match02/br-bg.png' },
  ])
  // A sport number given as text finds the same entry.
  expect(matchFormatsOf('3').map(({ matchName }) => matchName)).toEqual(['积分晋级赛'])
  expect(matchFormatsOf(9)).toEqual([])
})
