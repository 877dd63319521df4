import { registerPlugin } from '@capacitor/core'
import { forTap } from '@/host'
import { readAsDataUrl } from './files'

/** A card in a chat, which opens a page of our mini program. */
export interface ChatCard {
  title: string
  imageUrl?: string
  miniProgram: {
    /** Its account id. */
    id: string
    path: string
    /** What opens where mini programs cannot. */
    webUrl: string
  }
}

interface SharePlugin {
  /** A chat that the user does not pick is no failure. */
  share: (card: ChatCard & { provider: 'weixin'; scene: 'WXSceneSession'; type: number }) => Promise<void>
  shareImage: (image: { dataUrl: string }) => Promise<void>
}

const MINI_PROGRAM_CARD = 5
const sharing = registerPlugin<SharePlugin>('Share', { web: () => forTap(import('./standIn/share')) })

/** Sends a card into a WeChat chat that the user picks, if he does. Rejects without WeChat. */
export async function shareToChat({ imageUrl, ...card }: ChatCard) {
  const picture = imageUrl?.startsWith('blob:') ? await readAsDataUrl(imageUrl) : imageUrl
  await sharing.share({
    provider: 'weixin',
    scene: 'WXSceneSession',
    type: MINI_PROGRAM_CARD,
    imageUrl: picture,
    ...card,
  })
}

/** Opens the phone's menu for a picture: send it or save it. Ends when the menu closes. */
export async function showShareImageMenu(path: string) {
  await sharing.shareImage({ dataUrl: await readAsDataUrl(path) })
}
