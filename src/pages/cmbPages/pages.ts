export {}

declare module '@/common/pages' {
  interface Pages {
    '/pages/cmbPages/find_activity': Plain
  }
}
