import { md5 } from '@noble/hashes/legacy.js'
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js'
import { getToken } from '@/common/auth'
import config from '@/common/config'
import { type Code, FILE_KIND } from '@/common/enums'
import { log } from '@/common/log'
import { type ApiResponse, applyReplyRules } from '@/common/request'
import { sendFile } from '@/platform/upload'

interface LocalFile {
  /** The local address of the file. */
  filePath: string
  type: Code<typeof FILE_KIND>
}

type FormFields = Record<string, string | number>
type StoredFile = { fileUrl?: string } | null

/** Stores a local file on the server and gives its URL, null when that was refused. Rejects without a reply. */
export function storeFile({ filePath, type }: LocalFile): Promise<string | null> {
  const formData = { ...config.upload, type }
  return send('/vorti/file/upload', filePath, { ...formData, bizSign: getUploadbizSign(formData) })
}

/** The same for a picture of the user. */
export function storeAvatar(filePath: string): Promise<string | null> {
  return send('/file/upload', filePath, { type: FILE_KIND.avatar })
}

async function send(path: string, filePath: string, formData: FormFields) {
  const { applyRules } = await postFile(path, { name: 'filePath', filePath }, formData)
  return ((await applyRules()) as StoredFile)?.fileUrl ?? null
}

interface PostOptions {
  /** Milliseconds. */
  timeout?: number
  /** What the user is told where the server refuses without a message. */
  refusal?: string
}

/** Posts a form with a local file. `applyRules` reads the reply as those of all requests are read. */
export async function postFile(
  path: string,
  file: { name: string; filePath: string },
  formData: FormFields,
  { timeout = config.networkTimeout, refusal }: PostOptions = {},
) {
  const token = getToken()
  const body = await sendFile({
    url: config.baseUrl + path,
    ...file,
    header: { contentType: 'multipart/form-data', 'X-Access-Token': token },
    formData,
    timeout,
  })
  const answer = JSON.parse(body) as ApiResponse
  // Its codes may be texts, and alone tell a success.
  const code = Number(answer.code)
  const reply = { ...answer, code, success: code === 200, message: answer.message || refusal }
  return { reply, applyRules: () => applyReplyRules(path, reply, token) }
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

/** One after another; a failed file leaves null in its place. */
export async function batchUploadFile(filePaths: string[], type: Code<typeof FILE_KIND>) {
  const urls: (string | null)[] = []
  for (const filePath of filePaths) urls.push(await uploadFile({ filePath, type }))
  return urls
}

export function getUploadbizSign({ type, bizSecret }: { type: number; bizSecret: string }) {
  return bytesToHex(md5(utf8ToBytes(encodeURIComponent(`${type}@${bizSecret}`))))
}
