export {}

declare module '@/common/pages' {
  interface Pages {
    '/pages/healthyPages/healthy': Plain
  }
}
