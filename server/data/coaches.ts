/*
 * Builds the sample coaches and institutions, dated back from the `now` it is given. Compact rows
 * hold what differs from coach to coach; `coachOf` turns such a row into a full, approved listing
 * and varies the rest by the row's position. Applicants pass through it as well and then have some
 * fields overwritten. Institutions start from shared defaults that their own rows override.
 * Coaches refer to institutions by the fixed ids 1 to 3, so both lists have to agree on them.
 */
import type { CoachDetail, InstitutionDetail } from '@/api/coach'
import { COACH_OWNER, type Code, PLACE_OWNER, REVIEW, REVIEW_STEP, type Sex } from '@/common/enums'
import { asset } from '../assets'
import { DAY } from '../time'
import { placeAt } from './places'
import { listingYear, type Reviewed, stepAt } from './reviews'
import { sport, sportNames } from './sports'
import { MAIN_USER } from './users'

/** A coach as he applied, and the account he belongs to. */
export interface Coach extends CoachDetail, Reviewed {
  /**
   * The row's position plus one: seeds first, applicants after them.
   */
  id: number
  type: Code<typeof COACH_OWNER>
  sportId: number
  /** 0: nobody who has an account. */
  userId: number
  promotion?: { promotionOid: number; viewCount: number }
}

/** An institution, or a club with a `clubId`. */
export interface Institution extends InstitutionDetail, Reviewed {
  id: number
  userId: number
}

/**
 * `coachOf` unpacks it by position. Several fields are plain numbers, so a row with `sportId` and
 * `employmentYear` swapped still compiles. A null `athleteLevel` leaves both the level and its
 * certificate picture out of the listing.
 */
type Seed = [
  userId: number,
  nickName: string,
  sex: Sex,
  sportId: number,
  type: Code<typeof COACH_OWNER>,
  employmentYear: number,
  objects: string,
  athleteLevel: number | null,
  cost: number,
  at: string,
  introduction: string,
]

const FOR_ALL = '0,1'

/**
 * The order is part of the data: ids, extra places, promotions, pictures and the number of honours
 * follow from the position. A row put in the middle shifts them for those below, and even one at
 * the end moves the ids of the applicants. User 12 has two rows, so a `userId` may stand for more
 * than one listing.
 */
const SEEDS: Seed[] = [
  [
    12,
    '陈教练',
    1,
    1,
    0,
    2012,
    FOR_ALL,
    1,
    260,
    '黄龙体育中心羽毛球馆',
    '省队退役，专攻步法与双打站位，一节课先改一个动作。',
  ],
  [101, '阿杰教练', 1, 1, 1, 2016, FOR_ALL, 2, 220, '黄龙体育中心', '零基础到业余公开赛，学员已有三十多人拿过名次。'],
  [102, '小雨教练', 0, 1, 1, 2019, '1', 2, 180, '浙江大学玉泉校区', '专带青少年，课堂像游戏，动作很标准。'],
  [104, '可可教练', 0, 1, 2, 2018, '0', 3, 200, '黄龙体育中心羽毛球馆', '女生小班，手把手改发力，慢慢来也能打得漂亮。'],
  [105, '李指导', 1, 1, 2, 2004, FOR_ALL, 0, 480, '黄龙体育中心羽毛球馆', '执教二十余年，擅长单打战术与比赛心理。'],
  [107, '石头教练', 1, 2, 1, 2014, FOR_ALL, 1, 240, '黄龙体育中心', '投篮姿势重建，五节课看得见命中率。'],
  [109, '一鸣教练', 1, 2, 0, 2020, '1', 3, 160, '武林广场', '少儿篮球启蒙，运球、协调、规则一起学。'],
  [106, '安安教练', 0, 9, 1, 2015, FOR_ALL, 2, 380, '湖滨银泰', '网球双打实战课，正手反手一次讲透。'],
  [111, 'Kevin', 1, 9, 0, 2011, '0', 1, 420, '黄龙体育中心', '中英双语网球私教，可上门。'],
  [113, '大雄教练', 1, 13, 2, 2013, '1', 2, 150, '滨江区体育馆', '青训体系教学，周末有梯队比赛。'],
  [110, '静静教练', 0, 3, 2, 2021, '0', null, 120, '运河体育公园', '飞盘国家队集训经历，从正反手到战术跑位。'],
  [117, '文博教练', 1, 21, 0, 2009, FOR_ALL, 1, 200, '西湖文化广场', '乒乓球发球抢攻专项，老少皆宜。'],
  [119, '阿凯教练', 1, 1, 0, 2017, FOR_ALL, 2, 320, '望京SOHO', '工作日晚课，先拍视频再上场。'],
  [118, '小柒教练', 0, 1, 1, 2018, FOR_ALL, 2, 300, '源深体育中心', '上海青少年赛带队教练。'],
  [149, '浩然教练', 1, 2, 1, 2019, '1', 3, 150, '运河体育公园', '寒暑假集训营主教练，注重体能与配合。'],
  [136, '栗子教练', 0, 1, 1, 2020, '0', 3, 190, '城西银泰城', '下班后的减压小班课，动作拆得很细。'],
  // Around the place where somebody starts who has chosen none.
  [131, '子轩教练', 1, 1, 1, 2013, FOR_ALL, 1, 360, '正义路', '双打轮转与网前意识，三节课打出默契。'],
  [138, '思思教练', 0, 9, 1, 2016, FOR_ALL, 2, 420, '朝阳公园', '从握拍到底线相持，零基础十节课能打比赛。'],
  [135, '阿亮教练', 1, 2, 1, 2010, '1', 2, 280, '工人体育场', '少儿篮球与中考体育，家长可旁听。'],
  [133, '老李教练', 1, 1, 2, 2003, FOR_ALL, 1, 300, '望京SOHO', '带过三届业余公开赛冠军，擅长找问题。'],
  [143, '海哥教练', 1, 9, 1, 2008, '0', 1, 350, '滨江区体育馆', '单打底线战术，三十五岁以上学员最多。'],
  // The first one's second sport.
  [12, '陈教练', 1, 27, 0, 2022, FOR_ALL, null, 160, '黄龙体育中心羽毛球馆', '羽毛球转匹克球，两节课就能打双打。'],
]

/** How many days ago the year of a listing began: it still runs, or is over. */
const RUNNING = 296
/**
 * 296 days are short of a year, 386 are more than one.
 */
const OVER = 386

/**
 * Goes with institution 1: `coachOf` writes name and id on its coaches, `createInstitutions` lists
 * it under both.
 */
const INSTITUTION = '青羽体育'
const OWN_INSTITUTION = '晴天羽毛球训练营'

export const createCoaches = (now: number): Coach[] => [
  ...SEEDS.map((seed, index) => coachOf(seed, index, now)),
  ...createApplicants(now),
]

/**
 * Variety comes from remainders of `index`, not from chance. `index` has to be unique in the whole
 * list, since the id is made from it.
 */
function coachOf(seed: Seed, index: number, now: number): Coach {
  const [userId, nickName, sex, sportId, type, employmentYear, objects, athleteLevel, cost, at, text] = seed
  // Also the base of the nested ids: coach 3 numbers his places and honours from 30. That leaves
  // ten numbers for each list before it runs into the next coach's.
  const id = index + 1
  const { city, region } = placeAt(at)
  const { key, sportName } = sport(sportId)
  // The first row (index 0, cost 260) gets three fees: 87, 260 and 130; odd indexes lose the first
  // of them. Six honours shrink to two and seven pictures to three as `index % 5` climbs to 4. A
  // club's coach takes his club from the place, then from the sport, and failing both the default
  // of `ownerOf`.
  return {
    id,
    userId,
    nickName,
    sex,
    sportId,
    type,
    employmentYear,
    objects,
    cost,
    city,
    status: REVIEW.approved,
    steps: [],
    isShow: '1,2,3',
    realName: nickName.replace('教练', '') || nickName,
    idNumber: `33010619800101${1000 + userId}`,
    avatar: asset(`avatar/${sex === 0 ? 'woman' : 'man'}-${userId}.png`),
    phone: `138${String(userId).padStart(8, '0')}`,
    sportName,
    ...(athleteLevel === null ? {} : { athleteLevel, athleteLevelImg: asset('cover/certificate.jpg') }),
    areas: region,
    addressSelectionType: index % 3,
    addressList: [at, ...(MORE_PLACES[id] ?? [])].map((name, place) => ({
      id: id * 10 + place,
      targetId: id,
      type: PLACE_OWNER.coach,
      ...placeAt(name),
    })),
    feeStandardsList: [2, 0, 1].slice(index % 2).map((kind) => ({
      id: id * 10 + kind,
      coachId: id,
      type: kind,
      duration: 60,
      price: Math.round(cost / (kind + 1)),
    })),
    qualificationCertificate: '社会体育指导员',
    qualificationCertificateImg: asset('cover/certificate.jpg'),
    honorCertificateList: HONOURS.slice(index % 5).map(([kind, name], place) => ({
      id: id * 10 + place,
      coachId: id,
      type: kind,
      honorCertificateName: name,
      honorCertificateImg: asset('cover/certificate.jpg'),
    })),
    personalIntroduction: text,
    courseIntroduction: '每节 60 分钟：热身 10 分钟，技术 30 分钟，实战 15 分钟，拉伸与复盘 5 分钟。',
    albumImgs: [1, 2, 3, 4, 5, 6, 7].slice(index % 5).map((number) => asset(`coach/${key}-${id * 10 + number}.jpg`)),
    ...(type === COACH_OWNER.institution ? { institutionId: 1, institutionName: INSTITUTION } : {}),
    ...(type === COACH_OWNER.club ? ownerOf(CLUB_OF_COACH[at] ?? CLUB_OF_COACH[sportId]) : {}),
    ...listingYear(now - RUNNING * DAY),
    ...(PROMOTED.includes(id) ? { promotion: { promotionOid: 400 + id, viewCount: 1280 + id * 37 } } : {}),
  }
}

/**
 * `coachOf` cuts up to four from the front, so with fewer than five here some coaches would show
 * none.
 */
const HONOURS: [type: number, name: string][] = [
  [1, '省运动会双打第三名'],
  [0, '国家二级裁判员'],
  [1, '市优秀青少年教练员'],
  [0, '红十字救护员证'],
  [1, '业余公开赛亚军'],
  [0, '运动损伤防护结业证'],
]
/** Of those who teach in several. */
const MORE_PLACES: Record<number, string[]> = { 1: ['浙江大学玉泉校区', '西湖文化广场'], 2: ['武林广场'] }

/** By place, else by sport. */
const CLUB_OF_COACH: Record<string, string> = { 望京SOHO: '望京羽球局', 13: '江南足球会', 3: '钱塘飞盘' }
/**
 * Coach ids, so they depend on the order of `SEEDS`. Coach 5 gets promotion 405 with 1465 views.
 */
const PROMOTED = [2, 5, 17]

/** Only one club has its listing here. */
const ownerOf = (clubName?: string) => (clubName ? { clubName } : { clubName: '飞羽俱乐部', institutionId: 2 })

/** Those who are not listed yet: each for himself, and the coaches of the main user's institution. */
function createApplicants(now: number): Coach[] {
  // Steps stand newest first: this one, three days old, comes last wherever it is used.
  const paid = stepAt(now - 3 * DAY, '提交审核')
  const failed = stepAt(now - DAY, '审核未通过：资质证书图片不清晰', REVIEW_STEP.failed)
  const approved = stepAt(now - DAY, '审核通过', REVIEW_STEP.approved)
  const underReview = { status: REVIEW.underReview, steps: [stepAt(now - DAY, '平台审核中'), paid] }
  const rejected = { status: REVIEW.rejected, resDetail: '请重新上传清晰的教练资质证书', steps: [failed, paid] }
  // The two date keys have to be there: spread over a listing, an undefined value clears what
  // `coachOf` has set, while a missing key would leave it.
  const unpaid = { status: REVIEW.saved, effectiveTime: undefined, expirationTime: undefined }
  // Replaces the `institutionId` 1 that `coachOf` gives to an institution's coach.
  const own = { institutionId: 3, institutionName: OWN_INSTITUTION }
  /** What the first application does not ask for. */
  const isNew: Partial<Coach> = {
    isShow: '2',
    employmentYear: '',
    objects: '',
    addressSelectionType: '',
    addressList: [],
    feeStandardsList: [],
    honorCertificateList: [],
    albumImgs: [],
    personalIntroduction: '',
  }
  // Each row comes with its differences from an approved listing; without a `status` among them,
  // as in the first, it stays approved. The third blanks the name and the identity number, which
  // `coachOf` would otherwise derive from nickname and user id.
  const seeds: [Seed, Partial<Coach>][] = [
    [
      [MAIN_USER, '晴天教练', 0, 1, 0, 2021, FOR_ALL, 4, 180, '浙江大学玉泉校区', ''],
      { ...isNew, steps: [approved, paid] },
    ],
    [[3, '阿哲', 1, 1, 0, 2018, FOR_ALL, null, 200, '望京SOHO', ''], { ...isNew, ...rejected }],
    [
      [4, '林一', 1, 9, 0, 2020, FOR_ALL, null, 200, '湖滨银泰', ''],
      { ...isNew, ...unpaid, steps: [stepAt(now - DAY, '资料已保存')], realName: '', idNumber: '' },
    ],
    [[6, '大鹏', 1, 2, 0, 2015, FOR_ALL, 1, 260, '黄龙体育中心', ''], { ...isNew, ...underReview }],
    [
      [123, '豆豆教练', 1, 1, 1, 2017, FOR_ALL, 2, 200, '浙江大学玉泉校区', '耐心细致，擅长给零基础的大人纠正发力。'],
      own,
    ],
    [
      [124, '圆圆教练', 0, 1, 1, 2022, '1', 3, 160, '浙江大学玉泉校区', '体育老师出身，孩子们都叫她圆圆姐姐。'],
      { ...own, ...underReview },
    ],
    [[125, '老梁教练', 1, 27, 1, 2020, '0', null, 150, '浙江大学玉泉校区', '匹克球推广人。'], { ...own, ...rejected }],
  ]
  // With 22 seeds the first applicant has index 22 and id 23. The changes are spread last, or the
  // values of `coachOf` would win.
  return seeds.map(([seed, changes], index) => ({ ...coachOf(seed, SEEDS.length + index, now), ...changes }))
}

type ListingSeed = Pick<Institution, 'id' | 'userId' | 'sportIds'> & Partial<Institution> & { at: string }

export function createInstitutions(now: number): Institution[] {
  const paid = stepAt(now - 3 * DAY, '提交审核')
  // What a row leaves out comes from the defaults below, so 3 and 5 have 5 coaches. The explicit
  // undefined in 6 is different: it removes that count.
  const seeds: ListingSeed[] = [
    { id: 1, userId: 12, institutionName: INSTITUTION, sportIds: '1,2,9', coachCount: 12, at: '黄龙体育中心' },
    { id: 2, userId: 1, clubId: 1, clubName: '飞羽俱乐部', sportIds: '1', coachCount: 2, at: '黄龙体育中心' },
    { id: 3, userId: MAIN_USER, institutionName: OWN_INSTITUTION, sportIds: '1,27', at: '浙江大学玉泉校区' },
    {
      id: 4,
      userId: MAIN_USER,
      clubId: 2,
      clubName: '晴天羽毛球社',
      sportIds: '1,27',
      coachCount: 1,
      ...listingYear(now - OVER * DAY),
      at: '浙江大学玉泉校区',
    },
    {
      id: 5,
      userId: 4,
      institutionName: '湖滨网球学校',
      sportIds: '9',
      status: REVIEW.rejected,
      resDetail: '请重新上传清晰的营业执照',
      steps: [stepAt(now - DAY, '审核未通过：营业执照看不清公章', REVIEW_STEP.failed), paid],
      at: '湖滨银泰',
    },
    {
      id: 6,
      userId: 2,
      institutionName: '小鹿体适能',
      sportIds: '1',
      coachCount: undefined,
      status: REVIEW.saved,
      steps: [stepAt(now - DAY, '资料已保存')],
      businessLicense: '',
      idCardStart: '',
      idCardEnd: '',
      at: '西溪天堂',
    },
    {
      id: 7,
      userId: 6,
      clubId: 3,
      clubName: '西湖篮球公社',
      sportIds: '2',
      coachCount: 1,
      status: REVIEW.underReview,
      steps: [stepAt(now - DAY, '平台审核中'), paid],
      at: '黄龙体育中心',
    },
  ]
  return seeds.map(({ at, ...seed }) => {
    const { address, placeName, city, region, latitude, longitude } = placeAt(at)
    // From 9001 on, clear of the coaches' places, whose ids are ten times the coach's plus a
    // position.
    const place = {
      id: 9000 + seed.id,
      targetId: seed.id,
      type: PLACE_OWNER.employer,
      address,
      placeName,
      city,
      region,
    }
    const phone = `138${String(seed.userId).padStart(8, '0')}`
    // The row goes last and wins over the defaults. A row without a status counts as approved and
    // gets the running year, which row 4 then replaces by its own, expired one. Clubs get no
    // business licence, and the picture goes by the first of the sports.
    return {
      status: REVIEW.approved,
      steps: [stepAt(now - DAY, '审核通过', REVIEW_STEP.approved), paid],
      city,
      areas: region === '西湖区' ? '西湖区,拱墅区' : region,
      addressSelectionTypes: '1,2',
      sportNames: sportNames(seed.sportIds),
      coachAddressDtos: [{ ...place, latitude, longitude }],
      coachCount: 5,
      phone,
      managerPhone: phone,
      institutionImg: asset(`club/${sport(Number(seed.sportIds.split(',')[0])).key}-${seed.id}.png`),
      ...(seed.clubId ? {} : { businessLicense: asset('cover/photo-1.jpg') }),
      idCardStart: asset('cover/photo-2.jpg'),
      idCardEnd: asset('cover/photo-3.jpg'),
      ...(seed.status === undefined && listingYear(now - RUNNING * DAY)),
      ...seed,
    }
  })
}
