/*
 * Types into a mounted `LyField` and compares what the input shows with what the model holds. The
 * two may differ while somebody types, and have to agree after the blur. `mountField` plays the
 * parent and writes each emitted value back as a prop, so the field runs as it would under
 * `v-model`.
 */
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { showToast } from '@/common/util'
import LyField from './ly-field.vue'

// Vitest lifts this above the imports, so the field gets the mock as well, and the toasts can be
// counted.
vi.mock('@/common/util', () => ({ showToast: vi.fn(async () => {}) }))

type Props = { kind?: 'phone' | 'digits' | 'id' | 'secret'; maxlength?: number; modelModifiers?: { trim: true } }

function mountField(props: Props, modelValue = '') {
  const field = mount(LyField, {
    attachTo: document.body,
    props: {
      label: '名称',
      ...props,
      modelValue,
      'onUpdate:modelValue': (modelValue) => field.setProps({ modelValue }),
    },
  })
  // `held` is a function because the prop changes with each emit; a value read here would stay the
  // one of the mount.
  return { field, input: field.get('input'), held: () => field.props('modelValue') }
}

// `shown` is the input before the blur. Cleaning comes before the limit: ' 篮板王子 ' has six
// characters, but the four that remain after the trim fit a `maxlength` of 4.
test.each<[what: string, Props, typed: string, shown: string, held: string]>([
  ['a text may be too long while it is typed', { maxlength: 4 }, '周三晚高手', '周三晚高手', '周三晚高'],
  [
    'blanks count for nothing',
    { maxlength: 4, modelModifiers: { trim: true } },
    ' 篮板王子 ',
    ' 篮板王子 ',
    '篮板王子',
  ],
  ['a phone has no country', { kind: 'phone', maxlength: 11 }, '+86 138-0000-0007', '13800000007', '13800000007'],
  [
    'not even an unseen mark before it',
    { kind: 'phone', maxlength: 20 },
    '\u202d+86 138 0000 0007',
    '13800000007',
    '13800000007',
  ],
  ['a landline may begin like a country', { kind: 'phone', maxlength: 20 }, '8612-3456', '86123456', '86123456'],
  [
    'a card has letters and digits',
    { kind: 'id', maxlength: 18 },
    '３30106 19930512-122x',
    '33010619930512122x',
    '33010619930512122x',
  ],
  ['an account keeps each digit', { kind: 'digits' }, '0086 1234 5678', '008612345678', '008612345678'],
  ['a password is not cut unseen', { kind: 'secret', maxlength: 6 }, 'abc1234', '', ''],
])('%s', async (_, props, typed, shown, held) => {
  const text = mountField(props)
  await text.input.trigger('focus')
  await text.input.setValue(typed)
  expect([text.input.element.value, text.held()]).toEqual([shown, held])
  await text.input.trigger('blur')
  expect(text.input.element.value).toBe(held)
  // Nothing here clears the mock, so calls may add up over the rows: the one row that expects a
  // toast stands last.
  expect(showToast).toHaveBeenCalledTimes(props.kind === 'secret' ? 1 : 0)
})

// Focus and blur alone must neither strip nor cut: this value has 17 characters, one of them no
// digit or dash, in a phone field of 11.
test('what was loaded stays as it came until somebody types', async () => {
  const text = mountField({ kind: 'phone', maxlength: 11 }, '0571-87654321转801')
  await text.input.trigger('focus')
  await text.input.trigger('blur')
  expect([text.input.element.value, text.held()]).toEqual(['0571-87654321转801', '0571-87654321转801'])
  await text.field.setProps({ modelValue: '0571-12345678转2' })
  expect(text.held()).toBe('0571-12345678转2')
})
