const loading = new Map<string, Promise<void>>()

/** Makes a font of the web usable by its name. Rejects when it cannot be loaded. */
export function loadFont(family: string, url: string): Promise<void> {
  const known = loading.get(family)
  if (known) return known
  const loaded = new FontFace(family, `url("${encodeURI(url)}")`).load().then((font) => void document.fonts.add(font))
  loading.set(family, loaded)
  loaded.catch(() => loading.delete(family))
  return loaded
}
