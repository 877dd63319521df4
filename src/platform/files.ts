import { registerPlugin } from '@capacitor/core'
import { forTap, openView } from '@/host'

interface FilesPlugin {
  /** Native code cannot read the addresses of a web view's files, so the content goes along. */
  save: (file: { name: string; dataUrl: string; place: 'album' | 'documents' }) => Promise<void>
}

const TIME_LIMIT = 60_000
const files = registerPlugin<FilesPlugin>('Files', { web: () => forTap(import('./standIn/files')) })

/** Fetches a file and gives its local address, which carries the file's name behind "#". */
export async function downloadFile(url: string): Promise<string> {
  const response = await fetch(url, { signal: AbortSignal.timeout(TIME_LIMIT) })
  if (!response.ok) throw new Error(`download failed: ${response.status}`)
  const name = new URL(response.url || url, location.href).pathname.split('/').at(-1)
  return `${URL.createObjectURL(await response.blob())}#${name}`
}

/** Shows a local file. The menu lets the user keep it. Rejects when it can neither be shown nor kept. */
export async function openDocument(path: string, { hasMenu = true } = {}) {
  const { default: DocumentView, isShowable } = await forTap(import('./views/document-view.vue'))
  const { type, size } = await (await fetch(path)).blob()
  if (!size || (!hasMenu && !isShowable(type))) throw new Error(`cannot open a document of type ${type}`)
  await openView(DocumentView, { path, name: nameOf(path), type, hasMenu })
}

/** Keeps a local file, or a picture of the web, on the phone. */
export async function saveFile(path: string, place: 'album' | 'documents' = 'documents') {
  const content = await read(path)
  // A server may answer with a page in the place of a missing picture.
  if (place === 'album' && !content.type.startsWith('image/')) throw new Error(`no picture but ${content.type}`)
  await files.save({ name: nameOf(path), dataUrl: await toDataUrl(content), place })
}

/** The name behind the last slash. It may come from a server, and must not lead the phone to another folder. */
function nameOf(path: string) {
  const address = /^(blob|data):/.test(path) ? path.slice(path.indexOf('#') + 1 || path.length) : path.split(/[?#]/)[0]!
  return decode(address).split(/[\\/]/).at(-1)!.replace(/^\.+/, '') || '朗跃'
}

function decode(text: string) {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}

async function read(path: string) {
  const response = await fetch(path, { signal: AbortSignal.timeout(TIME_LIMIT) })
  if (!response.ok) throw new Error(`no file: ${response.status}`)
  return response.blob()
}

export const readAsDataUrl = async (path: string) => toDataUrl(await read(path))

function toDataUrl(content: Blob) {
  return new Promise<string>((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve(reader.result as string)
    reader.onerror = () => reject(reader.error)
    reader.readAsDataURL(content)
  })
}
