/**
 * What each page is opened with, and what it answers. Every area tells it of its own pages, in its pages.ts:
 * - `keys` stand in the address: ids and choices, never names, phone numbers, codes or identity data
 * - `carried` goes up in memory; after a reload the page gives way to the one below
 * - `answer` is what the page leaves for its opener
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type -- The areas fill it in.
export interface Pages {}

export type Route = keyof Pages

/** A page that is opened by its route alone and answers nothing. */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type -- Needs nothing.
export type Plain = {}

/** What may be missing may also be null, as records from the server have it. */
type OrNull<Keys> = { [Name in keyof Keys]: undefined extends Keys[Name] ? Keys[Name] | null : Keys[Name] }

export type KeysOf<To extends Route> = Pages[To] extends { keys: infer Keys extends object }
  ? OrNull<Keys>
  : Record<string, never>
export type CarriedOf<To extends Route> = Pages[To] extends { carried?: infer Carried } ? Carried : undefined
export type AnswerOf<To extends Route> = Pages[To] extends { answer: infer Answer } ? Answer : undefined

/** What follows the route where a page is opened. */
export type Opening<To extends Route> = Pages[To] extends { carried: infer Carried }
  ? [keys: KeysOf<To>, carried: Carried]
  : 'carried' extends keyof Pages[To]
    ? [keys?: KeysOf<To>, carried?: CarriedOf<To>]
    : Plain extends KeysOf<To>
      ? [keys?: KeysOf<To>]
      : [keys: KeysOf<To>]

/** The pages that can be opened by their routes alone. */
export type PlainRoute = { [To in Route]: [] extends Opening<To> ? To : never }[Route]

type TextOf<Value> = Value extends string ? Value : Value extends number | boolean ? `${Value}` : never

/** The keys as a page reads them. All may be missing: links and codes open pages, too. */
export type QueryOf<To extends Route> = { [Name in keyof KeysOf<To>]?: TextOf<KeysOf<To>[Name]> }

/** Leaves out what is missing or empty; 0 is a value. */
export function addressOf(route: string, keys: object = {}) {
  const pairs = Object.entries(keys)
    .filter(([, value]) => value !== undefined && value !== null && value !== '')
    .map(([name, value]) => `${name}=${encodeURIComponent(String(value))}`)
  return pairs.length ? route + (route.includes('?') ? '&' : '?') + pairs.join('&') : route
}

/** The keys of an address, decoded. A scanned code has its values in `scene`, joined by "," or "_": `sceneNames` names them. */
export function readKeys(query: Record<string, string>, sceneNames: readonly string[] = []) {
  const { scene, ...keys } = query
  const values = scene === undefined ? [] : decodeText(scene).split(/[,_]/)
  const coded = sceneNames.flatMap((name, index) => (values[index] ? [[name, values[index]]] : []))
  const named = Object.entries(keys).map(([name, value]) => [name, decodeText(value)])
  return Object.fromEntries([...coded, ...named]) as Record<string, string>
}

/** A text that is no valid encoding stays as it is. */
export function decodeText(text = '') {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}
