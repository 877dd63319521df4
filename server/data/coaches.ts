import type { CoachDetail, InstitutionDetail } from '@/api/coach'
import { type COACH_OWNER, type Code, REVIEW, type Sex } from '@/common/enums'
import { asset } from '../assets'
import { placeAt } from './places'
import { sport } from './sports'

/** A coach as he applied, and the account he belongs to. */
export interface Coach extends CoachDetail {
  id: number
  sportId: number
  userId: number
  promotion?: { promotionOid: number; viewCount: number }
}

export interface Institution extends InstitutionDetail {
  id: number
  userId: number
}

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

const INSTITUTION = '青羽体育'

export function createCoaches(): Coach[] {
  return SEEDS.map(
    ([userId, nickName, sex, sportId, type, employmentYear, objects, athleteLevel, cost, at, text], index) => {
      const { placeName, address, city, region, latitude, longitude } = placeAt(at)
      const id = index + 1
      const sportKey = sport(sportId).key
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
        isShow: '1,2,3',
        realName: nickName.replace('教练', '') || nickName,
        avatar: asset(`avatar/${sex === 0 ? 'woman' : 'man'}-${userId}.png`),
        phone: `138${String(userId).padStart(8, '0')}`,
        sportName: sport(sportId).sportName,
        ...(athleteLevel === null ? {} : { athleteLevel }),
        areas: region,
        addressSelectionType: index % 3,
        addressList: [{ id: id * 10, address, placeName, city, region, latitude, longitude }],
        feeStandardsList: [2, 0, 1].slice(index % 2).map((kind) => ({
          id: id * 10 + kind,
          coachId: id,
          type: kind,
          duration: 60,
          price: Math.round(cost / (kind + 1)),
        })),
        honorCertificateList: [
          {
            id: id * 10,
            coachId: id,
            type: 0,
            honorCertificateName: '社会体育指导员',
            honorCertificateImg: asset('cover/certificate.jpg'),
          },
        ],
        personalIntroduction: text,
        courseIntroduction: '每节 60 分钟：热身 10 分钟，技术 30 分钟，实战 15 分钟，拉伸与复盘 5 分钟。',
        albumImgs: [1, 2, 3].map((number) => asset(`coach/${sportKey}-${id * 10 + number}.jpg`)),
        ...(type === 1 ? { institutionId: 1, institutionName: INSTITUTION } : {}),
        ...(type === 2
          ? { institutionId: 2, clubName: CLUB_OF_COACH[at] ?? CLUB_OF_COACH[sportId] ?? '飞羽俱乐部' }
          : {}),
        effectiveTime: '2026-03-01',
        expirationTime: '2027-03-01',
        ...(PROMOTED.includes(id) ? { promotion: { promotionOid: 400 + id, viewCount: 1280 + id * 37 } } : {}),
      }
    },
  )
}

/** By place, else by sport. */
const CLUB_OF_COACH: Record<string, string> = { 望京SOHO: '望京羽球局', 13: '江南足球会', 3: '钱塘飞盘' }
const PROMOTED = [2, 5, 17]

export function createInstitutions(): Institution[] {
  const { address, placeName, latitude, longitude } = placeAt('黄龙体育中心')
  const shared = {
    status: REVIEW.approved,
    city: '杭州市',
    areas: '西湖区、拱墅区',
    addressSelectionTypes: '2',
    coachAddressDtos: [{ address, placeName, latitude, longitude }],
    coachCount: 12,
    effectiveTime: '2026-03-01',
    expirationTime: '2027-03-01',
  }
  return [
    {
      ...shared,
      id: 1,
      userId: 12,
      institutionName: INSTITUTION,
      sportIds: '1,2,9',
      sportNames: '羽毛球,篮球,网球',
      phone: '13800000012',
      managerPhone: '13800000012',
      institutionImg: asset('club/tennis-1.png'),
      coachUsedCount: 11,
    },
    {
      ...shared,
      id: 2,
      userId: 1,
      clubId: 1,
      clubName: '飞羽俱乐部',
      sportIds: '1',
      sportNames: '羽毛球',
      phone: '13800000001',
      managerPhone: '13800000001',
      institutionImg: asset('club/badminton-1.png'),
      coachUsedCount: 5,
    },
  ]
}
