/** Where a page of the web lies; undefined for anything but http and https. */
export function webAddress(text: string) {
  try {
    // People type addresses without their beginning; only those with "/" in its place are ours.
    const url = new URL(/^(\/|[a-z][a-z\d+.-]*:(?!\d))/i.test(text) ? text : `https://${text}`, location.href)
    return text && /^https?:$/.test(url.protocol) ? url : undefined
  } catch {
    return undefined
  }
}
