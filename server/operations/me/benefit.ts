/*
 * Takes one welfare application per user and returns it on request, with an empty object for those
 * who have not applied.
 */
import type { BenefitForm, detailBenefit } from '@/api/me'
import { fail, type Operations, type ReplyOf } from '../../call'
import { clubsOf } from '../../records/userClub'

/** The welfare that everybody can apply for once. */
export function registerBenefit({ signedIn }: Operations) {
  signedIn('POST /vorti/benefit/detail', ({ user, data }): ReplyOf<typeof detailBenefit> => {
    return data.benefits.find(({ userId }) => userId === user.userId) ?? {}
  })

  signedIn('POST /vorti/benefit/add', (call): void => {
    const { user, data, query } = call
    // A missing clubId becomes 0, which is what gets stored for an applicant without a club.
    const clubId = query.number('clubId') ?? 0
    const clubs = clubsOf(call)
    if (data.benefits.some(({ userId }) => userId === user.userId)) fail('您已提交过申请')
    // Who is in no club may apply all the same.
    if (clubs.length && !clubs.some(({ id }) => id === clubId)) fail('请选择俱乐部')
    if (!query.text('imgUrl')) fail('请上传抖音关注截图')
    const form: BenefitForm = {
      clubId,
      benefitType: query.number('benefitType') ?? 1,
      otherText: query.text('otherText'),
      sex: query.number('sex') ?? 0,
      imgUrl: query.text('imgUrl'),
    }
    // The id comes from the length of the list, so ids stay unique only as long as applications
    // are not removed.
    data.benefits.push({ ...form, id: data.benefits.length + 1, userId: user.userId })
  })
}
