import { fetchView, getCurrentPages, notePopup, raiseLoading, whenSeen } from '@/host'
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
 * page or popup that asked before they are there.
 */
export async function chooseImage({ count = 9, ...choice }: ImageChoice = {}): Promise<string[]> {
  const pictures = await choose({ kind: 'image', count, ...choice }, (files) => Promise.all(files.map(compress)))
  return (pictures ?? []).map((picture) => URL.createObjectURL(picture))
}

interface VideoChoice {
  sources?: MediaSource[]
  /** The camera that looks at the user. */
  isFront?: boolean
  /** Seconds: the user reads it before he films. */
  longest?: number
}

/** Lets the user take or record one video. Nothing when he leaves, as above. */
export const chooseVideo = (choice: VideoChoice = {}) =>
  choose({ kind: 'video', count: 1, ...choice }, ([file]) => readVideo(file!))

interface FileChoice {
  kind: 'image' | 'video'
  count: number
  sources?: MediaSource[]
  isFront?: boolean
  longest?: number
}

async function choose<Result>(
  { sources = ['album', 'camera'], ...choice }: FileChoice,
  read: (files: File[]) => Promise<Result>,
) {
  const page = getCurrentPages().at(-1)!
  const hasPopup = notePopup()
  const files = await fetchView<File[]>(() => import('./views/media-chooser.vue'), { ...choice, sources })
  if (!files?.length) return undefined
  // A form that he sent meanwhile would miss what he has chosen.
  const endLoading = raiseLoading()
  const result = await read(files).finally(endLoading)
  return (await whenSeen(page)) && hasPopup() ? result : undefined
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
  const load = () => import('./views/image-cropper.vue')
  const picture = await fetchView<Blob | null>(load, { path, ratio }, { isOptional: true })
  if (picture === null) throw new Error('picture not cropped')
  return picture && URL.createObjectURL(picture)
}

/** Shows pictures full screen, first the one at `current`. Ends when the user leaves them. */
export async function previewImage(urls: string[], current = 0) {
  if (!urls.length) return
  await fetchView(() => import('./views/image-preview.vue'), { urls, current })
}

/** Rejects when the picture cannot be read or kept. */
export const saveImageToAlbum = (path: string) => saveFile(path, 'album')
