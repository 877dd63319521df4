import { type COACH_OWNER, type Code, REVIEW } from '@/common/enums'
import { type Id, isSame, type ValueReply, valueFrom } from '@/common/request'
import { showToast } from '@/common/util'
import { useChange } from '@/libs/change'
import { APPLICATIONS, pendingOf } from './applications'

/** After the server's own word. */
export const tellFailure = () => void showToast('保存失败')

interface Operations<Form> {
  store: (form: Form) => Promise<ValueReply<Id> | null>
  submit: (form: Form) => Promise<unknown>
}

/** Sends an application in its two parts, and never makes two of one. Both answer its id, or nothing. */
export function useApplication<Form extends { id?: Id }>(
  owner: Code<typeof COACH_OWNER>,
  { store, submit }: Operations<Form>,
) {
  const pending = async ({ id }: Form) => (id ? [id] : pendingOf(owner))

  const storing = useChange({
    async send(form: Form) {
      const stored = await pending(form)
      return stored && store({ ...form, id: stored[0] })
    },
    traces: pending,
    onRefused: tellFailure,
  })
  const submission = useChange({
    send: submit,
    async isDone({ id }) {
      const last = await APPLICATIONS[owner].check()
      return last && last.status === REVIEW.underReview && isSame(last.id, id)
    },
    onRefused: tellFailure,
  })

  return {
    async store(form: Form) {
      const reply = await storing(form)
      return reply ? (form.id ?? valueFrom(reply)) : undefined
    },
    async submit(form: Form) {
      return (await submission(form)) ? form.id : undefined
    },
  }
}
