/*
 * Receives the video for a heart check and stores what is measured from it on that check. Before
 * the video is read, a request is refused without a signed-in user, without a check of his with
 * that id, or when the check already has its measures.
 */
import { Hono } from 'hono'
import { userWith } from './access'
import type { World } from './data'
import { measure } from './data/heartChecks'

/** Takes the videos of heart checks, which come as forms. */
export function faceVideos(world: World) {
  const app = new Hono()

  app.post('/vorti/facePhys/startCheck', async ({ req, json }) => {
    const user = userWith(world.sessions.userId(req.header('X-Access-Token') ?? ''), world)
    if (!user) return json({ code: 403, message: '请先登录' })
    const form = await req.formData()
    const check = world.heartChecks.find(({ id, userId }) => id === Number(form.get('id')) && userId === user.userId)
    if (!check) return json({ code: 500, message: '检测不存在' })
    if (check.measures) return json({ code: 500, message: '该检测已完成' })
    const video = form.get('video')
    // A form without a video file leaves `measures` undefined. The answer is then an error, and
    // the same check can be tried again.
    check.measures = video instanceof File ? measure(new Uint8Array(await video.arrayBuffer())) : undefined
    return json(check.measures ? { code: 200, message: '' } : { code: 500, message: 'error' })
  })

  return app
}
