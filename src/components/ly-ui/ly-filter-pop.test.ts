/*
 * Mounts the area filter with a mocked list of districts and checks what it emits as areas are
 * tapped. A helper opens the pop, taps by label and hands back the latest choice.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { getSecondary } from '@/api/common'
import LyFilterPop from './ly-filter-pop.vue'

vi.mock('@/api/common')
// The rest of the host stays real; only the page window becomes an empty object.
vi.mock('@/host', async (original) => ({ ...(await original<object>()), usePageWindow: () => ({}) }))

async function openAreas(city = '杭州市') {
  const pop = mount(LyFilterPop)
  vi.mocked(getSecondary).mockResolvedValue([{ name: '西湖区' }])
  pop.vm.open({ city })
  await flushPromises()
  const tap = async (name: string) => {
    // A choice may have closed the pop, so it is opened again before the next tap.
    if (!pop.find('.areas').isVisible()) pop.vm.open({ city })
    await flushPromises()
    await pop
      .findAll('button')
      .find((button) => button.text() === name)!
      .trigger('click')
    // The last answer so far, which may stem from an earlier tap; undefined before the first one.
    return pop.emitted('selectArea')?.at(-1)?.[0]
  }
  return { pop, tap }
}

const WHOLE_CITY = { km: '', region: '' }

test('answers a district, a distance or the whole city', async () => {
  const { pop, tap } = await openAreas()
  expect(await tap('西湖区')).toEqual({ km: '', region: '西湖区' })
  await tap('附近')
  // Still one answer: 附近 alone chooses nothing until a distance is tapped.
  expect(pop.emitted('selectArea')).toHaveLength(1)
  expect(await tap('500m')).toEqual({ km: 500, region: '' })
  expect(await tap('全城')).toEqual(WHOLE_CITY)
})

test('a tap on the chosen area clears the choice', async () => {
  const { pop, tap } = await openAreas()
  expect(pop.find('.chosen').text()).toBe('全城')
  expect(await tap('全城')).toEqual(WHOLE_CITY)
  expect(pop.find('.chosen').exists()).toBe(false)
  await tap('附近')
  expect(await tap('附近')).toEqual(WHOLE_CITY)
  expect(pop.find('.distances').text()).toContain('10km')
})

test('shows the districts of the city opened last, whichever reply comes first', async () => {
  const pop = mount(LyFilterPop)
  // Keeps the first request pending until the test resolves it, after the second has been
  // answered.
  let answerFirst = (_: { name: string }[]) => {}
  vi.mocked(getSecondary)
    .mockReturnValueOnce(new Promise((resolve) => (answerFirst = resolve)))
    .mockResolvedValueOnce([{ name: '黄浦区' }])
  pop.vm.open({ city: '杭州市' })
  pop.vm.open({ city: '上海市' })
  await flushPromises()
  answerFirst([{ name: '西湖区' }])
  await flushPromises()
  expect(pop.find('.regions').text()).toBe('全城附近黄浦区')
})
