/*
 * Builds the lists of activities in stages: upcoming filters by the query, isOfSport by sport or
 * followed clubs, sorted puts them in order and paidFirst applies the promotions. For the main
 * list feedRows then mixes in tickets and a promoted block, and the result is cut into pages last.
 * Views of promotions are counted from the finished page, so what lies on later pages does not
 * count. The search shares these stages but also reads and writes the user's stored keywords.
 */
import type { ActivityCard, ActivityListEntry } from '@/api/common'
import { PROMOTION } from '@/common/enums'
import type { PageResult } from '@/common/request'
import { organizingClub } from '../../access'
import { type Call, type Operations, pageOf, positionOf } from '../../call'
import { type Activity, isOn, levelRange, nextFirst } from '../../data/activities'
import { membership } from '../../data/clubs'
import { isFull, needMemberNum, participants } from '../../data/entries'
import { countPromotion, promotedFirst, promotedNow } from '../../data/promotions'
import { listedTickets } from '../../data/venues'
import { distance } from '../../distance'
import { byDistance, isNearby } from '../../filters'
import { activityCard } from '../../records/activityCard'
import { organizerRecord } from '../../records/organizer'
import { ticketItem } from '../../records/venueRecords'
import { dateText, HOUR } from '../../time'

const FOLLOWED = -1
const ACTIVITY_SEARCH = 1
const BY_DISTANCE = 1
const BY_TIME = 2

/** The lists of activities, and the search for them. */
export function registerFeed({ open, signedIn }: Operations) {
  open('GET /vorti/activity/list', (call): PageResult<ActivityListEntry> => {
    const activities = sorted(
      upcoming(call).filter((activity) => isOfSport(activity, call)),
      call,
    )
    const position = call.query.number('sportId') ? 'sport' : 'recommendation'
    // Tickets and the promoted block are put in before the cut, so they take up places on a page
    // like any activity.
    const page = pageOf(feedRows(paidFirst(activities, position, call), call), call.query, 6)
    // Activities are the rows of type 1. Tickets, and the activities inside the promoted block,
    // add no view here.
    const shown = page.records.flatMap((row) => (row.type === 1 ? [Number(row.id)] : []))
    countPromotion(PROMOTION.activity, shown, 'viewCount', call)
    return page
  })

  open('GET /vorti/activity/listSubstitute', (call): PageResult<ActivityListEntry> => {
    const rows = sorted(upcoming(call), call).map((activity): ActivityListEntry => ({
      ...activityRow(activity, call),
      resultType: 1,
    }))
    return pageOf(rows, call.query, 6)
  })

  open('GET /vorti/activity/searchList', (call): PageResult<ActivityCard> => {
    const { data, query, user } = call
    const keyWord = query.text('keyWord').trim()
    // Recorded as typed apart from the outer blanks; lower case is used for the comparison alone.
    // An empty keyword is contained in every text and therefore filters nothing.
    data.searches.add(user?.userId, ACTIVITY_SEARCH, keyWord)
    const isLimitPublisher = query.flag('isLimitPublisher')
    // A publisher searches all he has published, also what is over or closed for sign-up, because
    // this list does not pass through upcoming.
    const own = data.activities.filter(({ publisherId }) => publisherId === user?.userId)
    const found = (isLimitPublisher ? own : upcoming(call))
      .filter((activity) => isOfSport(activity, call))
      .filter((activity) => searchedText(activity, call).includes(keyWord.toLowerCase()))
    // His own activities are put in order by date. Promotions and the sort rule apply to the
    // public search alone.
    const ordered = isLimitPublisher ? nextFirst(found, call.now) : paidFirst(sorted(found, call), 'actSearch', call)
    return pageOf(
      ordered.map((activity) => activityCard(activity, call)),
      query,
      15,
    )
  })

  signedIn('GET /vorti/activity/recordList', ({ data, user }): { keyWord: string }[] =>
    data.searches.list(user.userId, ACTIVITY_SEARCH),
  )

  signedIn('GET /vorti/activity/deleteRecord', ({ data, user }): void =>
    data.searches.clear(user.userId, ACTIVITY_SEARCH),
  )
}

function upcoming({ data, query, now }: Call) {
  const date = query.text('date')
  // Missing bounds become 0 and Infinity, so the level test below needs no case for them.
  const lower = query.number('levelLower') ?? 0
  const upper = query.number('levelUpper') ?? Infinity
  const paymentType = query.number('paymentType')
  return data.activities.filter((activity) => {
    const { settings, start } = activity
    const { levelLower, levelUpper } = levelRange(activity)
    // The two level ranges need only overlap. An activity for 2 to 4 is found by a search for 3 to
    // 5, since 4 >= 3 and 2 <= 5, but not by one for 5 to 6, since 4 < 5.
    return (
      isOn(activity, now) &&
      settings.isOpenSign &&
      isNearby(settings.placeDo, query) &&
      (!date || dateText(start) === date) &&
      (paymentType === undefined || settings.paymentType === paymentType) &&
      levelUpper >= lower &&
      levelLower <= upper &&
      (!query.flag('isQueryFreePlayAct') || settings.isSupportFreePlay)
    )
  })
}

/** "关注" holds what the user's clubs organise. */
function isOfSport(activity: Activity, { query, user, data }: Call) {
  const sportId = query.number('sportId') ?? 0
  // Must come before the comparison of sports, as no activity has the sport -1.
  if (sportId === FOLLOWED) return Boolean(membership(organizingClub(activity, data), user?.userId))
  // A missing sportId counts as 0 and lets every sport through.
  return !sportId || activity.settings.sportId === sportId
}

/**
 * Returns the activities by distance, by start, or, for any other rule, by a weight in which the
 * lowest comes first.
 */
function sorted(activities: Activity[], { query, data, now }: Call) {
  const sortRule = query.number('sortRule')
  if (sortRule === BY_DISTANCE) return byDistance(activities, ({ settings }) => settings.placeDo, query)
  if (sortRule === BY_TIME) return activities.toSorted((a, b) => a.start - b.start)
  const position = positionOf(query)
  // In hours: soon, near and lively first; what has begun or is full comes late.
  const weight = (activity: Activity) => {
    // Half the needed people, a start in 10 hours and 2 kilometres to go give 10 + 8 - 18 = 0. A
    // promotion brings that to -24, and being full would raise it to 84.
    const { start, settings, promotion } = activity
    // Without a position the distance counts as 0 for all, so it does not affect the order.
    const kilometres = position ? distance(position, settings.placeDo) / 1000 : 0
    const liveliness = participants(activity).length / needMemberNum(activity)
    // One kilometre weighs as much as four hours of waiting. The 200 for what has begun exceeds
    // the other fixed terms together, so such an activity normally sinks to the end.
    return (
      (start - now) / HOUR +
      4 * kilometres -
      36 * liveliness -
      (promotion ? 24 : 0) -
      (organizingClub(activity, data)?.isPro ? 24 : 0) +
      (isFull(activity) ? 84 : 0) +
      (start <= now ? 200 : 0)
    )
  }
  // The sort is stable: equal weights keep the order in which they came.
  return activities.toSorted((a, b) => weight(a) - weight(b))
}

const paidFirst = (activities: Activity[], position: string, call: Call) =>
  promotedFirst(activities, ({ activityId }) => activityId, { position, type: PROMOTION.activity }, call)

const activityRow = (activity: Activity, call: Call): ActivityListEntry => ({
  type: 1,
  id: activity.activityId,
  data: activityCard(activity, call),
})

/** Tickets of the same city and a block of promoted activities stand between the activities. */
function feedRows(activities: Activity[], call: Call): ActivityListEntry[] {
  // Works on an array of its own, so the splices below do not disturb the activities that were
  // passed in.
  const rows = activities.map((activity) => activityRow(activity, call))
  const sportId = call.query.number('sportId') ?? 0
  const isFiltered =
    ['date', 'area', 'nearby', 'paymentType'].some((name) => call.query.text(name)) ||
    call.query.flag('isQueryFreePlayAct')
  // Whoever narrows the list, follows clubs or finds fewer than three activities gets the
  // activities alone.
  if (isFiltered || sportId === FOLLOWED || rows.length < 3) return rows
  const tickets = listedTickets(call.data.venues).filter(
    ({ ticket, venue }) => isNearby(venue.place, call.query) && (!sportId || ticket.sportId === sportId),
  )
  // Takes the tickets at 0, 4, 8 and 12, four at most. Six tickets thus give two rows.
  tickets
    .filter((_, index) => index % 4 === 0)
    .slice(0, 4)
    .forEach(({ ticket, venue }, index) => {
      // Aims at the places 3, 10, 17 and 24, which already count the tickets put in before. If the
      // list is shorter, splice adds the row at its end.
      rows.splice(3 + 7 * index, 0, { type: 2, id: ticket.ticketsId, data: ticketItem(ticket, venue, call) })
    })
  const thirds = promotedNow(PROMOTION.activity, call, 'actThird').map(({ targetId }) => targetId)
  // An activity is hot through a promotion of its own or through one booked for this block.
  const isHot = ({ activityId, promotion }: Activity) => promotion ?? thirds.includes(activityId)
  // Starts again from upcoming without isOfSport, so the block may show other sports than the list
  // around it.
  const hot = paidFirst(upcoming(call).filter(isHot), 'actThird', call)
  // Put in after the tickets, so the first stays at 3 and a second moves from 10 to 11. The block
  // is one row with up to four activities, and is left out if there are none.
  if (hot.length) rows.splice(6, 0, { type: 3, data: hot.slice(0, 4).map((activity) => activityCard(activity, call)) })
  return rows
}

function searchedText(activity: Activity, { data }: Call) {
  const { activityTitle, placeDo } = activity.settings
  // Title, place and organizer form one text, so a keyword found in any of them is enough.
  return [activityTitle, placeDo.placeName, organizerRecord(activity, data).organizerName].join(' ').toLowerCase()
}
