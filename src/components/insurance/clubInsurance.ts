import config from '@/common/config'
import type { Id } from '@/common/request'
import { openPartner } from '@/libs/partner'

interface Purchase {
  clubid: Id
  clubname: string
  /** See `crowdFor`. */
  personcnt: number
}

const SMALL_CROWD = 30
const LARGE_CROWD = 50

/** The partner insures up to 30 or up to 50 people. */
export const crowdFor = (places: number) => (places <= SMALL_CROWD ? SMALL_CROWD : LARGE_CROWD)

/**
 * The insurance for a club's organisers (主理人险) is sold by a partner, in a mini program of his own.
 * `terms`: when it holds and for what, under the partner's names.
 */
export function buyClubInsurance({ clubid, clubname, personcnt }: Purchase, terms: Record<string, Id>) {
  const { referralCode: rid } = config.clubInsurance
  return open('/pages/htydb/index', { clubid, clubname, rid, name: 'lyx', personcnt, ...terms })
}

/** The partner's list of what was bought, where it can also be given back. */
export const seeClubPolicies = () => open('/pages/common/queryPolicy')

function open(page: string, query: Record<string, Id> = {}) {
  const values = Object.entries(query).map(([key, value]) => `${key}=${plain(value)}`)
  return openPartner({
    appId: config.clubInsurance.appId,
    path: values.length ? `${page}?${values.join('&')}` : page,
    extraData: { formOrigin: 'rora' },
    envVersion: config.clubInsEnv,
  })
}

/** The partner reads the values as they stand, so what would end one goes out in its wide form. */
function plain(value: Id) {
  return String(value).replace(/[&=?#]/g, (mark) => String.fromCharCode(mark.charCodeAt(0) + 0xfee0))
}
