import { Hono } from 'hono'
import { renderSVG } from 'uqr'

interface Picture {
  type: string
  body: string | Uint8Array
}

type Draw = (path: string) => Picture

const PLAIN: Picture = {
  type: 'image/svg+xml',
  body: '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 80 80"><path fill="#d1f6ee" d="M0 0h80v80H0z"/></svg>',
}
const PICTURES: string = './pictures/index'

/** The asset host: every path has a picture. The painter of posters needs it to allow use from elsewhere. */
export function pictures() {
  const app = new Hono()
  // Drawn by a part of its own; without it every picture is plain.
  const drawing = import(/* @vite-ignore */ PICTURES).then(
    ({ drawPicture }: { drawPicture: Draw }) => drawPicture,
    (): Draw => () => PLAIN,
  )
  app.get('/qrcode/:name', ({ req }) => answer({ type: 'image/svg+xml', body: codeOf(req.param('name')) }))
  app.get('/*', async ({ req }) => {
    const draw = await drawing
    return answer(draw(req.path.replace('/assets-host/', '')))
  })
  return app
}

const codeOf = (name: string) => renderSVG(name.replace(/\.svg$/, ''))

function answer({ type, body }: Picture) {
  return new Response(body as BodyInit, {
    headers: {
      'Content-Type': type,
      'Access-Control-Allow-Origin': '*',
      'Cache-Control': 'public, max-age=86400',
    },
  })
}
