import type { Id } from '@/common/request'

declare module '@/common/pages' {
  interface Pages {
    '/pages/competitionPages/competition_details': { keys: { activityId?: Id } }
  }
}
