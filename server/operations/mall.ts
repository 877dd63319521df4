/*
 * Serves the fixed list of mall items, a page at a time or one by its id, and fails for an id that
 * is not in it.
 */
import type { MallItem, MallItemDetail } from '@/api/mall'
import type { PageResult } from '@/common/request'
import { fail, type Operations, pageOf } from '../call'
import { MALL_ITEMS } from '../data/mall'

export function registerMall({ open }: Operations) {
  open('GET /vorti/mall/getMallClassifyList', ({ query }): PageResult<MallItem> => pageOf(MALL_ITEMS, query))

  open(
    'GET /vorti/mall/getMall',
    ({ query }): MallItemDetail => MALL_ITEMS.find(({ id }) => id === query.number('id')) ?? fail('商品不存在'),
  )
}
