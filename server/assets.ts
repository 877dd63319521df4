// Replies name pictures by their full address, which depends on where the request came from.

const PLACEHOLDER = 'http://assets.invalid/'

/** The address of a picture of the asset host. */
export const asset = (path: string) => PLACEHOLDER + path

export function withAssetHost(json: string, requestUrl: string) {
  return json.replaceAll(PLACEHOLDER, new URL('/assets-host/', requestUrl).href)
}

/** The address of a QR code's picture. */
export const qrCode = (text: string) => asset(`qrcode/${encodeURIComponent(text)}.svg`)

/** The address of the round code that opens a page of the mini program. */
export const pageCode = (address: string) => asset(`pagecode/${encodeURIComponent(address)}.svg`)
