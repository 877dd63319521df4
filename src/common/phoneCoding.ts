// The protected form in which phone numbers travel. Imported by the stand-in server too: keep it free of settings.

const MARKER = 'EncodedPhoneNumbers'
const PHONE_CHARACTERS = /^[\d+\- ]*$/

export function encodePhone(phone: string, key: string) {
  const codes = mix(
    [...phone].map((character) => character.charCodeAt(0)),
    key,
  )
  return MARKER + codes.map((code) => code.toString(16).padStart(2, '0')).join('')
}

/** Throws when the text is not a number protected with this key. */
export function decodePhone(text: string, key: string) {
  if (!text.includes(MARKER)) throw new Error('not a protected phone number')
  const codes = text.replace(MARKER, '').match(/../g) ?? []
  const phone = String.fromCharCode(
    ...mix(
      codes.map((code) => parseInt(code, 16)),
      key,
    ),
  )
  if (!PHONE_CHARACTERS.test(phone)) throw new Error('phone number protected with another key')
  return phone
}

/** Mixing twice gives back what went in. */
function mix(codes: number[], key: string) {
  return codes.map((code, index) => code ^ key.charCodeAt(index % key.length))
}
