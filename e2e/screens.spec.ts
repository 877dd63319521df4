/*
 * Builds its tests from the route tables: the screens whose file exists are cut into shares, and a
 * test opens those of its share one after another. For each screen it gathers page errors,
 * messages shown and elements that reach past the edge at three widths, and the findings go into
 * one map that must be empty at the end. Request counting and error listeners start before the
 * first screen opens, since they serve the whole test. A new screen that needs other values than
 * the usual query gets an entry in `QUERIES`.
 */
import { existsSync } from 'node:fs'
import { type App, expect, test } from './app'
import type { Route } from '@/common/pages'
import { extraRoutes, routes } from '../src/routes'

// Opens every screen that stands, at the widths of small, usual and large phones. With PICTURES=1 it leaves pictures to
// look at in FOLDER.

const FOLDER = 'test-results/screens'
/**
 * Any text that is not empty turns pictures on, even PICTURES=0.
 */
const hasPictures = Boolean(process.env.PICTURES)
const WIDTHS = [320, 375, 430]
/** Screens of one test: the tests run side by side, each on a phone of its own. */
const SHARE = 8

/** Enough for most screens: the demonstration data begins each list with 1. */
const USUAL_QUERY = 'id=1&activityId=1&clubId=1&matchEventId=1&scene=1&sportId=1'
const USER = 7
/** The club that he runs. */
const OWN_CLUB_QUERY = 'id=2&clubId=2&memberId=2001&sportId=1'
/**
 * Screens in this folder get the query of his own club, unless `QUERIES` names them.
 */
const isOfOwnClub = (path: string) => path.startsWith('/pages/clubPages/')
/** What a screen needs in place of that. */
const QUERIES: Partial<Record<Route, string>> = {
  '/pages/putInAdPages/act_ad_describes': 'key=banner&sportId=1',
  '/pages/putInAdPages/choose_activity': 'clubId=2',
  '/pages/putInAdPages/choose_multiple_date': 'id=2&city=%E5%85%A8%E5%9B%BD&price=300',
  '/pages/putInAdPages/choose_time': 'id=4&sportId=1&type=1',
  '/pages/putInAdPages/submit_order_details': 'id=1&proType=1&activityId=4',
  '/pages/activityPages/activity_raffle': 'activityId=4',
  '/pages/activityPages/activity_statistics': 'id=3',
  '/pages/activityPages/cancel_member_list': 'activityId=12',
  '/pages/activityPages/fantasy_payment_bill': 'activityId=28',
  '/pages/activityPages/fantasy_payment_details': 'activityId=28',
  '/pages/activityPages/group_manage': 'activityId=4',
  '/pages/activityPages/join_raffle_member': 'activityId=13',
  '/pages/activityPages/send_activity_notice': 'activityId=4',
  '/pages/activityPages/send_fantasy_payment': 'activityId=28&type=0',
  '/pages/activityPages/set_temporary_admin': 'activityId=3&clubId=2&sportId=1',
  '/pages/activityPages/temporary_admin_list': 'activityId=3&clubId=2&sportId=1',
  '/pages/activityPages/winning_list': 'activityId=13',
  '/pages/coach/coach_manage': 'coachId=23',
  '/pages/coach/institution_coach_manage': 'id=3&type=1',
  '/pages/coach/train_list': 'coachId=2',
  '/pages/coach/club_add': 'id=4',
  '/pages/coach/club_coach_add': 'institutionId=4&type=2',
  '/pages/coach/club_expand': 'id=4',
  '/pages/coach/coach_add': 'id=23',
  '/pages/coach/coach_pay': 'id=3&type=1',
  '/pages/coach/coach_repay': 'id=4&type=2',
  '/pages/coach/institution_add': 'id=3',
  '/pages/coach/institution_expand': 'id=3',
  '/pages/competitionPages/competition_details': 'activityId=39',
  '/pages/competitionPages/competition_choose_group': 'id=39&activityId=39',
  '/pages/competitionPages/competition_sign':
    'activityId=38&groupId=380007&battleType=2&money=120&signRote=1&projectName=A&groupName=B',
  '/pages/competitionPages/competition_member': 'id=39&isPublisher=1',
  '/pages/competitionPages/competition_vote': 'id=38',
  '/pages/competitionPages/competition_public': 'importType=edit&id=39',
  '/pages/evaluatePages/reply_evaluate_list': OWN_CLUB_QUERY,
  '/pages/homePages/add_hange': 'id=1&hangListLength=0',
  '/pages/homePages/callName': 'id=23',
  '/pages/homePages/choose_subject': 'sportId=55',
  '/pages/homePages/editAcitve': 'id=4',
  '/pages/homePages/codeAfter': 'scene=20',
  '/pages/homePages/insured_list': 'id=25',
  '/pages/homePages/signUp_member_detail': 'activityId=4',
  '/pages/homePages/wx_ablum': 'id=13',
  '/pages/myOrder/applyRefund': 'orderNo=1',
  '/pages/myOrder/orderDetail': 'ticketOrderNo=1',
  '/pages/myOrder/refundDetail': 'ticketOrderNo=7',
  '/pages/myOrder/ticketEvaluate': 'ticketId=102&ticketOrderNo=3',
  '/pages/myOrder/confirmOrder': 'ticketId=101',
  '/pages/myOrder/ticketDetail': 'ticketId=101&salesNum=68',
  '/pages/myOrder/venueDetail': 'placeId=1',
  '/pages/ticket/write-result': 'ticketId=3&verificationStatus=1',
  '/pages/myOrder/venueTicketDetail': 'placeId=1',
  '/pages/myOrder/venuePayDetail': 'venueId=1',
  '/pages/myOrder/venueOrderDetail': 'venueId=1&orderId=5',
  '/pages/myOrder/venueRefundDetail': 'venueId=1&orderId=5',
  '/pages/myOrder/venueRefundStatus': 'venueId=13&ticketOrderNo=14',
  '/pages/matchPages/add-referee': 'matchId=36',
  '/pages/matchPages/after-divideTroops': 'matchId=33',
  '/pages/matchPages/after-teamGroup': 'matchId=33',
  '/pages/matchPages/begin-match': 'matchId=32',
  '/pages/matchPages/group-details': 'matchId=30',
  '/pages/matchPages/number-admin': 'matchId=33',
  '/pages/matchPages/before-eliminationMatch': 'matchId=36',
  '/pages/matchPages/edit-eliminationMatch': 'matchId=36',
  '/pages/matchPages/knockout-end': 'matchId=36',
  '/pages/matchPages/circulateM-end-match': 'matchId=37',
  '/pages/mePages/addFixedMember': 'actWeekId=20&groupId=1&sportId=1',
  '/pages/mePages/fixedSignMember': 'actWeekId=20',
  '/pages/mePages/timing': 'id=2',
  '/pages/mePages/add-subBank': 'bankEnName=XHB',
  '/pages/mePages/aa_batchEditCost': 'id=2',
  '/pages/mePages/payers': 'id=2',
  '/pages/mePages/reconciliation': 'id=12',
  '/pages/newMatchPages/matchup-preview': 'matchEventId=1',
  '/pages/newMatchPages/matchup-detail': 'matchEventId=3&scheduleId=30009',
  '/pages/newMatchPages/match-record': 'frontUserId=7&matchType=doubles',
  '/pages/matchPages/all-member-list': 'matchId=34&matchStepType=1',
  '/pages/mePages/venueInfo': 'id=1',
  '/pages/venuePages/settled_pay': 'auditId=1',
  '/pages/matchPages/group-match': 'matchId=34',
  '/pages/matchPages/knockout-outs': 'matchId=36',
  '/pages/matchPages/team-situation': 'matchId=34&againstId=340013&matchName=%E5%B0%8F%E7%BB%84%E8%B5%9B',
  '/pages/matchPages/match-outs': 'matchId=30',
  '/pages/matchPages/update-photo': 'matchId=31',
  '/pages/matchPages/end-match': 'matchId=31',
  '/pages/matchPages/circulateM-update-photo': 'matchId=37',
  '/pages/insurancePages/manager_insurance_info': 'activityId=26&insurePlanId=1',
  '/pages/insurancePages/manager_insurance_list': 'clubId=2',
  '/pages/insurancePages/manager_insurance_select': 'clubId=2&clubName=1',
  '/pages/matchPages/before-divideTroops': 'matchId=32',
  '/pages/matchPages/before-grouping': 'matchId=29',
  '/pages/matchPages/before-teamGroup': 'matchId=33',
  '/pages/matchPages/grouping': 'matchId=29&generateRule=0',
  '/pages/matchPages/team-admin': 'matchId=32&generateRule=3',
  '/pages/matchPages/team-group': 'matchId=33&importType=edit',
}
/** What the opener of a screen has stored for it. */
const STORED = {
  detailPics: '/assets-host/cover/photo-1.jpg',
  orderInfo: {
    bookDate: '2026-12-23',
    bookInfos: [10, 11].map((hour) => ({
      id: `0-${hour}`,
      siteName: '1号场',
      beginTime: `${hour}:00`,
      endTime: `${hour + 1}:00`,
      salePrice: 60,
    })),
    sumMoney: 120,
    ticketsName: '羽毛球',
    venueId: 1,
  },
  accountList: [13, 14].map((userId) => ({ userId, nickName: '西瓜爸爸' })),
}

/**
 * The paths begin with a slash, so `/pages/mePages/timing` is looked up as
 * `src/pages/mePages/timing.vue`. The lookup is relative to the working directory, so the run has
 * to start in the project's root: elsewhere the list would be empty and no test would be made.
 */
const built = [...routes, ...extraRoutes].map(({ path }) => path).filter((path) => existsSync(`src${path}.vue`))

// With 20 screens this makes tests of 8, 8 and 4. A new route shifts the shares behind it, and
// with them the names of those tests.
for (let from = 0; from < built.length; from += SHARE) {
  const share = built.slice(from, from + SHARE)
  test(`screens from ${share[0]} to ${share.at(-1)}`, async ({ app }) => {
    // 20 seconds for each screen, 160 in all, as one test opens up to eight.
    test.setTimeout(SHARE * 20_000)
    const errors: string[] = []
    app.page.on('pageerror', (error) => errors.push(String(error)))
    app.page.on('console', (message) => {
      // The browser logs files that it could not fetch with this beginning. They are passed over,
      // so a missing picture does not count as a fault of the screen.
      if (message.type() === 'error' && !message.text().startsWith('Failed to load')) errors.push(message.text())
    })
    // Has to come before the first `open`: a request that began unseen would still be counted when
    // it ends, and the count would fall below zero.
    const isQuiet = watchRequests(app)
    await app.store({ TOKEN: `user-${USER}`, ...STORED })
    // Nobody guesses those of heart checks.
    app.server.world.heartChecks[0]!.id = 1

    // Faults are collected by path rather than thrown at once, so that one run names the faulty
    // screens of the whole share.
    const faults: Record<string, string[]> = {}
    for (const path of share) {
      // The screen's own entry goes first, then the club query, then the usual one.
      await app.open(`${path}?${QUERIES[path as Route] ?? (isOfOwnClub(path) ? OWN_CLUB_QUERY : USUAL_QUERY)}`)
      await isQuiet()
      // Something was refused: a fault, or values that do not suit the screen.
      const toasts = await app.page.locator('.notice[role=status]:not(.spinner)').allInnerTexts()
      const wide: string[] = []
      for (const width of WIDTHS) {
        // The screen is not opened again for the next width, so it has to adapt to the resize as
        // it stands.
        await app.page.setViewportSize({ width, height: 812 })
        // `evaluate` sends the source of `findWide` to the browser, so that function can use
        // nothing declared outside its own body.
        wide.push(...(await app.page.evaluate(findWide)).map((name) => `wider than ${width} px: ${name}`))
        if (!hasPictures) continue
        // `/pages/mePages/timing` at 320 becomes `mePages.timing-320.jpg`. Without the dots the
        // slashes would make folders.
        const name = path.replace('/pages/', '').replaceAll('/', '.')
        await app.page.screenshot({ path: `${FOLDER}/${name}-${width}.jpg`, quality: 70 })
      }
      // `splice(0)` empties the list while reading it, so that the next screen does not inherit
      // these errors. One logged after this point counts for the screen that follows.
      const found = [...errors.splice(0), ...toasts, ...wide]
      if (found.length) faults[path] = found
    }
    // Comparing with an empty object makes a failure print each path with its findings.
    expect(faults).toEqual({})
  })
}

/** Answers a function that waits until nothing is asked any more. */
function watchRequests({ page }: App) {
  let running = 0
  let last = 0
  // Makes a listener that changes the count by a fixed step and remembers when that happened.
  const note = (change: number) => () => {
    running += change
    last = Date.now()
  }
  page.on('request', note(1))
  // A request ends either finished or failed. Without both listeners a single failure would keep
  // the count above zero, and the wait would run into its timeout.
  page.on('requestfinished', note(-1))
  page.on('requestfailed', note(-1))
  return async () => {
    // Before the first frame is drawn nothing may have been asked yet, which would pass for quiet.
    await page.locator('.page-frame').first().waitFor()
    // A count of zero is not enough, because a reply often leads to the next request. If one ends
    // and another starts 40 ms later, the 150 ms have not passed, and waiting goes on until the
    // second has ended and been followed by silence.
    await expect.poll(() => running === 0 && Date.now() - last > 150, { intervals: [50] }).toBe(true)
  }
}

/** Runs in the page: what sticks out of it, unless it can be scrolled or is cut off on purpose. */
function findWide() {
  // Climbs from the parent until the page's own scroller or frame, which are not examined
  // themselves: if they hid or scrolled their overflow, everything inside would be excused. An
  // `overflowX` other than `visible` on the way counts, be it hidden, clipped or scrolling.
  const isCut = (element: Element) => {
    for (let at = element.parentElement; at && !at.matches('.page-scroller, .page-frame'); at = at.parentElement) {
      if (getComputedStyle(at).overflowX !== 'visible') return true
    }
    return false
  }
  // Allows one pixel on either side for rounding. At a width of 320 a right edge at 321 passes and
  // one at 321.5 is reported. Boxes without width or height show nothing and are left out.
  const sticksOut = (element: Element) => {
    const { left, right, width, height } = element.getBoundingClientRect()
    return width > 0 && height > 0 && (left < -1 || right > innerWidth + 1)
  }
  // The two options also rule out elements hidden by `visibility` or by an opacity of zero.
  const isVisible = (element: Element) => element.checkVisibility({ visibilityProperty: true, opacityProperty: true })
  // Pages covered by another are left out. Of nested elements that stick out, those whose parent
  // is in the list are dropped, so the report names the outermost one, by tag, classes and the
  // first 20 characters of its text.
  return [...document.querySelectorAll('.page-frame:not(.page-covered) *')]
    .filter((element) => sticksOut(element) && isVisible(element) && !isCut(element))
    .filter((element, _, all) => !all.includes(element.parentElement!))
    .map(
      (element) => `${[element.localName, ...element.classList].join('.')} ${element.textContent.trim().slice(0, 20)}`,
    )
}
