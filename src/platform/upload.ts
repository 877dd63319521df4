interface Upload {
  url: string
  /** A local file: the address that the chooser, the camera or the painter gave. */
  filePath: string
  /** The form field of the file. */
  name: string
  header?: Record<string, string>
  formData?: Record<string, string | number>
  /** Milliseconds. */
  timeout: number
}

/** Where the name of a type is no ending that others know. */
const ENDINGS: Partial<Record<string, string>> = { quicktime: 'mov', matroska: 'mkv', msvideo: 'avi' }

function fileName(type: string) {
  const kind = /\w+$/.exec(type)?.[0] ?? 'bin'
  return `file.${ENDINGS[kind] ?? kind}`
}

/** Sends a local file as a multipart form and gives the body of the reply. Rejects when there is none. */
export async function sendFile({ url, filePath, name, header, formData = {}, timeout }: Upload): Promise<string> {
  const form = new FormData()
  for (const [key, value] of Object.entries(formData)) form.append(key, String(value))
  const file = await (await fetch(filePath)).blob()
  form.append(name, file, fileName(file.type))
  const response = await fetch(url, {
    method: 'POST',
    headers: header,
    body: form,
    signal: AbortSignal.timeout(timeout),
  })
  return response.text()
}
