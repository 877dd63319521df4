import { Hono } from 'hono'
import type { World } from './data'
import { buyManagerInsurance, surrenderInsurance } from './data/managerInsurances'

/** What the stand-in phone tells and asks beside the app: payments, and the messages that it received. */
export function simulated(world: World) {
  const app = new Hono()

  app.get('/payment', ({ req, json }) => {
    const order = world.orders.find(req.query('reference') ?? '')
    return order ? json({ title: order.title, amount: order.amount, state: order.state }) : json(null, 404)
  })

  app.post('/payment', async ({ req, json }) => {
    const { reference, paid } = await req.json<{ reference: string; paid: boolean }>()
    world.orders.settle(reference, paid)
    return json({ status: world.orders.status(reference) })
  })

  // What the partner who insures organisers sells, and takes back.
  app.post('/insurance', async ({ req, json }) => {
    buyManagerInsurance(world, await req.json())
    return json({})
  })

  app.post('/surrender', ({ json }) => {
    surrenderInsurance(world)
    return json({})
  })

  app.get('/messages', ({ json }) => json(world.messages.list))

  return app
}
