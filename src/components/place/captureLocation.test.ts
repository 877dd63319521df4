/*
 * Checks how addresses split into province, city, district and the rest with the place's name.
 */
import { expect, it } from 'vitest'
import { captureLocation } from './captureLocation'

// 涞水县开发区 stays whole because 区 is tried before 县. After 东莞市 no 区, 市 or 县 follows, so only the
// province is known.
it.each([
  ['北京市朝阳区建国路1号', ['北京市', '北京市', '朝阳区', '建国路1号(馆)']],
  ['浙江省杭州市西湖区文三路', ['浙江省', '杭州市', '西湖区', '文三路(馆)']],
  ['河北省保定市涞水县开发区1号', ['河北省', '保定市', '涞水县开发区', '1号(馆)']],
  ['四川省甘孜藏族自治州康定市炉城镇', ['四川省', '甘孜藏族自治州', '康定市', '炉城镇(馆)']],
  ['新疆维吾尔自治区阿勒泰地区布尔津县某路', ['新疆维吾尔自治区', '阿勒泰地区', '布尔津县', '某路(馆)']],
  ['香港特别行政区九龙城区某道', ['香港特别行政区', '香港特别行政区', '九龙城区', '某道(馆)']],
  ['广东省东莞市南城街道', ['广东省', null, null, null]],
  ['深圳市南山区科技园', [null, null, null, null]],
])('splits %s', (address, parts) => {
  const { province, city, country, address: rest } = captureLocation({ address, name: '馆' })
  expect([province, city, country, rest]).toEqual(parts)
})
