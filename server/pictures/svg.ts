export type Size = [width: number, height: number]

/** A whole picture: size, view box and no outside references, so that an <img> and a canvas take it alike. */
export function svg([width, height]: Size, content: string, fit: 'meet' | 'slice' | 'stretch' = 'meet') {
  const ratio = fit === 'stretch' ? 'none' : `xMidYMid ${fit}`
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" ` +
    `viewBox="0 0 ${width} ${height}" preserveAspectRatio="${ratio}">${content}</svg>`
  )
}

/** What a picture shows, to be put into another one. */
export const inside = (picture: string) => picture.replace(/^<svg[^>]*>|<\/svg>$/g, '')

/** A number that stays the same for the same text. */
export function hash(text: string) {
  let value = 7
  for (const letter of text) value = (value * 31 + letter.charCodeAt(0)) >>> 0
  value = Math.imul(value ^ (value >>> 15), 0x85ebca6b)
  return (value ^ (value >>> 13)) >>> 0
}

/** Turns numbers of a seed into places: the same list for the same seed, each from 0 to 1. */
export function scatter(seed: number, count: number) {
  let value = seed || 1
  return Array.from({ length: count }, () => (value = (value * 48271) % 2147483647) / 2147483647)
}

/** A gradient to be named by url(#id); `turn` 0 runs down, 1 runs from the upper left to the lower right. */
export function gradient(id: string, colors: string[], turn = 1) {
  const stops = colors.map((color, index) => `<stop offset="${index / (colors.length - 1)}" stop-color="${color}"/>`)
  return `<linearGradient id="${id}" x2="${turn}" y2="1">${stops.join('')}</linearGradient>`
}

export const rect = (x: number, y: number, width: number, height: number, fill: string, radius = 0, more = '') =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" fill="${fill}" ${more}/>`

export const disc = (x: number, y: number, radius: number, fill: string, more = '') =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill}" ${more}/>`

export const shape = (path: string, fill: string, more = '') => `<path d="${path}" fill="${fill}" ${more}/>`

/** A line without a filling. */
export const stroke = (path: string, color: string, width: number, more = '') =>
  `<path d="${path}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" ` +
  `stroke-linejoin="round" ${more}/>`

/** What lies within a circle. */
export const inCircle = (x: number, y: number, radius: number, content: string) =>
  `<clipPath id="round"><circle cx="${x}" cy="${y}" r="${radius}"/></clipPath>` +
  `<g clip-path="url(#round)">${content}</g>`

export const group = (transform: string, content: string) => `<g transform="${transform}">${content}</g>`

const FONT = "system-ui,-apple-system,'PingFang SC','Noto Sans CJK SC',sans-serif"

interface Letters {
  color?: string
  weight?: number
  align?: 'start' | 'middle' | 'end'
  more?: string
}

/** A line of text; y is its middle. */
export function text(words: string, x: number, y: number, size: number, letters: Letters = {}) {
  const { color = '#111111', weight = 600, align = 'middle', more = '' } = letters
  return (
    `<text x="${x}" y="${y + size * 0.36}" font-size="${size}" font-weight="${weight}" fill="${color}" ` +
    `text-anchor="${align}" font-family="${FONT}" ${more}>${words}</text>`
  )
}

export const round = (value: number) => Math.round(value * 10) / 10
