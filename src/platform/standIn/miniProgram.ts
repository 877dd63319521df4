/*
 * Opens a view in place of a partner's program or a chat, with outcomes chosen from the path. The
 * promise of openView brings back the outcome, and its extraData goes to the handlers in the
 * shared set. A return is not kept for later, so a listener has to be added before the view
 * closes.
 */
import { openView } from '@/host'
import type { MiniProgram, ServiceChat } from '../miniProgram'
import { simulatedPhone } from '../simulatedPhone'
import OtherProgram, { type Outcome } from '../views/other-program.vue'
import { findOrder, report, reportPayment } from './orders'

type Handler = (back: { extraData?: Record<string, unknown> }) => void

const handlers = new Set<Handler>()

export async function addListener(_event: 'return', handler: Handler) {
  handlers.add(handler)
  return { remove: async () => void handlers.delete(handler) }
}

export async function open({ appId, path = '', extraData, isHalfScreen }: MiniProgram) {
  if (simulatedPhone().miniProgram === false) throw new Error('the mini program did not open')
  // A path with a reference makes this wait for the server, so the view opens only once findOrder
  // has answered or given up.
  const outcomes = await outcomesOf(path)
  show({ title: '合作方小程序', facts: { 小程序: appId, ...factsOf(path), ...extraData }, outcomes, isHalfScreen })
}

export async function openChat({ url, corpId }: ServiceChat) {
  show({ title: '在线客服', facts: { 企业: corpId, 会话: url }, outcomes: [] })
}

/** The caller goes on as soon as the program is there, and hears of the return on its own. */
function show(program: object) {
  void openView<Outcome>(OtherProgram, program, 'app').then(async (outcome) => {
    // Handlers run even when the view closes without an outcome; extraData is undefined then.
    for (const handler of handlers) handler({ extraData: outcome?.extraData })
  })
}

function factsOf(path: string) {
  // Only the first "?" parts page from query: "/a?x=1?y=2" gives the page "/a" and x as "1?y=2".
  const [page, ...query] = path.split('?')
  return { 页面: page, ...Object.fromEntries(new URLSearchParams(query.join('?'))) }
}

/** What the partners' programs can be left with. */
async function outcomesOf(path: string): Promise<Outcome[]> {
  const reference = /[?&]reference=([^&]+)/.exec(path)?.[1]
  if (reference) {
    const order = await findOrder(reference)
    // An amount of 45 reads "支付 ¥45.00"; an order that was not found leaves the amount out.
    return [{ name: `支付 ¥${order?.amount.toFixed(2) ?? ''}`, finish: () => reportPayment(reference, true) }]
  }
  if (path.startsWith('/pages/htydb/index')) {
    return [
      { name: '投保成功', extraData: { code: 1 }, finish: () => report('insurance', factsOf(path)) },
      { name: '支付失败', extraData: { code: 2 } },
    ]
  }
  if (path === '/pages/common/queryPolicy') return [{ name: '退保', finish: () => report('surrender') }]
  return []
}
