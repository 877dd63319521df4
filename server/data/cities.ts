import { LANDMARKS } from './landmarks'

const BY_LETTER = `A 鞍山市 安庆市 安阳市|B 北京市 保定市 包头市 宝鸡市|C 成都市 重庆市 长沙市 长春市 常州市|
D 大连市 东莞市 大理白族自治州 德阳市|E 鄂尔多斯市 恩施土家族苗族自治州|F 福州市 佛山市 阜阳市|
G 广州市 贵阳市 桂林市 赣州市|H 杭州市 合肥市 哈尔滨市 海口市 湖州市 惠州市 呼和浩特市|J 济南市 嘉兴市 金华市 九江市|
K 昆明市 开封市|L 兰州市 洛阳市 连云港市 丽水市 拉萨市|M 绵阳市 马鞍山市|N 南京市 宁波市 南昌市 南宁市 南通市|
P 莆田市 盘锦市|Q 青岛市 泉州市 秦皇岛市 衢州市|R 日照市|S 上海市 深圳市 苏州市 沈阳市 石家庄市 绍兴市 三亚市 松原市|
T 天津市 太原市 台州市 唐山市|W 武汉市 无锡市 温州市 潍坊市 乌鲁木齐市 芜湖市|X 西安市 厦门市 徐州市 襄阳市 西宁市|
Y 扬州市 烟台市 宜昌市 银川市 盐城市|Z 郑州市 珠海市 中山市 舟山市 镇江市`

export const CITIES_BY_LETTER = BY_LETTER.split('|').map((group) => {
  const [firstLetter = '', ...names] = group.trim().split(' ')
  return { firstLetter, provinceList: names.map((name) => ({ name })) }
})

export const CITIES = CITIES_BY_LETTER.flatMap(({ provinceList }) => provinceList)

export const HOT_CITIES = ['杭州市', '北京市', '上海市', '广州市', '深圳市', '成都市', '南京市', '苏州市'].map(
  (name) => ({ name }),
)

const DISTRICTS: Record<string, string> = {
  杭州市: '西湖区 上城区 拱墅区 滨江区 萧山区 余杭区 临平区 钱塘区 富阳区 临安区 桐庐县 淳安县 建德市',
  北京市:
    '东城区 西城区 朝阳区 海淀区 丰台区 石景山区 通州区 昌平区 大兴区 顺义区 房山区 门头沟区 怀柔区 平谷区 密云区 延庆区',
  上海市:
    '黄浦区 徐汇区 长宁区 静安区 普陀区 虹口区 杨浦区 浦东新区 闵行区 宝山区 嘉定区 松江区 青浦区 奉贤区 金山区 崇明区',
  广州市: '越秀区 海珠区 荔湾区 天河区 白云区 黄埔区 番禺区 花都区 南沙区 增城区 从化区',
  深圳市: '福田区 罗湖区 南山区 盐田区 宝安区 龙岗区 龙华区 坪山区 光明区',
  成都市: '锦江区 青羊区 金牛区 武侯区 成华区 龙泉驿区 双流区 郫都区 温江区 新都区',
  南京市: '玄武区 秦淮区 建邺区 鼓楼区 浦口区 栖霞区 雨花台区 江宁区 六合区',
  苏州市: '姑苏区 虎丘区 吴中区 相城区 吴江区 工业园区 昆山市 常熟市 张家港市 太仓市',
}

/** The districts of a city; of smaller ones at least those where something happens. */
export function districtsOf(city: string) {
  const name = city.endsWith('市') ? city : `${city}市`
  const known = DISTRICTS[name]?.split(' ')
  const seen = LANDMARKS.filter((landmark) => landmark.city === name).map(
    ({ address }) => /市([^市]+?区)/.exec(address)?.[1],
  )
  return (known ?? [...new Set(seen)])
    .filter((district) => district !== undefined)
    .map((district) => ({ name: district }))
}
