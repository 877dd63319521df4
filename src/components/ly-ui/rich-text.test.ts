/*
 * Renders texts as rich text and compares what ends up in the element.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { expect, it, vi } from 'vitest'
import RichText from './rich-text.vue'

const draw = async (text: string) => {
  const drawn = mount(RichText, { props: { text } })
  // The dynamic imports must settle before the drawn result can be read.
  await vi.dynamicImportSettled()
  await flushPromises()
  return drawn.element as HTMLElement
}

it('draws line breaks and marks, and nothing that runs or leads away', async () => {
  expect((await draw('第一行<br />第二行 <3')).textContent).toBe('第一行\n第二行 <3')
  // A < that opens no known tag stays as text. The break adds no character to textContent here,
  // unlike in the text above.
  expect((await draw('水平<C级的学员<br>和 <b>初学者</b>，>3人<C')).textContent).toBe('水平<C级的学员和 初学者，>3人<C')
  expect((await draw('<![if !supportLists]>1、<![endif]>跑步<svg width="9"><title>图</title></svg>')).textContent).toBe(
    '1、跑步',
  )
  const drawn = await draw(
    '<b style="color: red" onclick="alert(1)">粗</b><script>alert(1)<' +
      '/script><img src="x" onerror="alert(1)"><a href="https://example.com">链接</a>&amp;',
  )
  // The style survives; handlers, the script with its content and the link around its text do not.
  expect(drawn.innerHTML).toBe('<b style="color: red">粗</b><img src="x">链接&amp;')
})
