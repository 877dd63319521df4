/** Puts a text on the clipboard. False when it is not there: for an empty text, for anything else, and on a refusal. */
export async function copyText(text: unknown): Promise<boolean> {
  if (typeof text !== 'string' || !text) return false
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
