import { log } from '@/common/log'
import { showToast } from '@/common/util'
import { getCurrentPages, raiseLoading } from '@/host'
import { premissionCheck } from '@/libs/permission'
import { downloadFile, openDocument } from '@/platform/files'
import { saveImageToAlbum } from '@/platform/media'
import { GRANTED } from '@/platform/permission'

/** Runs a step under a mask; undefined when it failed. */
async function attempt<Result>(title: string, step: () => Promise<Result>) {
  const endLoading = raiseLoading(title)
  try {
    return await step()
  } catch (error) {
    log.warn(`${title}: `, error)
  } finally {
    endLoading()
  }
}

/** Keeps a picture, of the server or a local one, in the phone's album. The user hears what came of it. */
export async function savePicture(url: string | undefined) {
  if (!url) return void showToast('图片不存在')
  if ((await premissionCheck('CAMERA_EXTERNAL_STORAGE')) !== GRANTED) return false
  const isSaved = await attempt('保存中', () => saveImageToAlbum(url).then(() => true))
  void showToast(isSaved ? '已保存到相册' : '图片保存失败，请重试', 2000)
  return isSaved ?? false
}

/** Shows a file of the server and lets go of it when its view closes. Opens nothing over another page. */
export async function openFile(url: string) {
  const page = getCurrentPages().at(-1)
  const path = await attempt('加载中', () => downloadFile(url))
  if (!path) return void showToast('文件下载失败，请重试')
  try {
    if (page?.isTop) await openDocument(path)
  } catch (error) {
    log.warn('file not opened: ', error)
    void showToast('文件无法打开')
  } finally {
    URL.revokeObjectURL(path.split('#')[0]!)
  }
}
