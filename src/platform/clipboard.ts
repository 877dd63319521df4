import { toast } from '@/host'

/** Copies a text and says so. False when it is not on the clipboard: there is none, or the phone refused. */
export async function copyText(text: string | undefined, notice = '已复制'): Promise<boolean> {
  if (!text) return false
  const isCopied = await write(text)
  if (isCopied) void toast(notice)
  return isCopied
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
