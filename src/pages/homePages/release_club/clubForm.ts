import type { ClubDetails, ClubForm } from '@/api/club'
import { changeByte, splitList } from '@/libs/tool'

const LONGEST_NAME = 26

/** The form of a new club, or of one that is there. `province` comes with a place that is picked anew. */
export const formOf = (club: Partial<ClubDetails> = {}): ClubForm => ({
  clubName: club.clubName ?? '',
  bgImg: club.bgImg ?? '',
  avatar: club.clubAvatar ?? '',
  placeId: club.placeId ?? '',
  city: club.city ?? '',
  region: club.region ?? '',
  longitude: club.longitude ?? '',
  latitude: club.latitude ?? '',
  address: club.address ?? '',
  synopsis: club.synopsis ?? '',
  contactPerson: club.contactPerson ?? '',
  phone: club.phone ?? '',
  wxCode: club.wxCode ?? '',
  pics: club.pics ?? [],
  sportIds: club.sportIds ?? '',
})

export const sportIdsOf = ({ sportIds }: Pick<ClubForm, 'sportIds'>) => splitList(sportIds).map(Number)

/** What is missing or wrong, the first thing first. */
export function findFault(form: ClubForm) {
  if (!form.bgImg) return '俱乐部背景图不能为空'
  if (!form.avatar) return '俱乐部logo不能为空'
  if (!form.clubName) return '俱乐部名称不能为空'
  if (changeByte(form.clubName) > LONGEST_NAME) return '俱乐部名称最多13个汉字'
  if (!sportIdsOf(form).length) return '请选择俱乐部品类'
  if (!form.address) return '请选择俱乐部地点'
  if (!form.synopsis) return '请输入俱乐部简介'
  if (!form.contactPerson) return '联系人不能为空'
  if (!form.phone) return '手机号不能为空'
  if (!form.wxCode) return '微信号不能为空'
}
