export const freePlayCitys = [
  '北京市',
  '成都市',
  '杭州市',
  '武汉市',
  '济南市',
  '南京市',
  '天津市',
  '青岛市',
  '重庆市',
  '苏州市',
  '南通市',
  '上海市',
  '长春市',
  '沈阳市',
  '石家庄市',
  '西安市',
  '广州市',
  '大连市',
  '松原市',
  '宁波市',
  '郑州市',
]

/** Free play is open everywhere by now, not only in these cities. */
export const checkFreeOpenCity: (city?: string) => boolean = () => true
