import { ref, shallowRef } from 'vue'
import { type ActivityRemarkItem, getActRemark as loadRemarks } from '@/api/activity'
import type { Id } from '@/common/request'
import { replyOf } from '@/libs/request'

/** A question of the organiser, and what was typed. */
export type RemarkField = ActivityRemarkItem & { value: string }

/** What the organiser asks of everybody who signs up, and why. */
export function useRemarks(activityId: Id) {
  const memberRemarkList = ref<RemarkField[]>([])
  const remarkReason = shallowRef('')

  async function getActRemark() {
    const reply = await replyOf(loadRemarks({ activityId }))
    memberRemarkList.value = (reply?.activityRemarkDtoList ?? []).map((item) => ({ ...item, value: '' }))
    remarkReason.value = reply?.remarkReason ?? ''
  }

  return { memberRemarkList, remarkReason, getActRemark }
}

/** Answers as they are sent, and as a friend keeps them. */
export function toAnswers(fields: RemarkField[]) {
  return fields.map(({ id = '', remarkName, value }) => ({ keyId: id, key: remarkName, value }))
}
