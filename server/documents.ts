/*
 * Serves the user agreement and the privacy policy as web pages made from plain text files. Each
 * name in the table becomes a route whose handler reads the file and has `page` wrap it in HTML.
 */
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { Hono } from 'hono'

const DOCUMENTS = {
  'user_protocol.html': { title: '用户服务协议', file: '../src/pages/loginPages/agree/agreement.txt' },
  'personal_protocol.html': { title: '隐私政策', file: 'data/privacyPolicy.txt' },
}

const STYLE = `
  body { margin: 0; padding: 8px 20px 40px; color: #555 }
  body { font: 15px/1.8 -apple-system, 'PingFang SC', 'Noto Sans CJK SC', sans-serif }
  h1, h2 { color: #111 } h1 { font-size: 22px } h2 { margin: 28px 0 8px; font-size: 17px } p { margin: 8px 0 }
`

/** The agreements that the asset host keeps beside its pictures. */
export function documents() {
  const app = new Hono()
  for (const [name, { title, file }] of Object.entries(DOCUMENTS)) {
    // The file is read at each request, so an edit shows without a restart. Its path starts from
    // this folder, not from the working directory.
    app.get(name, ({ html }) => html(page(title, readFileSync(join(import.meta.dirname, file), 'utf8'))))
  }
  return app
}

function page(title: string, text: string) {
  const lines = text.trim().split('\n')
  // A line that begins with Chinese numerals and "、", such as "十二、", becomes a heading; every
  // other line becomes a paragraph.
  const body = lines.map((line) => (/^[一二三四五六七八九十]+、/.test(line) ? `<h2>${line}</h2>` : `<p>${line}</p>`))
  return `<!doctype html><html lang="zh-CN"><meta charset="utf-8">`
    + `<meta name="viewport" content="width=device-width, initial-scale=1"><title>${title}</title>`
    + `<style>${STYLE}</style><h1>${title}</h1>${body.join('')}</html>`
}
