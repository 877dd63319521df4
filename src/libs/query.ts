/** Decodes a text that came encoded in an address; one that is no valid encoding stays as it is. */
export function decodeText(text = '') {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}

/** The values that a scanned code carries in its `scene`: an id, or several values joined by ",". */
export function readScene(scene?: string) {
  return scene ? decodeText(scene).split(',') : []
}
