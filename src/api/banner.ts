/*
 * Builds typed request functions for notices, banner slides, digital products and real-name
 * authentication, each bound to its path when the module loads. Notices and slides share the
 * `AdItem` type of the ads, so one component can take either list.
 */
import type { BANNER_PLACE, Code } from '@/common/enums'
import { get, type Id, type ListReply, type OpenRecord, type PositionQuery, post } from '@/common/request'
import type { AdItem } from './ad'

interface NoticeQuery extends PositionQuery {
  sportId: Id
  city: string
  promotionLocation: Code<typeof BANNER_PLACE>
  /** 1: with paid promotions. */
  isReturnPromotion?: 1
  /** 1 on a desktop computer. */
  requestType?: 0 | 1
}

export const noticeList = get<ListReply<AdItem>, NoticeQuery>('/banner/noticeList')
/**
 * Takes an open record, so the fields that `NoticeQuery` requires are not demanded here.
 */
export const getBannerList = get<ListReply<AdItem>, OpenRecord>('/banner/bannerList')

/**
 * The replies from here on are `unknown`: a caller must narrow or cast them before reading a
 * field.
 */
export const getShopList = get<unknown, OpenRecord>('/digitalProduct/list')
export const productDetail = get<unknown, OpenRecord>('/digitalProduct/productDetail')
export const getDigitalProduct = get<unknown, OpenRecord>('/digitalProduct/getDigitalProduct')
export const getProductDetailQrcode = get<unknown, OpenRecord>('/digitalProduct/getProductDetailQrcode')
export const userProductList = get<unknown, OpenRecord>('/digitalProduct/userProductList')
export const userOwenClub = get<unknown, OpenRecord>('/digitalProduct/userOwenClub')
export const createProductOrder = get<unknown, OpenRecord>('/digitalProduct/createProductOrder')
export const getOrderStatus = get<unknown, OpenRecord>('/digitalProduct/getOrderStatus')

export const realNameAuthentication = post<unknown, object>('/user/realNameAuthentication')
