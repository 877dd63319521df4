import { COACH_OWNER, REVIEW } from '@/common/enums'
import { showToast } from '@/common/util'
import { exclusive } from '@/libs/exclusive'
import { usePage } from '@/libs/page'
import { APPLICATIONS, type ListingOwner } from './applications'

/** Why nobody begins a further application yet, by the state of the last one. */
const REASONS: Record<number, (name: string) => string> = {
  [REVIEW.saved]: (name) => `您有${name}待提交，请在机构入驻提交审核成功后，再新增`,
  [REVIEW.underReview]: (name) => `您有${name}正在审核中，请在平台审核后再新增`,
  [REVIEW.rejected]: (name) => `您有${name}审核未通过，请在机构入驻重新提交审核成功后，再新增`,
}

/** Opens the form for a further institution or club, unless the last application is not through. Answers whether it did. */
export function useNewListing() {
  const page = usePage()

  return exclusive(async (owner: ListingOwner) => {
    const { check, form } = APPLICATIONS[owner]
    const last = await page.wait(check())
    if (!last) return false
    const reason = REASONS[last.status]
    if (reason) void showToast(reason(owner === COACH_OWNER.club ? '俱乐部机构' : '机构'), 3000)
    else void page.open(form)
    return !reason
  })
}
