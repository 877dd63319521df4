/*
 * Gets one album picture from the user and uploads it while the page waits. Without the permission
 * nothing is chosen, and a refusal, no picture and a failed upload all come back as null.
 */
import { storeAvatar } from '@/api/upload'
import { log } from '@/common/log'
import { showToast } from '@/common/util'
import { premissionCheck } from '@/libs/permission'
import type { PageHandle } from '@/libs/page'
import { NO_REPLY } from '@/libs/request'
import { chooseImage } from '@/platform/media'
import { GRANTED } from '@/platform/permission'

const REFUSAL = '不允许此权限会影响您的使用，可自行前往设置'

/** Stores a picture of the user's album on the server and gives its URL; null without one. */
export async function uploadAvatar(page: Pick<PageHandle, 'wait'>) {
  if ((await premissionCheck('CAMERA_EXTERNAL_STORAGE', REFUSAL)) !== GRANTED) return null
  const [picture] = await chooseImage({ count: 1, sources: ['album'] })
  return picture ? page.wait(send(picture), '图片上传中') : null
}

async function send(filePath: string): Promise<string | null> {
  try {
    // The `await` keeps a rejection inside this `try`; returned bare, the promise would skip the
    // `catch` and reject for the caller.
    return await storeAvatar(filePath)
  } catch (error) {
    log.warn('avatar not uploaded: ', error)
    void showToast(`上传图片失败，${NO_REPLY}`)
    return null
  }
}
