import { pageCode } from '../assets'
import type { Operations } from '../call'

/** Codes that open a page of the mini program. */
export function registerQrcode({ signedIn }: Operations) {
  signedIn('POST /vorti/common/getQRCode', ({ query }): string =>
    pageCode(`${query.text('path')}?scene=${query.texts('parameter').join()}`),
  )
}
