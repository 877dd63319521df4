/*
 * Registers one set of operations twice, for institutions and for clubs, with the kind fixed by
 * the loop over LISTING_PATHS. A request first goes through an ownership check, then sentListing
 * cuts the form down to what its sender may say, and fillListing writes it into the stored object
 * in place. The status of a listing decides which fields may still change and whether an edit goes
 * back to review. Coaches lie in an array of their own and point to their employer by
 * institutionId, so used places are counted afresh from it. What goes out passes through
 * listingRecord, which holds back the private papers.
 */
import type { checkInstitutionIsSettled, CoachForm, InstitutionDetail, TeachingPlace } from '@/api/coach'
import { COACH_OWNER, PLACE_OWNER, REVIEW } from '@/common/enums'
import { listingWith, managedClub, ownCoach, ownerKind, ownListing, runsListing } from '../../access'
import { type Call, fail, type Operations, type ReplyOf, type SignedInCall } from '../../call'
import type { Institution } from '../../data/coaches'
import { stepAt, submit } from '../../data/reviews'
import { sportNames } from '../../data/sports'
import { placesFrom } from '../../records/coachCard'
import { momentFrom } from '../../time'
import { blankCoach } from './applications'
import { fillCoach, idsFor } from './coachForm'

type Kind = typeof COACH_OWNER.institution | typeof COACH_OWNER.club

/** Where their operations stand. */
export const LISTING_PATHS = [
  ['institution', COACH_OWNER.institution],
  ['clubSettled', COACH_OWNER.club],
] as const

/** Institutions and clubs apply, and keep their coaches. */
export function registerListings({ open, signedIn }: Operations) {
  for (const [path, kind] of LISTING_PATHS) {
    signedIn(`GET /vorti/${path}/isCanAdd`, (call): ReplyOf<typeof checkInstitutionIsSettled> => {
      // New listings are pushed at the end, so the last match is the newest one. Somebody without
      // a listing of this kind gets the status none and no id.
      const last = lastListing(call, kind)
      return last ? { status: last.status, id: last.id } : { status: REVIEW.none }
    })

    open(`GET /vorti/${path}/detail`, (call): InstitutionDetail => {
      const listing = listingWith(call.query.number('id'), call.data)
      // A listing that is not approved stays visible to whoever runs it. Missing, hidden and of
      // the other kind all end in the same message, so the answer does not tell which it was.
      const isPublic = listing && (listing.status === REVIEW.approved || runsListing(listing, call))
      if (!isPublic || ownerKind(listing) !== kind) fail('机构不存在')
      return listingRecord(listing, call)
    })

    signedIn(`POST /vorti/${path}/settled`, (call): number => {
      const id = call.query.number('id')
      // Without an id, or with 0, a new listing is meant. An id that is given has to belong to the
      // caller and be of this kind, or ownListing fails.
      const known = id ? ownListing(call, id, kind) : undefined
      // Read before newListing, because that one stores a record at once: a club that fails the
      // check in sentListing must not leave an empty listing behind.
      const form = sentListing(call, kind, known)
      const listing = known ?? newListing(call, kind, form)
      if (listing.status === REVIEW.underReview) fail('审核中，暂不可修改')
      fillListing(listing, form, call.data)
      return listing.id
    })

    signedIn(`POST /vorti/${path}/settledInfo`, (call): number => {
      const listing = ownListing(call, call.query.number('id'), kind)
      // Narrower than the operation above, which also lets an approved listing through for its few
      // open fields.
      if (listing.status !== REVIEW.saved && listing.status !== REVIEW.rejected) fail('审核后不可修改')
      fillListing(listing, sentListing(call, kind, listing), call.data)
      // A rejected listing returns to review with its corrections already in place. One that is
      // merely saved keeps its status here.
      if (listing.status === REVIEW.rejected) submit(listing, call.now)
      return listing.id
    })

    signedIn(`POST /vorti/${path}/addCoach`, (call): void => {
      const { data, now } = call
      const form = call.query.record<CoachForm>()
      // A missing institutionId becomes NaN, which equals no id, so ownListing refuses it.
      const owner = ownListing(call, Number(form.institutionId), kind)
      if (isOver(owner, now)) fail('您的机构已过期，请先续费')
      // Coaches count whatever their status. With a coachCount of 3 the fourth is refused, since 3
      // >= 3, and without a coachCount the first one already is.
      if (coachesOf(owner, data).length >= (owner.coachCount ?? 0)) fail('教练名额已满，请扩容后再添加')
      const { institutionName, clubName, effectiveTime, expirationTime } = owner
      // The employer's names are copied, so this coach does not follow when the listing is renamed
      // later.
      const coach = { ...blankCoach(call, kind), institutionId: owner.id, institutionName, clubName }
      fillCoach(coach, form, data)
      // A coach who has an account finds himself there.
      const userId = data.users.find(({ phone }) => phone === coach.phone)?.userId ?? 0
      // The coach is submitted before he is stored, and stored last: if a step before fails, the
      // list of coaches is unchanged.
      submit(coach, now)
      // The spread makes a new object, and what follows it wins: the account found by phone, or 0
      // where there is none, and the employer's own period.
      data.coaches.push({ ...coach, userId, effectiveTime, expirationTime })
    })

    signedIn(`POST /vorti/${path}/updateCoach`, (call): void => {
      const coach = ownCoach(call, call.query.number('id'))
      fillCoach(coach, call.query.record<CoachForm>(), call.data)
      // An approved coach keeps his status after an edit, and one who is under review is not
      // submitted a second time.
      if (coach.status === REVIEW.rejected || coach.status === REVIEW.saved) submit(coach, call.now)
    })
  }
}

export const coachesOf = ({ id }: Institution, { coaches }: Call['data']) =>
  coaches.filter(({ institutionId }) => institutionId === id)

/**
 * Without an expirationTime a listing does not run out. The very moment of expiry still counts as
 * valid, because the comparison is strict.
 */
export const isOver = ({ expirationTime }: Pick<Institution, 'expirationTime'>, now: number) =>
  expirationTime !== undefined && momentFrom(expirationTime) < now

/** What only reviewers need is shown to nobody but its owner. */
export function listingRecord(listing: Institution, call: Call): InstitutionDetail {
  const { user, data } = call
  const {
    steps: _,
    submittedAt: __,
    userId,
    managerPhone,
    businessLicense,
    idCardStart,
    idCardEnd,
    ...record
  } = listing
  // Tied to the account that owns the listing, not to runsListing. A caller who is not signed in
  // has no userId to match and gets none of the papers.
  const papers = userId === user?.userId ? { managerPhone, businessLicense, idCardStart, idCardEnd } : {}
  // The order of the spreads matters: managerPhone starts empty so that the field is present, and
  // the owner's papers replace it. Of several selection types the first is given as the single
  // one, so '1,2' yields '1'.
  return {
    managerPhone: '',
    ...record,
    ...papers,
    addressSelectionType: record.addressSelectionTypes.split(',')[0],
    coachAddressDtos: placesFrom(record.coachAddressDtos, call.query),
    coachUsedCount: coachesOf(listing, data).length,
  }
}

const lastListing = (call: SignedInCall, kind: Kind) =>
  call.data.institutions.findLast((one) => runsListing(one, call) && ownerKind(one) === kind)

/** Only who runs a club lists it, under its own name. */
function sentListing(call: SignedInCall, kind: Kind, known?: Institution): Partial<InstitutionDetail> {
  // The club's name is dropped for good and its id is put back below after a check. An
  // institution's form thus carries no clubId, which would turn it into a club for ownerKind.
  const { clubId, clubName: _, ...form } = call.query.record<InstitutionDetail>()
  // Both sides become numbers because the sent id may be text: '12' and 12 are the same club. If
  // none is sent, the stored one stands in, and the form returned without a clubId leaves it
  // untouched.
  const isSameClub = known && Number(clubId || known.clubId) === Number(known.clubId)
  if (kind === COACH_OWNER.institution || isSameClub) return form
  const club = managedClub(call, clubId, '请选择俱乐部')
  return { ...form, clubId: club.id, clubName: club.clubName }
}

function newListing(call: SignedInCall, kind: Kind, { clubId }: Partial<InstitutionDetail>): Institution {
  const { data, user, now } = call
  const last = lastListing(call, kind)
  // One application at a time: another may begin once the newest is approved.
  if (last && last.status !== REVIEW.approved) fail('您已有入驻申请')
  const listing: Institution = {
    id: Math.max(...data.institutions.map(({ id }) => id)) + 1,
    userId: user.userId,
    status: REVIEW.saved,
    steps: [stepAt(now, '资料已保存')],
    ...(clubId ? { clubId } : {}),
    sportIds: '',
    city: '',
    areas: '',
    addressSelectionTypes: '',
    phone: '',
    managerPhone: '',
    institutionImg: '',
  }
  // The listing is stored with its blanks, and the same object is returned, so what fillListing
  // writes next reaches the stored record.
  data.institutions.push(listing)
  return listing
}

/**
 * These may change even after approval, without another review.
 */
const FIELDS = ['addressSelectionTypes', 'phone'] as const
/** These stand once they were reviewed. */
const REVIEWED = [
  'institutionName',
  'clubId',
  'clubName',
  'sportIds',
  'city',
  'areas',
  'managerPhone',
  'institutionImg',
  'businessLicense',
  'idCardStart',
  'idCardEnd',
] as const

/**
 * Writes the fields that the status allows. Others are ignored without an error, so an approved
 * listing sent with a new city keeps the old one. The status itself is not touched, which lets
 * callers test it afterwards.
 */
function fillListing(listing: Institution, form: Partial<InstitutionDetail>, data: Call['data']) {
  const fields = listing.status === REVIEW.approved ? FIELDS : [...FIELDS, ...REVIEWED]
  // An absent field keeps its stored value, while an empty text that was sent replaces it.
  for (const name of fields) if (form[name] !== undefined) Object.assign(listing, { [name]: form[name] })
  // Derived from the ids again at each call, so that names and ids cannot drift apart.
  listing.sportNames = sportNames(listing.sportIds)
  // A form without places leaves the stored ones alone. An empty list goes on and removes them
  // all.
  if (!form.coachAddressDtos) return
  const withId = idsFor(data)
  // Held before the list is replaced, since withId is given the old places along with each new
  // one. The owner and the type come after the spread and override whatever was sent.
  const stored = listing.coachAddressDtos
  listing.coachAddressDtos = form.coachAddressDtos.map((place): TeachingPlace => ({
    ...withId(place, stored),
    targetId: listing.id,
    type: PLACE_OWNER.employer,
  }))
}
