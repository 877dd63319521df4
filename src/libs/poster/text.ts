import { type TextView, lengthOf } from './board'

type Context = CanvasRenderingContext2D

/** Fills its line's height evenly, so that it tells where the middle of a font's characters is. */
const FULL_CHARACTER = '国'
/** Builders round the widths that they give. */
const TOLERANCE = 1

/** A text without a width of its own stands on one line and ends at the board's edge. */
export function paintText(context: Context, { text, css }: TextView, boardWidth: number) {
  const size = lengthOf(css.fontSize)
  const lineHeight = lengthOf(css.lineHeight) || size
  const width = lengthOf(css.width)
  const words = String(text ?? '')
  const setSize = (pixels: number) =>
    (context.font = `${parseInt(String(css.fontWeight)) || css.fontWeight || 400} ${pixels}px sans-serif`)
  setSize(size)
  if (css.isWhole)
    setSize(size * Math.min(1, (width || boardWidth - lengthOf(css.left)) / context.measureText(words).width))
  context.fillStyle = css.color ?? '#000'

  const lines = width
    ? fitLines(context, words, width, css.isWhole ? 1 : css.maxLines)
    : fitLines(context, words.replaceAll('\n', ' '), boardWidth - lengthOf(css.left), 1)
  const align = (width && css.textAlign) || 'left'
  context.textAlign = align
  const x = lengthOf(css.left) + { left: 0, center: width / 2, right: width }[align]
  const { actualBoundingBoxAscent, actualBoundingBoxDescent } = context.measureText(FULL_CHARACTER)
  const baseline = (lineHeight + actualBoundingBoxAscent - actualBoundingBoxDescent) / 2
  lines.forEach((line, index) => context.fillText(line, x, lengthOf(css.top) + index * lineHeight + baseline))
}

function fitLines(context: Context, text: string, width: number, maxLines = Infinity) {
  const isWide = (line: string) => context.measureText(line).width > width + TOLERANCE
  const lines = text.split('\n').flatMap((paragraph) => breakParagraph(paragraph, isWide))
  if (lines.length <= maxLines) return lines

  const last = charactersOf(lines[maxLines - 1]!)
  while (last.length && isWide(`${last.join('')}…`)) last.pop()
  return [...lines.slice(0, maxLines - 1), `${last.join('')}…`]
}

/** Breaks between any two characters: the height that builders reserve counts on full lines. */
function breakParagraph(paragraph: string, isWide: (line: string) => boolean) {
  const lines = ['']
  for (const character of charactersOf(paragraph)) {
    const line = lines.at(-1)!
    if (line && isWide(line + character)) lines.push(character)
    else lines[lines.length - 1] = line + character
  }
  return lines
}

/** As a reader counts them: an emoji of several code points is one. */
function charactersOf(text: string) {
  return Array.from(new Intl.Segmenter().segment(text), ({ segment }) => segment)
}

/** On how many lines a text will stand. */
export function countLines(text: string, { fontSize, fontWeight = 400, width }: LineLook) {
  const context = document.createElement('canvas').getContext('2d')!
  context.font = `${fontWeight} ${fontSize}px sans-serif`
  return fitLines(context, text, width).length
}

interface LineLook {
  fontSize: number
  fontWeight?: number
  width: number
}

/** How wide a line is at that size, with a gap for its unit. */
export function getTextWidth(text: string, fontSize: number, fontWeight = 'normal') {
  const context = document.createElement('canvas').getContext('2d')!
  context.font = `${fontWeight} ${fontSize}px sans-serif`
  return Math.round(context.measureText(text).width) + 10
}
