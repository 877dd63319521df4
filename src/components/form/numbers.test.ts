/*
 * Types into a mounted `LyNumberField` and compares the text it shows with the value it holds,
 * which is a number, or '' when there is none. Each emitted value returns as a prop, so the tests
 * also see that this round trip leaves a half-typed '12.' alone while 12 is held.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import LyNumberField from './ly-number-field.vue'

function mountField(decimals: number) {
  const field = mount(LyNumberField, {
    props: {
      label: '费用',
      decimals,
      modelValue: '' as number | '',
      'onUpdate:modelValue': (modelValue) => field.setProps({ modelValue }),
    },
  })
  return field
}

// Surplus decimals are cut, not rounded: 62.55 with one decimal gives 62.5. A full-width digit, a
// comma between thousands and '。' for the point are understood.
test.each([
  [2, '.', '.', ''],
  [2, '1.2.3', '1.2.', 1.2],
  [2, '12.', '12.', 12],
  [2, '￥１,234.567 元', '1234.56元', 1234.56],
  [2, '0。5', '0.5', 0.5],
  [2, '-50', '-', ''],
  [1, '62.55', '62.5', 62.5],
  [0, '62.5', '62.', 62],
  [0, '12人', '12人', 12],
  [0, '约 20', '20', 20],
  [0, '没有', '', ''],
] as const)('with %i decimals "%s" shows as "%s" and holds %s', async (decimals, text, shown, value) => {
  const field = mountField(decimals)
  const input = field.get('input')
  // Key by key, and at once: what does not fit ends the number either way.
  for (const letter of text) await input.setValue(input.element.value + letter)
  expect(field.props('modelValue')).toBe(value)
  await input.setValue('')
  await input.setValue(text)
  expect(input.element.value).toBe(shown)
  expect(field.props('modelValue')).toBe(value)
  await input.trigger('blur')
  // Leaving the field drops what is no part of the number: '12人' turns into '12', and a lone '-'
  // into nothing.
  expect(input.element.value).toBe(String(value))
})

test('a number that arrives later takes the place of what stands there', async () => {
  const field = mountField(2)
  await field.setProps({ modelValue: 36.5 })
  expect([field.get('input').element.value, field.text()]).toEqual(['36.5', '费用'])
})
