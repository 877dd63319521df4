import config from '@/common/config'
import { openFile } from '@/libs/files'

/** What the pro edition costs, in yuan. `type` is its code in an order; who buys the first one lets it renew itself. */
export const priceOptions = [
  { type: 1, title: '连续包月', price: '9.9', originalPrice: '39.9', dayPrice: '0.33' },
  { type: 3, title: '12个月', price: '99', originalPrice: '399', dayPrice: '0.27' },
  { type: 2, title: '1个月', price: '14.9', originalPrice: '39.9', dayPrice: '0.43' },
]

export const RENEWING = 1

const AGREEMENTS = { vip: '朗跃俱乐部专业版服务使用协议', renew: '朗跃俱乐部专业版自动续费协议' }

export const openAgreement = (name: keyof typeof AGREEMENTS) =>
  openFile(`${config.staticUrl}club/major/${encodeURIComponent(AGREEMENTS[name])}.docx`)
