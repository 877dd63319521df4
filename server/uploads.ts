/*
 * Keeps uploaded files in memory and answers with an address for fetching them. Both POST routes
 * end in `keep`, the first only after checking a signature; the GET route reads the same map,
 * which lives as long as the app that one call of `uploads` returns.
 */
import { createHash } from 'node:crypto'
import { Hono } from 'hono'
import { settings } from './settings'

const CROSS_ORIGIN = { 'Access-Control-Allow-Origin': '*' }

/** Keeps the files that the app sends and serves them under "/upload/". */
export function uploads() {
  const files = new Map<string, File>()
  const app = new Hono()

  app.post('/vorti/file/upload', async ({ req, json }) => {
    const form = await req.formData()
    const isSigned = form.get('bizSign') === signature(String(form.get('type')))
    return json(isSigned ? keep(form, req.url) : failure('上传签名错误'))
  })

  app.post('/file/upload', async ({ req, json }) => json(keep(await req.formData(), req.url)))

  app.get('/upload/:name', ({ req, notFound }) => {
    const file = files.get(req.param('name'))
    return file ? new Response(file, { headers: CROSS_ORIGIN }) : notFound()
  })

  function keep(form: FormData, requestUrl: string) {
    const file = form.get('filePath')
    if (!(file instanceof File)) return failure('请选择文件')
    // `image/svg+xml` gives `svg`; a file without a type gets `bin`.
    const ending = file.type.split('/')[1]?.replace(/\W.*/, '') || 'bin'
    // Numbering by size stays unique only because no entry is ever removed.
    const name = `${files.size + 1}.${ending}`
    files.set(name, file)
    return { code: 200, success: true, message: '', result: { fileUrl: new URL(`/upload/${name}`, requestUrl).href } }
  }

  return app
}

function signature(type: string) {
  // The sender must encode before hashing too: the `@` goes in as `%40`.
  const text = encodeURIComponent(`${type}@${settings.VITE_UPLOAD_BIZ_SECRET}`)
  return createHash('md5').update(text).digest('hex')
}

function failure(message: string) {
  return { code: 500, success: false, message, result: null }
}
