/*
 * Checks that each role's question reaches its endpoint with the right codes, and that the poster
 * sets the unit directly behind a centred main figure. The user API is mocked, so only the
 * arguments of a call count. The poster gets its width measure passed in, so its positions can be
 * worked out by hand.
 */
import { expect, it, vi } from 'vitest'
import { activeDataPoster } from './activeDataPoster'
import { askFigures, dataInfo, type Question, ROLE } from './figures'

/**
 * `vi.mock` is moved above the imports, so the object it hands out has to be hoisted with it.
 */
const api = vi.hoisted(() => ({ creatorSportData: vi.fn(), userSportData: vi.fn() }))
vi.mock('@/api/user', () => api)

const question: Question = {
  role: ROLE.initiator,
  period: 2,
  organizeType: 1,
  clubId: 5,
  sportId: 1,
  sportName: '羽毛球',
}
const filters = { sportId: 1, period: 2 }

it('asks as whom the user is looked at', () => {
  askFigures(question)
  expect(api.creatorSportData).toHaveBeenLastCalledWith({ ...filters, type: 1, organizeType: 1, clubId: 5 })
  askFigures({ ...question, role: ROLE.manager })
  expect(api.creatorSportData).toHaveBeenLastCalledWith({ ...filters, type: 2, organizeType: 0, clubId: 5 })
  askFigures({ ...question, role: ROLE.participant })
  expect(api.userSportData).toHaveBeenLastCalledWith(filters)
})

it.each([
  ['1280.50', 56, 203, 283],
  ['12345678', 56, 198, 288],
  ['123456.78', 44, 193, 293],
])('centres the main figure %s of the poster with its unit', (totalCollectFee, fontSize, left, unitLeft) => {
  // Ten a character plus ten, whatever the font size: "1280.50" is 80 wide, so it starts at 254 -
  // (80 + 22) / 2 = 203 and its unit at 203 + 80 = 283.
  const widthOf = (text: string) => text.length * 10 + 10
  const { views } = activeDataPoster(dataInfo(question, { totalCollectFee }), {}, '', widthOf)
  const index = views.findIndex((view) => view.type === 'text' && view.text === totalCollectFee)
  expect(views[index]).toMatchObject({ css: { left, fontSize } })
  expect(views[index + 1]).toMatchObject({ text: '元', css: { left: unitLeft } })
})
