import { createAvatar } from '@dicebear/core'
import * as notionists from '@dicebear/notionists'
import { hash } from './svg'

const GROUNDS = ['ffd6e0', 'e2dcfc', 'ffe6c4', 'cfe6fd', 'd1f6ee']

export function face(name: string) {
  const backgroundColor = [GROUNDS[hash(name) % GROUNDS.length]]
  return createAvatar(notionists, { seed: name, size: 240, backgroundColor }).toString()
}
