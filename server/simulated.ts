import { Hono } from 'hono'
import type { World } from './data'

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

  app.get('/messages', ({ json }) => json(world.messages.list))

  return app
}
