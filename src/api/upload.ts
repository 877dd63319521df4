import { md5 } from '@noble/hashes/legacy.js'
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js'
import { getToken } from '@/common/auth'
import config from '@/common/config'
import type { Code, FILE_KIND } from '@/common/enums'
import { log } from '@/common/log'
import type { ApiResponse } from '@/common/request'
import { showToast } from '@/common/util'
import { sendFile } from '@/platform/upload'

interface LocalFile {
  /** The local address of the file. */
  filePath: string
  type: Code<typeof FILE_KIND>
}

interface UploadReply extends ApiResponse {
  result?: { fileUrl?: string } | null
}

/** Stores a local file on the server and gives its URL, null when that was refused. Rejects without a reply. */
export async function storeFile({ filePath, type }: LocalFile): Promise<string | null> {
  const formData = { ...config.upload, type }
  const reply = await sendFile({
    url: `${config.baseUrl}/vorti/file/upload`,
    filePath,
    name: 'filePath',
    header: { contentType: 'multipart/form-data', 'X-Access-Token': getToken() },
    formData: { ...formData, bizSign: getUploadbizSign(formData) },
    timeout: config.networkTimeout,
  })
  return readReply(reply)
}

/** The same, but null for every failure. */
export async function uploadFile(file: LocalFile): Promise<string | null> {
  try {
    return await storeFile(file)
  } catch (error) {
    log.warn('err', error)
    return null
  }
}

/** The URL of a stored file; a refusal is shown to the user. */
export function readReply(body: string) {
  const { code, message, result } = JSON.parse(body) as UploadReply
  if (Number(code) === 200) return result?.fileUrl ?? null
  if (Number(code) === 500) {
    log.warn('上传图片失败1======================》', { code, message })
    if (message) void showToast(message)
  }
  return null
}

/** One after another; a failed file leaves null in its place. */
export async function batchUploadFile(filePaths: string[], type: Code<typeof FILE_KIND>) {
  const urls: (string | null)[] = []
  for (const filePath of filePaths) urls.push(await uploadFile({ filePath, type }))
  return urls
}

export function getUploadbizSign({ type, bizSecret }: { type: number; bizSecret: string }) {
  return bytesToHex(md5(utf8ToBytes(encodeURIComponent(`${type}@${bizSecret}`))))
}
