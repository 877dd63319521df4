import { getCurrentPages, openView, raiseLoading } from '@/host'
import { saveFile } from './files'

export type MediaSource = 'album' | 'camera'

interface ImageChoice {
  /** The most pictures that the user can take. */
  count?: number
  sources?: MediaSource[]
  /** The camera that looks at the user. */
  isFront?: boolean
}

export interface ChosenVideo {
  path: string
  /** Seconds. */
  duration: number
  /** Bytes. */
  size: number
}

const LONGEST_SIDE = 2048
const QUALITY = 0.82
const COMPRESSIBLE = /^image\/(jpeg|png|webp)$/

/**
 * Lets the user take pictures and gives the local addresses of smaller copies; none when he leaves the chooser, or the
 * page before they are there.
 */
export async function chooseImage({ count = 9, ...choice }: ImageChoice = {}): Promise<string[]> {
  const files = await chooseFiles({ kind: 'image', count, ...choice })
  const page = getCurrentPages().at(-1)!
  const pictures = await masked(Promise.all(files.map(compress)))
  if (!getCurrentPages().includes(page)) return []
  return pictures.map((picture) => URL.createObjectURL(picture))
}

/** What the user has chosen is on its way: a form that he sent meanwhile would miss it. */
function masked<Result>(work: Promise<Result>) {
  const endLoading = raiseLoading()
  return work.finally(endLoading)
}

interface VideoChoice {
  sources?: MediaSource[]
  /** The camera that looks at the user. */
  isFront?: boolean
  /** Seconds: the user reads it before he films. */
  longest?: number
}

/** Lets the user take or record one video. */
export async function chooseVideo(choice: VideoChoice = {}) {
  const [file] = await chooseFiles({ kind: 'video', count: 1, ...choice })
  return file && masked(readVideo(file))
}

interface FileChoice {
  kind: 'image' | 'video'
  count: number
  sources?: MediaSource[]
  isFront?: boolean
  longest?: number
}

async function chooseFiles({ sources = ['album', 'camera'], ...choice }: FileChoice): Promise<File[]> {
  const { default: MediaChooser } = await import('./views/media-chooser.vue')
  return (await openView<File[]>(MediaChooser, { ...choice, sources })) ?? []
}

function readVideo(file: File) {
  return new Promise<ChosenVideo>((resolve, reject) => {
    const path = URL.createObjectURL(file)
    const video = document.createElement('video')
    video.preload = 'metadata'
    video.onloadedmetadata = () => resolve({ path, duration: video.duration, size: file.size })
    video.onerror = () => reject(new Error('not a video that this phone can play'))
    video.src = path
  })
}

async function compress(picture: Blob): Promise<Blob> {
  if (!COMPRESSIBLE.test(picture.type)) return picture
  try {
    const bitmap = await createImageBitmap(picture)
    const scale = Math.min(1, LONGEST_SIDE / Math.max(bitmap.width, bitmap.height))
    const canvas = new OffscreenCanvas(Math.round(bitmap.width * scale), Math.round(bitmap.height * scale))
    canvas.getContext('2d')!.drawImage(bitmap, 0, 0, canvas.width, canvas.height)
    const smaller = await canvas.convertToBlob({ type: picture.type, quality: QUALITY })
    return smaller.size < picture.size ? smaller : picture
  } catch (error) {
    console.warn('[media] picture not compressed', error)
    return picture
  }
}

/** Lets the user cut a picture to a ratio (width by height). Gives nothing when he leaves; rejects when it cannot. */
export async function cropImage(path: string, ratio: number): Promise<string | undefined> {
  const { default: ImageCropper } = await masked(import('./views/image-cropper.vue'))
  const picture = await openView<Blob | null>(ImageCropper, { path, ratio })
  if (picture === null) throw new Error('picture not cropped')
  return picture && URL.createObjectURL(picture)
}

/** Shows pictures full screen, first the one at `current`. Ends when the user leaves them. */
export async function previewImage(urls: string[], current = 0) {
  if (!urls.length) return
  const { default: ImagePreview } = await import('./views/image-preview.vue')
  await openView(ImagePreview, { urls, current })
}

/** Rejects when the picture cannot be read or kept. */
export const saveImageToAlbum = (path: string) => saveFile(path, 'album')
