import { type ShareCard, getCurrentPages } from '@/host'
import { shareToChat } from '@/platform/share'
import config from './config'
import { showToast } from './util'

/** Sends a card into a WeChat chat. Without title or path it is the page on top. Rejects without WeChat. */
export async function shareCard({ title, path, imageUrl }: ShareCard = {}) {
  const page = getCurrentPages().at(-1)!
  await shareToChat({
    title: title ?? page.window.navigationBarTitleText ?? '朗跃',
    imageUrl,
    miniProgram: { ...config.ownMiniProgram, path: path ?? page.url },
  })
}

/** What the phone's own share button does: the page on top says what is shared (`onShareAppMessage`). */
export async function sharePage(buttonId?: string) {
  const answers = await Promise.all(getCurrentPages().at(-1)!.raise('share', { buttonId }))
  await shareCard(answers.find(Boolean) as ShareCard | undefined)
}

/** The same by a button of the page: the user is told when nothing opens. */
export const sharePageOrTell = (buttonId?: string) => sharePage(buttonId).catch(() => void showToast('分享失败'))
