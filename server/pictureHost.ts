import { Hono } from 'hono'
import { renderSVG } from 'uqr'

/** The asset host: every path has a picture. The painter of posters needs it to allow use from elsewhere. */
export function pictures() {
  const app = new Hono()
  app.get('/qrcode/:name', ({ req }) => picture('image/svg+xml', renderSVG(req.param('name').replace(/\.svg$/, ''))))
  app.get('/*', () => picture('image/svg+xml', PLAIN))
  return app
}

const PLAIN = '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 80 80"><path fill="#d1f6ee" d="M0 0h80v80H0z"/></svg>'

function picture(type: string, body: string | Uint8Array<ArrayBuffer>) {
  const headers = {
    'Content-Type': type,
    'Access-Control-Allow-Origin': '*',
    'Cache-Control': 'public, max-age=86400',
  }
  return new Response(body, { headers })
}
