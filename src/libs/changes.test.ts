/*
 * A shown page reloads at once, while news for a covered page waits until its next show; a bare
 * component under a provided page entry lets the test cover and show it by hand.
 */
import { mount } from '@vue/test-utils'
import { expect, it, vi } from 'vitest'
import { events } from '@/common/events'
import { PageEntry, pageEntryKey } from '@/host/pageEntry'
import { onChanged } from './changes'

it('reloads a covered page once, when it is seen again', () => {
  const entry = new PageEntry({ path: '/pages/homePages/activity_details', query: {} }, {})
  const reload = vi.fn()
  mount(
    { setup: () => (onChanged('activity_details_updateDate', reload), () => null) },
    { global: { provide: { [pageEntryKey as symbol]: entry } } },
  )
  entry.state.isLoaded = true
  for (let time = 0; time < 2; time += 1) events.emit('activity_details_updateDate')
  expect(reload).not.toHaveBeenCalled()
  // The first show hands over the one kept news and clears it, so the second round finds nothing
  // to reload.
  for (let time = 0; time < 2; time += 1) {
    entry.show('page')
    entry.hide()
  }
  expect(reload).toHaveBeenCalledTimes(1)
  entry.show('page')
  events.emit('activity_details_updateDate')
  expect(reload).toHaveBeenCalledTimes(2)
})
