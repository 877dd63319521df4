import type { EvaluateForm } from '@/api/evaluate'

const FEWEST_CHARACTERS = 30
const BAD = 2
const GOOD = 4

/** What keeps an evaluation from being published. Praise needs a reason and a picture, blame a reason. */
export function findFault(form: EvaluateForm, pictureCount: number) {
  const { mainScore } = form
  if (!mainScore) return '你还未对俱乐部评分'
  if (!form.serviceScore) return '你还未对服务评分'
  if (!form.environmentScore) return '你还未对环境评分'
  if (!form.experienceScore) return '你还未对体验评分'
  const isShort = form.content.replace(/\s/g, '').length < FEWEST_CHARACTERS
  if (mainScore >= GOOD && isShort) return '请用30字以上描述推荐原因'
  if (mainScore >= GOOD && !pictureCount) return '请上传精彩时刻'
  if (mainScore <= BAD && isShort) return '请用30字以上描述不满原因'
}
