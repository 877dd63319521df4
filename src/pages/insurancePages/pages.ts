import type { Id } from '@/common/request'

declare module '@/common/pages' {
  interface Pages {
    '/pages/insurancePages/manager_insurance_info': { keys: { activityId: Id; insurePlanId?: Id } }
  }
}
