import { toast } from '@/host'

type Text = string | null | undefined
/** As the server answers it: an empty record where it has none, null when the request failed. */
type LateText = Text | object

/**
 * Copies a text and says so, also when it is not on the clipboard: there is none, or the phone refused. A text that must
 * be asked for comes as a promise: iPhones open the clipboard only inside the tap.
 */
export async function copyText(text: Text | Promise<LateText>, notice = '已复制'): Promise<boolean> {
  const isCopied = text instanceof Promise ? await writeLate(text) : Boolean(text) && (await write(text!))
  if (isCopied !== undefined) void toast(isCopied ? notice : '复制失败，请重试')
  return Boolean(isCopied)
}

/** So that what was copied before is not pasted in the place of a text that there is not. */
export const clearClipboard = () => write('')

/** Undefined when the request for the text failed: the user has been told. */
async function writeLate(reply: Promise<LateText>) {
  const text = reply.then((value) => (typeof value === 'string' ? value : ''))
  const writing = writePromise(text)
  if ((await reply) === null) return undefined
  const value = await text
  return Boolean(value) && ((await writing) || write(value))
}

async function writePromise(text: Promise<string>) {
  // Without a text the clipboard keeps what it has.
  const blob = text.then((value) => (value ? new Blob([value], { type: 'text/plain' }) : Promise.reject(new Error())))
  blob.catch(() => {})
  try {
    await navigator.clipboard.write([new ClipboardItem({ 'text/plain': blob })])
    return true
  } catch {
    // Older web views take no promises.
    return false
  }
}

async function write(text: string) {
  try {
    await navigator.clipboard.writeText(text)
    return true
  } catch {
    // Only pages with a secure address have the clipboard itself.
    return copySelection(text)
  }
}

function copySelection(text: string) {
  const field = document.createElement('textarea')
  field.value = text
  field.readOnly = true
  field.style.cssText = 'position: fixed; opacity: 0'
  document.body.append(field)
  field.select()
  const isCopied = document.execCommand('copy')
  field.remove()
  return isCopied
}
