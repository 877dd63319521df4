export type { PictureView, PosterBoard, PosterView } from './board'
export { usePainter } from './painter'
export { useSharePicture } from './share'
export { type Box, fill, picture, text } from './views'
