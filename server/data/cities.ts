/*
 * Offers the cities to choose from, by first letter, as one flat list and as a short list of
 * popular ones, and finds the districts of a city in Vant's area data.
 */
import { areaList } from '@vant/area-data'

const BY_LETTER = `A 鞍山市 安庆市 安阳市|B 北京市 保定市 包头市 宝鸡市|C 成都市 重庆市 长沙市 长春市 常州市|
D 大连市 东莞市 大理白族自治州 德阳市|E 鄂尔多斯市 恩施土家族苗族自治州|F 福州市 佛山市 阜阳市|
G 广州市 贵阳市 桂林市 赣州市|H 杭州市 合肥市 哈尔滨市 海口市 湖州市 惠州市 呼和浩特市|J 济南市 嘉兴市 金华市 九江市|
K 昆明市 开封市|L 兰州市 洛阳市 连云港市 丽水市 拉萨市|M 绵阳市 马鞍山市|N 南京市 宁波市 南昌市 南宁市 南通市|
P 莆田市 盘锦市|Q 青岛市 泉州市 秦皇岛市 衢州市|R 日照市|S 上海市 深圳市 苏州市 沈阳市 石家庄市 绍兴市 三亚市 松原市|
T 天津市 太原市 台州市 唐山市|W 武汉市 无锡市 温州市 潍坊市 乌鲁木齐市 芜湖市|X 西安市 厦门市 徐州市 襄阳市 西宁市|
Y 扬州市 烟台市 宜昌市 银川市 盐城市|Z 郑州市 珠海市 中山市 舟山市 镇江市`

export const CITIES_BY_LETTER = BY_LETTER.split('|').map((group) => {
  // Groups after a line break begin with a space; without trim the letter would come out empty and
  // be taken for a city.
  const [firstLetter = '', ...names] = group.trim().split(' ')
  return { firstLetter, provinceList: names.map((name) => ({ name })) }
})

export const CITIES = CITIES_BY_LETTER.flatMap(({ provinceList }) => provinceList)

export const HOT_CITIES = ['杭州市', '北京市', '上海市', '广州市', '深圳市', '成都市', '南京市', '苏州市'].map(
  (name) => ({ name }),
)

/** The districts of a city; the towns of one that has none. */
export function districtsOf(city: string) {
  // Takes the name with or without 市. County codes share their first four digits with their city,
  // as 330106 does with 330100; an unknown name gives an empty list.
  const [code] = Object.entries(areaList.city_list).find(([, name]) => name === city || name === `${city}市`) ?? []
  if (!code) return []
  return Object.entries(areaList.county_list)
    .filter(([county]) => county.slice(0, 4) === code.slice(0, 4))
    .map(([, name]) => ({ name }))
}
