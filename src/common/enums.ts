export interface CodeEntry<Value = number> {
  name: string
  value: Value
}

/** The type of a field whose codes a table names: `Code<typeof SEX>`. */
export type Code<Table> = Table[keyof Table]

/** The code that an address holds as text; undefined when the table has no such code. */
export function codeFrom<Table extends Record<string, number>>(table: Table, text?: string) {
  return Object.values(table).find((code) => String(code) === text) as Code<Table> | undefined
}

export const SEX = { female: 0, male: 1 } as const
export type Sex = Code<typeof SEX>

/** Those that the app treats in a way of their own. The server knows more, and may add some. */
export const SPORT = {
  badminton: 1,
  basketball: 2,
  frisbee: 3,
  skiing: 4,
  rugby: 7,
  tennis: 9,
  volleyball: 11,
  football: 13,
  tableTennis: 21,
  pickleball: 27,
  catAndMouse: 52,
  athletics: 55,
  teamAthletics: 56,
  tour: 66,
} as const

/** The `cardType` of an identity document. */
export const ID_KIND = { residentCard: 1, passport: 2 } as const

/** What somebody, or a club, is certified as. */
export const CERTIFICATION = { company: 1, personal: 2 } as const

/** Where the documents of an insurance come from: its `insureMerchant`. organiser: the club's own insurance. */
export const INSURE_MERCHANT = { standard: 1, organiser: 2, other: 3 } as const

/** The `certificateType` of an insured person. */
export const CERTIFICATE = { residentCard: '01', passport: '02' } as const

/** The `status` of an insurance that a club has bought for its organisers. invalid: it never came into force. */
export const MANAGER_INSURANCE = { active: 1, expired: 2, surrendered: 3, pending: 4, invalid: 5 } as const

/** In whose name an insurance is taken out: his `insType`. */
export const APPLICANT = { person: '1', company: '2' } as const

/** What an uploaded file is for. */
export const FILE_KIND = {
  picture: 1,
  evaluation: 3,
  avatar: 4,
  cover: 5,
  album: 7,
  background: 9,
  licence: 10,
  identity: 11,
  campaign: 8,
  welfare: 13,
} as const

/** The `promotionLocation` of a banner. none: it stays out of the statistics. */
export const BANNER_PLACE = { none: -1, home: 1, signUp: 4, me: 5, coach: 6 } as const

// Codes of a coupon or card, and of the welfare pack that brings some.

/** Its `type`. */
export const COUPON_KIND = { coupon: 1, card: 2 } as const

/** Its `couponStatus`, and its `isSend` where a club has it to give. */
export const COUPON_STATUS = { waiting: 0, used: 1, expired: 2 } as const

/** The `status` of a welfare pack's order. */
export const PACK_STATUS = { waiting: 0, used: 1, expired: 2, refunded: 3 } as const

/** The `evaluateType` of an evaluation: what it is about. */
export const EVALUATED = { activity: 1, club: 2 } as const

// Codes of an activity.

/** Its `type`. */
export const KIND = { activity: 0, match: 1, competition: 2, training: 3 } as const

/** Its `activityStatus`. paused: nobody can sign up. */
export const ACTIVITY_STATUS = { open: 0, cancelled: 1, paused: 2 } as const

/** Its `activityType`. */
export const GROUPING = { none: 0, groups: 1 } as const

/** The `activityStatus` of one's own activities in their list. */
export const OWN_ACTIVITY = { running: 0, over: 1 } as const

/** Its `organizeType`. */
export const ORGANIZER = { club: 0, person: 1 } as const

/** Its `paymentType`. settledLater: paid in part at sign-up, the rest after the activity. */
export const PAYMENT = { offline: 0, aa: 1, prepaid: 2, settledLater: 3 } as const

/** Its `albumStatus`: how far its album is. */
export const ALBUM = { none: 0, waiting: 1, uploaded: 2, requestedOutside: 3, outside: 4 } as const

/** The `albumType`: pictures that are uploaded here, or an album elsewhere. */
export const ALBUM_KIND = { uploaded: 0, outside: 1 } as const

/** The `matchType` of its match. rotation: everybody plays with everybody in a group. */
export const MATCH_TYPE = { rotation: 1, teams: 2 } as const

/** The `competitionType` of a public competition: entered alone, or as a team. */
export const COMPETITION = { individual: 1, team: 2 } as const

/** The `competitionStats`. */
export const COMPETITION_STATE = { coming: 1, running: 2, over: 3, cancelled: 4 } as const

/** The `signRote` of who enters a team competition. */
export const ENTRY_ROLE = { member: 1, captain: 2 } as const

/** The `battleType` of a project: how many persons make one entry. */
export const BATTLE = { singles: 1, doubles: 2 } as const

/** The `matchStatus`. */
export const MATCH_STATUS = { ungrouped: 0, grouped: 1, running: 2, finished: 3 } as const

/** The `matchStep` of a match between teams. */
export const MATCH_STEP = {
  noTeams: 0,
  divided: 1,
  grouped: 2,
  groupStage: 3,
  groupStageOver: 4,
  knockout: 5,
  over: 6,
} as const

/** The `type` of a row of the home feed. hot: several activities nearby. */
export const FEED_ROW = { activity: 1, ticket: 2, hot: 3 } as const

// Codes of the people in it.

/** A `memberType`: a member, or a friend whom a member signed up. */
export const MEMBER_KIND = { member: 1, friend: 2 } as const

/** An `isReplace`: who signed the member up. weekly: he is a fixed member of a weekly activity. */
export const SIGNED_UP_BY = { himself: 0, organiser: 1, weekly: 2 } as const

/** A `payStatus`. */
export const PAY_STATUS = { unpaid: 0, paid: 1 } as const

/** The `payType` of who signed up with a free place, and owes nothing. */
export const FREE_PLAY = 5

/** The `payType` of whom an administrator has marked as paid: the money went past the platform. */
export const MARKED_AS_PAID = 2

/** The `enrollChannel` of who signed up through the partner platform, and pays nothing but his prepayment here. */
export const PARTNER_PLATFORM = 5

/** How an activity paid in advance is settled: the `payMode` of its collection. */
export const SETTLEMENT = { topUp: 0, refund: 1, totalCost: 2 } as const

/** The viewer's `userRole`: what he manages in this activity. */
export const ACTIVITY_ROLE = { none: 0, owner: 1, administrator: 2, temporary: 3 } as const

/** Whom an order signs up: its `signupType`, which is null for club members. */
export const SIGN_UP = { withFriends: 1, friendsOnly: 2 } as const

/** What is sent to the members by SMS. */
export const SMS_KIND = { startNotice: 1, costRequest: 2 } as const

// Codes of clubs, coaches and institutions.

/** A `memberRole` in a club. */
export const MEMBER_ROLE = { ordinary: 0, owner: 1, administrator: 2, cardHolder: 3 } as const

/** How the member discount of a club counts: its `discountWay`. */
export const DISCOUNT_WAY = { rate: 0, amount: 1 } as const

/** Who is listed under 找教练, asks to be, or employs a coach. */
export const COACH_OWNER = { coach: 0, institution: 1, club: 2 } as const

/** How far an application is. */
export const REVIEW = { none: -1, saved: 0, underReview: 1, approved: 2, rejected: 3 } as const

/** The `auditStatus` of a step of its review. */
export const REVIEW_STEP = { plain: 1, approved: 4, failed: 5 } as const

/** What can be deleted from a coach's record: the `type` of that request. */
export const COACH_PART = { place: 0, fee: 1, honour: 2 } as const

/** Whose a teaching place is: its `type`. */
export const PLACE_OWNER = { coach: 0, employer: 1 } as const

/** What a listing under 找教练 pays for: its first year, a further one, or more places for coaches. */
export const LISTING_ORDER = { listing: 0, renewal: 1, places: 2 } as const

/** What an invitation is for: to found a club or list a venue; to bring others to the coaches' zone, or join it. */
export const INVITATION = { club: 1, venue: 2, promotion: 3, coachZone: 4 } as const

/** Whom a user's own code brings to the coaches' zone: friends who promote it, or coaches and institutions. */
export const INVITED = { friends: 0, coaches: 1 } as const

/** A `placeType`: a venue whose courts are booked, one that sells tickets, or a store of the partner gym. */
export const VENUE_KIND = { booking: 0, tickets: 1, partnerGym: 2 } as const

/** The `type` of an order at a venue. */
export const VENUE_ORDER_KIND = { tickets: 0, courts: 1, partnerGym: 2 } as const

/** Its `orderStatus`. */
export const VENUE_ORDER = {
  created: 0,
  unpaid: 1,
  toUse: 2,
  toEvaluate: 3,
  refunded: 4,
  evaluated: 5,
  autoRefunded: 6,
  booking: 7,
  used: 8,
  cancelled: 9,
  refused: 10,
  refunding: 11,
  refundFailed: 12,
  bookingFailed: 13,
} as const

/** The `refundStatus` of its refund. */
export const REFUND = { failed: 0, done: 1, running: 2, accepted: 11 } as const

/** The `verificationStatus` of a ticket order: written off now, or before. */
export const WRITE_OFF = { done: 1, doneBefore: 2 } as const

/** What is promoted. */
export const PROMOTION = { activity: 1, venue: 2, brand: 3, coach: 4 } as const

/** What the panel below a filter bar offers. */
export const FILTER = { area: 1, activityRules: 2, venueRules: 3, givenRules: 4 } as const

// Codes with the texts that pickers and lists show.

export const SEXEUMS: CodeEntry<Sex>[] = [
  { name: '男', value: SEX.male },
  { name: '女', value: SEX.female },
]

export const APPLICANT_EUMS: CodeEntry<Code<typeof APPLICANT>>[] = [
  { name: '个人', value: APPLICANT.person },
  { name: '单位', value: APPLICANT.company },
]

export const ORGANIZATIONEUMS: CodeEntry<Code<typeof ORGANIZER>>[] = [
  { name: '俱乐部', value: ORGANIZER.club },
  { name: '个人', value: ORGANIZER.person },
]

export const CLOTHING_SIZE_EUMS: CodeEntry<string>[] = ['S', 'M', 'L', 'XL', '2XL', '3XL'].map((size) => ({
  name: size,
  value: size,
}))

export const DISCOUNT_METHODS: CodeEntry<Code<typeof DISCOUNT_WAY>>[] = [
  { name: '折扣优惠', value: DISCOUNT_WAY.rate },
  { name: '金额优惠', value: DISCOUNT_WAY.amount },
]

export const YEARLY_EUMS: CodeEntry[] = [
  { name: '本年度', value: 1 },
  { name: '上年度', value: 2 },
]

/** The pay type of a wallet flow line. */
export const PAY_EUMS: CodeEntry[] = [
  { name: '微信', value: 0 },
  { name: '会员卡', value: 1 },
  { name: '钱包', value: 3 },
  { name: '支付宝', value: 4 },
  { name: '钱包', value: 6 },
]

/** The sports with organiser insurance. */
export const CLUB_INSURE_SPORT_EUMS: CodeEntry[] = [
  { name: '羽毛球', value: SPORT.badminton },
  { name: '飞盘', value: SPORT.frisbee },
  { name: '橄榄球', value: SPORT.rugby },
  { name: '篮球', value: SPORT.basketball },
  { name: '足球', value: SPORT.football },
]

/** Those that the insurance of earlier years covers. */
export const CLUB_INSURE_PART_SPORT_EUMS = CLUB_INSURE_SPORT_EUMS.filter(({ value }) =>
  [SPORT.badminton, SPORT.frisbee, SPORT.rugby].some((sport) => sport === value),
)

/** The text of a value, which may be a number or its text; undefined when the list does not hold it. */
export function valueToText<Entry extends object>(
  list: readonly Entry[],
  value: unknown,
  valueKey = 'value' as keyof Entry,
  textKey = 'name' as keyof Entry,
) {
  return list.find((entry) => String(entry[valueKey]) === String(value))?.[textKey] as string | undefined
}
