/** A whole picture: size, view box and no outside references, so that an <img> and a canvas take it alike. */
export function svg(width: number, height: number, content: string, fit = 'xMidYMid meet') {
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}" `
    + `preserveAspectRatio="${fit}">${content}</svg>`
}

/** A number that stays the same for the same text. */
export function hash(text: string) {
  let value = 7
  for (const letter of text) value = (value * 31 + letter.charCodeAt(0)) >>> 0
  return value
}
