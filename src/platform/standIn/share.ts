/*
 * Opens sheets in place of sharing through WeChat. share confirms with a toast only when its sheet
 * resolves to something truthy; leaving the sheet otherwise is no error.
 */
import { openView, toast } from '@/host'
import type { ChatCard } from '../share'
import { simulatedPhone } from '../simulatedPhone'
import ChatSheet from '../views/chat-sheet.vue'
import ShareImageSheet from '../views/share-image-sheet.vue'

export async function share({ title, imageUrl, miniProgram }: ChatCard) {
  if (simulatedPhone().share === false) throw new Error('WeChat is not installed')
  const isSent = await openView(ChatSheet, { title, imageUrl, path: miniProgram.path })
  if (isSent) void toast('已发送')
}

export async function shareImage({ dataUrl }: { dataUrl: string }) {
  await openView(ShareImageSheet, { dataUrl })
}
