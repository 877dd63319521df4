export {}

declare module '@/common/pages' {
  interface Pages {
    '/pages/ticket/recommend_ticket_list': Plain
  }
}
