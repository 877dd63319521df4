/*
 * Follows applications to list a venue, from the saved form to the end of the listing. A listed
 * application points to its venue by realPlaceId, and its newest step sets the period. While that
 * runs, the address is bound; once it is over, endListings empties the venue. A rejected
 * application still binds its address, a merely saved one doesn't.
 */
import type { VenueApplication } from '@/api/me'
import { REVIEW, REVIEW_STEP } from '@/common/enums'
import { renewedDays } from '@/components/coach/settledFees'
import type { World } from '.'
import { asset } from '../assets'
import { DAY, dateText } from '../time'
import { placeAt } from './places'
import { type Reviewed, stepAt } from './reviews'
import type { User } from './users'
import { isOnOffer } from './venues'

/** What an operator wrote about his venue, and what became of it. */
interface VenueRecord extends Reviewed {
  id: number
  userId: number
  /**
   * isBound compares the address as exact text, so another spelling counts as another address.
   */
  form: VenueApplication
  /** The listed venue. */
  realPlaceId?: number
}

/** The first and the last day of a listed venue. */
export const listingPeriod = ({ steps }: Pick<VenueRecord, 'steps'>) => renewedDays(steps[0]!.createTime.slice(0, 10))

/**
 * The last day itself still belongs to the listing. Days are compared as text, which needs year,
 * month and day in that order. The period is read from steps[0], so a listed application needs at
 * least one step, the latest first.
 */
const hasEnded = (application: VenueRecord, now: number) =>
  application.realPlaceId !== undefined && listingPeriod(application)[1] < dateText(now)

/** Who has only begun to apply keeps it from nobody. */
export const isBound = (address: string, { venueApplications, venues }: World, now: number) =>
  venueApplications.some((one) => one.form.address === address && one.status !== REVIEW.saved && !hasEnded(one, now)) ||
  venues.some((venue) => venue.place.address === address && isOnOffer(venue))

/** A venue whose year is over sells nothing any more. */
export function endListings({ venueApplications, venues }: World, now: number) {
  // Ended applications match again on each call, which does no harm: the venue is just emptied
  // once more.
  for (const application of venueApplications.filter((one) => hasEnded(one, now))) {
    const venue = venues.find(({ id }) => id === application.realPlaceId)
    // The venue stays in the list, but without tickets and minPrice isOnOffer is false, and so
    // isBound no longer finds the address taken through it.
    if (venue) Object.assign(venue, { tickets: [], minPrice: undefined })
  }
}

/** By which this user had the venue listed. */
export const listingOf = (user: User | undefined, venueId: number, { venueApplications }: World) =>
  venueApplications.find(({ realPlaceId, userId }) => realPlaceId === venueId && userId === user?.userId)

/** Whether he runs that venue: he had it listed. */
export const operatesVenue = (...asked: Parameters<typeof listingOf>) => Boolean(listingOf(...asked))

/** One in each state. */
export function createVenueApplications(now: number): VenueRecord[] {
  // Three of the records share this one object, so changing it in one would change it in the
  // others.
  const paid = stepAt(now - 3 * DAY, '提交审核')
  const failed = stepAt(now - DAY, '审核未通过：门脸图片看不清招牌', REVIEW_STEP.failed)
  const approved = stepAt(now - DAY, '审核通过，已为您开通商家后台', REVIEW_STEP.approved)
  return [
    {
      ...record(1, 7, '西溪天堂'),
      status: REVIEW.rejected,
      resDetail: '请重新上传门脸图片',
      steps: [failed, paid],
    },
    { ...record(2, 1, '星光大道'), status: REVIEW.approved, realPlaceId: 1, steps: [approved, paid] },
    {
      ...record(3, 2, '古墩路印象城'),
      status: REVIEW.underReview,
      steps: [stepAt(now - DAY, '平台审核中'), paid],
    },
    { ...record(4, 3, '市民中心'), status: REVIEW.saved, steps: [stepAt(now - DAY, '资料已保存')] },
  ]
}

function record(id: number, userId: number, at: string): Pick<VenueRecord, 'id' | 'userId' | 'form'> {
  // Seeded venues get their place from placeAt too, so application 3 has the address of the venue
  // seeded at 古墩路印象城.
  const { address, latitude, longitude, city, region } = placeAt(at)
  // Number 4 is the one that createVenueApplications leaves at saved, so its licence and identity
  // pictures are still blank.
  const isStaged = id === 4
  return {
    id,
    userId,
    form: {
      placeName: `${at}羽毛球馆`,
      sportIds: '1,2',
      sportList: [
        { sportId: 1, sportName: '羽毛球' },
        { sportId: 2, sportName: '篮球' },
      ],
      isBusiness: 1,
      address,
      doorPics: asset('venue/badminton-1.jpg'),
      albumPics: [1, 2].map((number) => asset(`venue/badminton-${number}.jpg`)).join(),
      phone: '057188880000',
      venueDetail: '十二片塑胶场地，灯光分区控制，有淋浴和停车位。',
      businessLicense: isStaged ? '' : asset('cover/photo-1.jpg'),
      idCardStart: isStaged ? '' : asset('cover/photo-2.jpg'),
      idCardEnd: isStaged ? '' : asset('cover/photo-3.jpg'),
      latitude,
      longitude,
      city,
      region,
      placeBusinessTimeDoList: [
        { week: '1,2,3,4,5', startTime: '09:00', endTime: '22:00' },
        { week: '6,7', startTime: '08:00', endTime: '23:00' },
      ],
    },
  }
}
