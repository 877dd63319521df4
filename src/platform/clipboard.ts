import { toast } from '@/host'

type Text = string | null | undefined

/**
 * Copies a text and says so. False when it is not on the clipboard: there is none, or the phone refused. A text that
 * must be asked for comes as a promise: iPhones open the clipboard only inside the tap.
 */
export async function copyText(text: Text | Promise<Text>, notice = '已复制'): Promise<boolean> {
  const isCopied = text instanceof Promise ? await writeLate(text) : text ? await write(text) : undefined
  if (isCopied !== undefined) void toast(isCopied ? notice : '复制失败，请重试')
  return Boolean(isCopied)
}

/** Undefined when no text came: whoever asked for it has told the user why. */
async function writeLate(text: Promise<Text>) {
  const writing = writePromise(text)
  const value = await text
  return value ? (await writing) || write(value) : undefined
}

async function writePromise(text: Promise<Text>) {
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
