/*
 * Types into the search field under fake timers and records each word it asks for.
 */
import { mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import LySearch from './ly-search.vue'

beforeEach(() => vi.useFakeTimers())
afterEach(() => vi.useRealTimers())

test('a word is asked for once, whether after a pause, by Enter or by the cross', async () => {
  const asked: string[] = []
  let word = ''
  const search = mount(LySearch, {
    props: {
      placeholder: '搜索成员',
      hasButton: false,
      modelValue: '',
      'onUpdate:modelValue': (modelValue) => {
        // Acts as the parent's v-model: the word is kept for onSearch and handed back as a prop.
        word = modelValue
        void search.setProps({ modelValue })
      },
      onSearch: () => void asked.push(word),
    },
  })
  async function type(text: string) {
    await search.get('input').setValue(text)
  }

  await type('小')
  await type('小熊')
  // 小 was replaced before its pause ran out, so only 小熊 is asked for.
  vi.advanceTimersByTime(1000)
  await type('小鹿')
  await search.get('form').trigger('submit')
  // Lets the pause after 小鹿 run out too: Enter has already asked for it.
  vi.advanceTimersByTime(1000)
  await search.get('[aria-label=清空]').trigger('click')
  vi.advanceTimersByTime(1000)
  expect(asked).toEqual(['小熊', '小鹿', ''])
})
