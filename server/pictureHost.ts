import { Hono } from 'hono'

/** The asset host: every path has a picture. The painter of posters needs it to allow use from elsewhere. */
export function pictures() {
  const app = new Hono()
  app.get('/*', () => {
    const body = '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 80 80"><rect width="80" height="80" fill="#d1f6ee"/></svg>'
    return new Response(body, {
      headers: {
        'Content-Type': 'image/svg+xml',
        'Access-Control-Allow-Origin': '*',
        'Cache-Control': 'public, max-age=86400',
      },
    })
  })
  return app
}
