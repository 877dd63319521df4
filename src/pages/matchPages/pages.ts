export {}

declare module '@/common/pages' {
  interface Pages {
    '/pages/matchPages/choose-format': Plain
  }
}
