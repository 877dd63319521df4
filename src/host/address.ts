import type { PageQuery } from './types'

export interface Address {
  path: string
  query: PageQuery
}

/** Splits an address and makes its path absolute; "./x", "x" and "../area/x" lie relative to `currentRoute`'s folder. */
export function parseAddress(address: string, currentRoute = ''): Address {
  const end = address.indexOf('?')
  const target = end < 0 ? address : address.slice(0, end)
  return {
    path: target.startsWith('/') ? target : resolvePath(target, currentRoute),
    query: end < 0 ? {} : parseQuery(address.slice(end + 1)),
  }
}

function resolvePath(target: string, currentRoute: string) {
  const folders = currentRoute.split('/').filter(Boolean).slice(0, -1)
  for (const step of target.split('/')) {
    if (step === '..') folders.pop()
    else if (step !== '.' && step !== '') folders.push(step)
  }
  return `/${folders.join('/')}`
}

function parseQuery(text: string): PageQuery {
  const query: PageQuery = {}
  for (const pair of text.split('&')) {
    if (!pair) continue
    const end = pair.indexOf('=')
    const key = end < 0 ? pair : pair.slice(0, end)
    query[key] = end < 0 ? '' : pair.slice(end + 1)
  }
  return query
}

export function formatAddress({ path, query }: Address) {
  const pairs = Object.entries(query).map(([key, value]) => `${key}=${value}`)
  return pairs.length ? `${path}?${pairs.join('&')}` : path
}

// What a browser escapes by itself in the part behind "#": spaces, quotes, angle brackets, backticks, all beyond ASCII.
const BROWSER_ESCAPES = /(?:%[89a-f][0-9a-f])+|%(?:20|22|3c|3e|60)/gi

/** The address as it was typed or linked, without the escapes that the browser wrote into its bar. */
export function addressFromHash(hash: string) {
  return hash.replace(/^#/, '').replace(BROWSER_ESCAPES, (escaped) => {
    try {
      return decodeURIComponent(escaped)
    } catch {
      return escaped
    }
  })
}
