import { type COACH_OWNER, type Code, REVIEW } from '@/common/enums'
import { type Id, isSame, type ValueReply, valueFrom } from '@/common/request'
import { showToast } from '@/common/util'
import { useChange } from '@/libs/change'
import { usePage } from '@/libs/page'
import { APPLICATIONS, pendingOf } from './applications'

/** After the server's own word. */
export const tellFailure = () => void showToast('保存失败')

interface Application {
  id?: Id
  /** None: not submitted yet. */
  status?: Code<typeof REVIEW>
}

interface Operations<Form> {
  store: (form: Form) => Promise<ValueReply<Id> | null>
  /** As `useChange` takes them. */
  submit: { load?: (form: Form) => Promise<unknown>; send: (form: Form) => Promise<unknown> }
}

/** Sends an application in its two parts, and never makes two of one. Both answer its id, or nothing. */
export function useApplication<Form extends Application>(
  owner: Code<typeof COACH_OWNER>,
  { store, submit }: Operations<Form>,
) {
  const page = usePage()

  async function isUnderReview({ id }: Application) {
    const last = await APPLICATIONS[owner].check()
    return last && last.status === REVIEW.underReview && isSame(last.id, id)
  }

  /** His payment may have arrived after all: what is under review must not go out as an unpaid application. */
  async function isOpen(form: Application) {
    if (!form.id || (form.status ?? REVIEW.saved) !== REVIEW.saved) return true
    const isPaid = await page.wait(isUnderReview(form))
    if (isPaid) void page.returnTo(APPLICATIONS[owner].state, { type: owner })
    return isPaid === false
  }

  const pending = () => pendingOf(owner)

  const create = useChange({
    async send(form: Form) {
      const stored = await pending()
      return stored && store({ ...form, id: stored[0] })
    },
    traces: pending,
    onRefused: tellFailure,
  })
  const update = useChange({ send: store, onRefused: tellFailure })
  const submission = useChange({
    ...submit,
    isDone: isUnderReview,
    onRefused: tellFailure,
  })

  return {
    isOpen,

    async store(form: Form) {
      if (!(await isOpen(form))) return
      if (form.id) return (await update(form)) ? form.id : undefined
      return valueFrom(await create(form))
    },
    async submit(form: Form) {
      return (await isOpen(form)) && (await submission(form)) ? form.id : undefined
    },
  }
}
