/** The match pages and their posters have a look of their own: a green board with yellow marks. */
export const GREEN = '#21903b'
export const PANEL = '#296838'
export const DEEP = '#0f5520'
export const YELLOW = '#ffc62b'

/** For an element that holds a board. */
export const boardStyle = {
  '--board': GREEN,
  '--panel': PANEL,
  '--deep': DEEP,
  '--yellow': YELLOW,
}
