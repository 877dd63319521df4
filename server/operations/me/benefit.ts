import type { BenefitForm, detailBenefit } from '@/api/me'
import { fail, type Operations, type ReplyOf } from '../../call'

/** The welfare that everybody can apply for once. */
export function registerBenefit({ signedIn }: Operations) {
  signedIn('POST /vorti/benefit/detail', ({ user, data }): ReplyOf<typeof detailBenefit> => {
    return data.benefits.find(({ userId }) => userId === user.userId) ?? {}
  })

  signedIn('POST /vorti/benefit/add', ({ user, data, query }): void => {
    if (data.benefits.some(({ userId }) => userId === user.userId)) fail('您已提交过申请')
    if (!query.text('imgUrl')) fail('请上传抖音关注截图')
    const form: BenefitForm = {
      clubId: query.number('clubId') ?? 0,
      benefitType: query.number('benefitType') ?? 1,
      otherText: query.text('otherText'),
      sex: query.number('sex') ?? 0,
      imgUrl: query.text('imgUrl'),
    }
    data.benefits.push({ ...form, id: data.benefits.length + 1, userId: user.userId })
  })
}
