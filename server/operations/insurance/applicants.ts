/*
 * Keeps the insurance applicants on the signed-in user's own record. Saving puts the applicant
 * first, and the default is read from the front, so whoever was saved last is the default.
 */
import type { getApplicantInfo, InsuranceApplicant } from '@/api/insurance'
import { fail, type Operations, type ReplyOf } from '../../call'

/** In whose name somebody insures: he may have a person and a company. */
export function registerApplicants({ signedIn }: Operations) {
  signedIn('GET /vorti/insurance/getApplicantInfo', ({ user, query }): ReplyOf<typeof getApplicantInfo> | undefined =>
    user.applicants?.find(({ insType }) => insType === query.text('insType')),
  )

  signedIn('GET /vorti/insurance/getApplicantInfoDefault', ({ user }): Partial<InsuranceApplicant> | undefined =>
    user.applicants?.at(0),
  )

  signedIn('POST /vorti/insurance/saveOrUpdateApplicantInfo', ({ user, query }): void => {
    // The four fields are picked by name, so whatever else the body carries is not stored.
    const { insType, insName, insCredentials, insPhone } = query.record<InsuranceApplicant>()
    if (!insType || !insName || !insCredentials || !insPhone) fail('请完善投保人信息')
    // Dropping the old one of this insType first makes a save replace it instead of adding a
    // second.
    const others = (user.applicants ?? []).filter((applicant) => applicant.insType !== insType)
    user.applicants = [{ insType, insName, insCredentials, insPhone }, ...others]
  })
}
