import { ref, shallowRef } from 'vue'
import { type ActivityRemarkItem, getActRemark as loadRemarks } from '@/api/activity'
import type { RemarkAnswer } from '@/api/common'
import { type Id, isSame } from '@/common/request'

/** A question of the organiser, and what was typed. */
export type RemarkField = ActivityRemarkItem & { value: string }

/** What the organiser asks of everybody who signs up, and why. `answers`: those given before. */
export function useRemarks(activityId: Id, answers: RemarkAnswer[] = []) {
  const memberRemarkList = ref<RemarkField[]>([])
  const remarkReason = shallowRef('')

  const answerTo = ({ id }: ActivityRemarkItem) => answers.find(({ keyId }) => isSame(keyId, id))?.value ?? ''

  /** Tells whether the questions are known. */
  async function getActRemark() {
    const reply = await loadRemarks({ activityId })
    if (!reply) return false
    memberRemarkList.value = (reply.activityRemarkDtoList ?? []).map((item) => ({ ...item, value: answerTo(item) }))
    remarkReason.value = reply.remarkReason ?? ''
    return true
  }

  return { memberRemarkList, remarkReason, getActRemark }
}

/** Answers as they are sent, and as a friend keeps them. */
export function toAnswers(fields: RemarkField[]) {
  return fields.map(({ id = '', remarkName, value }) => ({ keyId: id, key: remarkName, value }))
}

/** So many characters of an example fit beside the question. */
const SHORT = 12

export const answerKind = (example?: string | null) => ((example ?? '').length > SHORT ? 'long' : 'text')
