import { createHmac, randomBytes } from 'node:crypto'

// Replies name pictures by their full address, which depends on where the request came from.

const PLACEHOLDER = 'http://assets.invalid/'

/** The address of a picture of the asset host. */
export const asset = (path: string) => PLACEHOLDER + path

const SECRET = randomBytes(32)

/** Only who was told the address of a file has it. */
export const keyOf = (path: string) => createHmac('sha256', SECRET).update(path).digest('hex').slice(0, 32)

/** The address of a file that is not for everybody. */
export const privateAsset = (path: string) => asset(`private/${keyOf(path)}/${path}`)

export function withAssetHost(json: string, requestUrl: string) {
  return json.replaceAll(PLACEHOLDER, new URL('/assets-host/', requestUrl).href)
}

/** The address of a QR code's picture. */
export const qrCode = (text: string) => asset(`qrcode/${encodeURIComponent(text)}.svg`)

/** The address of the round code that opens a page of the mini program. */
export const pageCode = (address: string) => asset(`pagecode/${encodeURIComponent(address)}.svg`)
