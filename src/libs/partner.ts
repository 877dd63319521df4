import { log } from '@/common/log'
import { showToast } from '@/common/util'
import { type MiniProgram, openMiniProgram } from '@/platform/miniProgram'

/** Opens the program of a partner, or tells the user that it did not open. Answers whether it did. */
export async function openPartner(program: MiniProgram) {
  try {
    await openMiniProgram(program)
    return true
  } catch (error) {
    log.warn('program not opened', error)
    void showToast('小程序打开失败，请稍后重试')
    return false
  }
}
