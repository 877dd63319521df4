import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import LyNumberField from './ly-number-field.vue'

function mountField(kind: 'whole' | 'amount') {
  const field = mount(LyNumberField, {
    props: {
      label: '费用',
      kind,
      modelValue: '' as number | '',
      'onUpdate:modelValue': (modelValue) => field.setProps({ modelValue }),
    },
  })
  return field
}

test.each([
  ['amount', '.', '.', ''],
  ['amount', '1.2.3', '1.2', 1.2],
  ['amount', '12.', '12.', 12],
  ['amount', '￥１,234.567 元', '1234.56', 1234.56],
  ['amount', '0。5', '0.5', 0.5],
  ['whole', '12.8人', '12', 12],
  ['whole', '约 20', '20', 20],
  ['whole', '没有', '', ''],
] as const)('%s: "%s" shows as "%s" and holds %s', async (kind, text, shown, value) => {
  const field = mountField(kind)
  const input = field.get('input')
  await input.setValue(text)
  expect(input.element.value).toBe(shown)
  expect(field.props('modelValue')).toBe(value)
  await input.trigger('blur')
  expect(input.element.value).toBe(String(value))
})

test('a number that arrives later takes the place of what stands there', async () => {
  const field = mountField('amount')
  await field.setProps({ modelValue: 36.5 })
  expect(field.get('input').element.value).toBe('36.5')
})
