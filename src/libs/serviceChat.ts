/*
 * Opens the configured customer service chat; a failure is logged and told in a toast instead of
 * reaching the caller.
 */
import config from '@/common/config'
import { log } from '@/common/log'
import { showToast } from '@/common/util'
import { openCustomerServiceChat } from '@/platform/miniProgram'

/** Our customer service, in a conversation. */
export async function openServiceChat() {
  try {
    // Without the await a rejection would slip past the catch.
    await openCustomerServiceChat(config.serviceChat)
  } catch (error) {
    log.warn('no conversation with customer service', error)
    void showToast('客服暂时无法打开，请稍后重试')
  }
}
