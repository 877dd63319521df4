import { createRequire } from 'node:module'
import type { IconifyJSON } from '@iconify-json/ph'

// Read by require: Node 20 warns of every imported JSON file.
const require = createRequire(import.meta.url)
const sets = new Map<string, IconifyJSON>()

function setOf(name: 'ph' | 'fluent-emoji-flat') {
  const known = sets.get(name)
  if (known) return known
  const set = require(`@iconify-json/${name}/icons.json`) as IconifyJSON
  sets.set(name, set)
  return set
}

function place(body: string, view: number, x: number, y: number, size: number, color: string) {
  return `<g color="${color}" transform="translate(${x} ${y}) scale(${size / view})">${body}</g>`
}

function bodyOf(set: IconifyJSON, name: string) {
  const icon = set.icons[name]
  if (!icon) throw new Error(`no icon ${name} in ${set.prefix}`)
  return icon.body
}

/** A Phosphor icon with its upper left corner at x, y. */
export const iconAt = (name: string, color: string, x: number, y: number, size: number) =>
  place(bodyOf(setOf('ph'), name), 256, x, y, size, color)

/** A Fluent emoji with its upper left corner at x, y. */
export const emojiAt = (name: string, x: number, y: number, size: number) =>
  place(bodyOf(setOf('fluent-emoji-flat'), name), 32, x, y, size, 'none')
