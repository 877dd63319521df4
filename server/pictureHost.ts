import { Hono } from 'hono'
import { drawPicture } from './pictures'

/** The asset host: every path has a picture, but for the files in "missing/". The painter of posters needs it to allow use from elsewhere. */
export function pictures() {
  const app = new Hono()
  app.get('/missing/*', ({ notFound }) => notFound())
  app.get('/*', ({ req }) => {
    const { type, body } = drawPicture(req.path.replace('/assets-host/', ''))
    return new Response(body as BodyInit, {
      headers: {
        'Content-Type': type,
        'Access-Control-Allow-Origin': '*',
        'Cache-Control': 'public, max-age=86400',
      },
    })
  })
  return app
}
