/*
 * Builds the sample clubs with their levels and members from a table of seeds. createClubs fills
 * each seed up with defaults, then adds what depends on the finished club: the pro term, the
 * levels and, last, the members. createMembers picks who belongs to it and derives level, balance
 * and joining date from the place in the list, with roleOf settling the role. Only the times
 * depend on now; who is in which club stays the same.
 */
import { asset } from '../assets'
import { pick } from '../pick'
import { DAY, monthText } from '../time'
import { type Club, type Membership, untouchedClub } from './clubs'
import { endOfNext } from './memberLevels'
import { placeAt } from './places'
import { SMALL_CLUBS } from './smallClubs'
import { sport } from './sports'

/**
 * Beside fields of the club itself, a seed carries at, admins and memberCount. createClubs takes
 * these out before spreading the rest, so they never end up on the club.
 */
type Seed = Pick<Club, 'id' | 'clubName' | 'sportIds' | 'ownerId' | 'synopsis'> &
  Partial<Club> & { at: string; admins?: number[]; memberCount: number }

/**
 * Ids must be unique, since levels, members and pictures derive theirs from them. The small clubs
 * count from 31 and their owners from 141; one without levels gets 0 for both.
 */
const SEEDS: Seed[] = [
  {
    id: 1,
    clubName: '飞羽俱乐部',
    sportIds: [1],
    ownerId: 1,
    admins: [3],
    memberCount: 56,
    at: '黄龙体育中心羽毛球馆',
    synopsis: '黄龙一带的羽毛球老友局，成立六年。\n每周二、四、六固定开场，按水平分组，新人也有人带。',
    isPro: 1,
    isBadge: 1,
    mainLevel: 4,
    subLevel: 2,
    insureBadge: 2,
    certificationType: 1,
  },
  {
    id: 2,
    clubName: '晴天羽毛球社',
    sportIds: [1, 27, 9, 21, 11],
    ownerId: 7,
    admins: [2],
    memberCount: 46,
    at: '浙江大学玉泉校区',
    synopsis: '下班来打球，认识新朋友。\n女生友好，氛围轻松，输赢不重要，出汗最重要。',
    mainLevel: 2,
    subLevel: 3,
  },
  {
    id: 3,
    clubName: '西湖篮球公社',
    sportIds: [2],
    ownerId: 6,
    memberCount: 42,
    at: '黄龙体育中心',
    synopsis: '全场五对五，有裁判，有录像，有冰水。',
    mainLevel: 3,
    subLevel: 1,
    isAutoJoin: 0,
  },
  {
    id: 4,
    clubName: '钱塘飞盘',
    sportIds: [3, 7],
    ownerId: 8,
    memberCount: 38,
    at: '运河体育公园',
    synopsis: '零基础飞盘体验、周末公开局和城市联赛。',
    isPro: 1,
    mainLevel: 5,
    subLevel: 1,
    insureBadge: 1,
  },
  {
    id: 5,
    clubName: '江南足球会',
    sportIds: [13],
    ownerId: 9,
    memberCount: 30,
    at: '滨江区体育馆',
    synopsis: '八人制草根足球，每周三夜场，周日友谊赛。',
    mainLevel: 6,
    subLevel: 1,
  },
  {
    id: 6,
    clubName: '湖畔网球',
    sportIds: [9, 21],
    ownerId: 12,
    memberCount: 18,
    at: '湖滨银泰',
    synopsis: '双打约球与小班训练。',
    discountWay: 1,
  },
  {
    id: 7,
    clubName: '望京羽球局',
    sportIds: [1],
    ownerId: 3,
    memberCount: 26,
    at: '望京SOHO',
    synopsis: '朝阳区工作日晚场，地铁直达。',
    mainLevel: 3,
    subLevel: 3,
  },
  {
    id: 8,
    clubName: '浦江羽毛球',
    sportIds: [1, 2],
    ownerId: 11,
    memberCount: 28,
    at: '源深体育中心',
    synopsis: '浦东浦西轮流开场，节假日有团体赛。',
    mainLevel: 1,
    subLevel: 4,
  },
  {
    id: 9,
    clubName: '山野徒步队',
    sportIds: [30, 33, 4],
    ownerId: 4,
    memberCount: 22,
    at: '西溪天堂',
    synopsis: '十里琅珰、九溪十八涧，冬天去滑雪。',
  },
  {
    id: 10,
    clubName: '五道口羽毛球社',
    sportIds: [1],
    ownerId: 110,
    memberCount: 5,
    at: '五道口购物中心',
    synopsis: '刚成立，周末约球。',
    mainLevel: 1,
    subLevel: 4,
  },
  // The second club of the main demonstration user: new, without activities yet.
  {
    id: 11,
    clubName: '晴天晨跑社',
    sportIds: [55, 30],
    ownerId: 7,
    memberCount: 12,
    at: '市民中心',
    synopsis: '周末早上七点，沿江慢跑，跑完一起吃早饭。',
    isPro: 1,
  },
  ...SMALL_CLUBS.map(([clubName, sportId, at, synopsis, [mainLevel, subLevel] = [0, 0]], index) => ({
    id: 31 + index,
    clubName,
    sportIds: [sportId],
    ownerId: 141 + index,
    memberCount: 17 - index,
    at,
    synopsis,
    mainLevel,
    subLevel,
  })),
]

/** More activities than any of the first members attends in a month: who has a level has it by his recharges. */
const LEVELS = [
  { discountLevel: 1, actCount: 15, rechargeAmount: 300, rate: 9.5, off: 3 },
  { discountLevel: 2, actCount: 20, rechargeAmount: 500, rate: 9, off: 5 },
  { discountLevel: 3, actCount: 25, rechargeAmount: 1000, rate: 8, off: 10 },
]

export function createClubs(now: number): Club[] {
  return SEEDS.map(({ at, admins = [], memberCount, ...seed }) => {
    const { key } = sport(pick(seed.sportIds))
    // The order of the spreads matters: a seed wins over untouchedClub, and both win over the
    // defaults above them.
    const club: Club = {
      clubAvatar: asset(`club/${key}-${seed.id}.png`),
      // Even ones show a court: the club's card would cut through people.
      bgImg: asset(`cover/${key}-${2 * seed.id}.jpg`),
      pics: [1, 2, 3].map((number) => asset(`cover/${key}-${seed.id}${number}.jpg`)),
      place: placeAt(at),
      contactPerson: '管理员',
      phone: `138${String(seed.ownerId).padStart(8, '0')}`,
      wxCode: `langyue-${seed.id}`,
      ...untouchedClub(),
      ...seed,
    }
    if (club.isPro) club.pro = { expiresAt: now + 200 * DAY, renewedBy: club.ownerId, cardsOf: monthText(now) }
    // Level 2 of club 6 gets id 62. Its discountWay is 1, so its discount is off, 5, where a club
    // with a discountWay of 0 would take the rate, 9.
    club.levels = LEVELS.map(({ rate, off, ...level }) => ({
      ...level,
      id: club.id * 10 + level.discountLevel,
      discount: club.discountWay ? off : rate,
    }))
    club.members = createMembers(club, admins, memberCount, now)
    return club
  })
}

/**
 * The Set keeps the first place of a user named twice, so the owner leads, then admins, and the
 * slice cuts from the end. Club 2 begins with 7, 2, 1, 4, 10 and goes on with 115, 116 and so on,
 * as the others are shifted by 7 for each club id.
 */
function createMembers(club: Club, admins: number[], count: number, now: number): Membership[] {
  const main = [1, 2, 3, 4, 5, 6, 8, 9, 10, 11].filter((userId) => (userId + club.id) % 3 === 0)
  const others = Array.from({ length: 60 }, (_, index) => 101 + ((index + club.id * 7) % 60))
  const userIds = new Set([club.ownerId, ...admins, ...(club.id <= 4 ? [7] : []), ...main, ...others])
  return [...userIds].slice(0, count).map((userId, index) => {
    // The owner, at index 0, has no level, nor has every fifth after him or any index divisible by
    // 4. Index 6 gets level 2 and so an amount of 60 * 2 + 6 = 126.
    const discountLevel = index % 5 === 0 ? 0 : index % 4
    // Members joined six days apart, the first 400 days ago; a club of more than 67 would have
    // some joining in the future. cardFlow starts empty, and writeCardHistory fills it for those
    // with an amount. Index 19, 39 and so on are blocked, so clubs of fewer than 20 have nobody
    // blocked.
    return {
      memberId: club.id * 1000 + index + 1,
      userId,
      memberRole: roleOf(userId, club, admins, discountLevel),
      discountLevel,
      heldLevels: discountLevel ? [{ discountLevel, until: endOfNext(club, now) }] : [],
      amount: discountLevel ? 60 * discountLevel + index : 0,
      cardFlow: [],
      joinedAt: now - (400 - index * 6) * DAY,
      blackStatus: index % 20 === 19 ? 1 : 0,
    }
  })
}

function roleOf(userId: number, club: Club, admins: number[], discountLevel: number) {
  // Owner and admins are settled first, so a level never changes their role; for the rest it makes
  // the difference between 3 and 0.
  if (userId === club.ownerId) return 1
  if (admins.includes(userId)) return 2
  return discountLevel ? 3 : 0
}
