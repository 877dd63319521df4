import { premissionCheck } from '@/libs/permission'
import { chooseImage, cropImage } from '@/platform/media'
import { GRANTED } from '@/platform/permission'

/** Lets the user take a picture, cut to `ratio` (width by height) if there is one. Nothing when he leaves. */
export async function takePicture(ratio?: number) {
  if ((await premissionCheck('CAMERA_EXTERNAL_STORAGE')) !== GRANTED) return
  const [picture] = await chooseImage({ count: 1 })
  if (!picture || !ratio) return picture
  // A picture that cannot be cropped here may still be one that the server knows.
  return cropImage(picture, ratio).catch(() => picture)
}
