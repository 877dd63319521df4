import { decodeText } from '@/common/pages'

/**
 * How the page was reached: a scanned code alone decides, and marks a shared entry by a number, any other address by any
 * text.
 */
export function entryOf({ scene, id = '', is_share = '' }: Record<string, string | undefined>) {
  if (!scene) return { id: decodeText(id), isShared: Boolean(is_share) }
  const [coded = '', mark] = decodeText(scene).split(',')
  return { id: coded, isShared: Boolean(Number(mark)) }
}
