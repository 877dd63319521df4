import type { ReasonQuestion } from '@/components/ly-ui/reason-pop.vue'

/** Why somebody withdraws; he need not say. */
export const WITHDRAW_QUESTION: ReasonQuestion = {
  title: '退赛理由',
  placeholder: '10字以内',
  maxLength: 10,
  quickReasons: ['加班', '有事', '另约', '养伤', '误时', '换位'],
  yes: '确认退赛',
  isBinding: true,
}
