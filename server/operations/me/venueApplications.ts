/*
 * Takes a venue application from the first saved form through payment to review. The status drives
 * it: a saved one can be edited and paid for, payment submits it, and a rejected one can be edited
 * and is then submitted again. Handlers that work on a given application look it up together with
 * its owner, and changes also pass a check that it is still open.
 */
import type { VenueApplication } from '@/api/me'
import type { VenueSaveRecord } from '@/api/tickets'
import type { PayOrderParams } from '@/common/pay'
import { REVIEW } from '@/common/enums'
import { fail, type Operations, type SignedInCall } from '../../call'
import { stepAt, submit } from '../../data/reviews'
import { isBound } from '../../data/venueApplications'

const FREE = 2
const TAKEN = 1
/** Yuan, by the version that is bought. */
const FEES: Record<number, number> = { 1: 199, 2: 2999 }

/** Operators have their venues listed: they apply, pay, and are reviewed. */
export function registerVenueApplications({ signedIn }: Operations) {
  signedIn('GET /store/api/venue/selectVenueByAddress', ({ data, query, now }): number =>
    isBound(query.text('address'), data, now) ? TAKEN : FREE,
  )

  signedIn('GET /store/api/venue/venueSaveRecord', ({ data, user }): VenueSaveRecord => {
    // A user may have several applications; the most recently added one is shown.
    const last = data.venueApplications.findLast(({ userId }) => userId === user.userId)
    if (!last) return {}
    const { id: placeId, realPlaceId, status: venueStatus, resDetail, steps: recordVoList } = last
    return { placeId, realPlaceId, venueStatus, resDetail, recordVoList }
  })

  signedIn('GET /store/api/venue/findVenueById', (call): VenueApplication => {
    const { id, form, status: venueStatus } = ownApplication(call, call.query.number('id'))
    return { ...form, id, venueStatus }
  })

  signedIn('POST /store/api/venue/saveVenueMessage', (call): { auditId: number } => {
    const { data, user, now } = call
    // The id is kept apart from the form, so the stored form has none and findVenueById adds it
    // again.
    const { id, ...form } = call.query.record() as VenueApplication
    if (id) {
      // The lookup on the left runs before the assignment, so a foreign or submitted application
      // fails without being changed.
      openApplication(call, Number(id)).form = form
      return { auditId: Number(id) }
    }
    // Ids follow the length of the list, which requires that applications are not removed from it.
    const auditId = data.venueApplications.length + 1
    const steps = [stepAt(now, '资料已保存')]
    data.venueApplications.push({ id: auditId, userId: user.userId, form, status: REVIEW.saved, steps })
    return { auditId }
  })

  signedIn('POST /store/api/venue/updateVenue', (call): void => {
    const { id, ...form } = call.query.record() as VenueApplication
    const application = openApplication(call, Number(id))
    application.form = form
    // A rejected application goes back to review without a new payment. A saved one must not be
    // submitted here, as that happens when its order is paid.
    if (application.status === REVIEW.rejected) submit(application, call.now)
  })

  signedIn('POST /store/api/venue/createSettledOrder', (call): PayOrderParams => {
    const { data, user, query, now } = call
    const application = ownApplication(call, query.number('auditId'))
    if (application.status !== REVIEW.saved) fail('该场馆已支付入驻费用')
    const { placeName, address } = application.form
    // The address is checked again at this point, because somebody else may have bound the venue
    // since the form was saved.
    if (isBound(address, data, now)) fail('场馆已被绑定，请选择其他场馆')
    // Version 2 costs 2999, and a version without a fee, or none at all, stops the order before it
    // is created.
    const order = data.orders.create({
      userId: user.userId,
      title: `场馆入驻：${placeName}`,
      amount: FEES[query.number('buyVersion') ?? 0] ?? fail('请选择版本'),
      // Two may have begun to apply with the same venue.
      once: `venue ${address}`,
      // The callback runs at payment, possibly long after this request, so it asks for the time
      // anew instead of using the request's.
      onPaid: () => submit(application, data.now()),
    })
    return data.orders.payment(order)
  })
}

function ownApplication({ data, user }: SignedInCall, id: number | undefined) {
  // Another user's application gives the same error as one that does not exist.
  return data.venueApplications.find((one) => one.id === id && one.userId === user.userId) ?? fail('申请不存在')
}

/** One that its operator may still change. */
function openApplication(call: SignedInCall, id: number) {
  const application = ownApplication(call, id)
  // Between payment and a rejection, and after approval, the form stays as it was submitted.
  const isOpen = application.status === REVIEW.saved || application.status === REVIEW.rejected
  return isOpen ? application : fail('申请已提交审核，无法修改')
}
