/*
 * Opens the dialog, presses its buttons and checks what the awaited promise gives.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { expect, it } from 'vitest'
import LyPop from './ly-pop.vue'

it.each([
  ['the button whose work its owner has done', '确定', true, 'affirm'],
  ['the button that nobody listens to', '确定', false, 'affirm'],
  ['the other button', '取消', true, 'cancel'],
  ['nothing for the cross, also after a try that failed', '关闭', true, undefined],
])('answers with %s', async (_, name, isHeard, expected) => {
  const dialog = mount(LyPop, { props: isHeard ? { onAffirm: () => {} } : {}, attachTo: document.body })
  const press = (text: string) =>
    dialog
      .findAll('button')
      .find((button) => [button.text(), button.attributes('aria-label')].includes(text))!
      .trigger('click')

  const answer = dialog.vm.open()
  await flushPromises()
  // With a listener the first press leaves the dialog open. The cross must then answer undefined,
  // not the earlier affirm.
  if (name === '关闭') await press('确定')
  await press(name)
  // Plays the owner closing without a value; the answer is still affirm.
  if (name === '确定') dialog.vm.close()
  expect(await answer).toBe(expected)
})
