// The heart check and the figures of health.

import type { Id } from '@/common/request'

declare module '@/common/pages' {
  interface Pages {
    '/pages/healthyPages/ai_health_history': Plain
    '/pages/healthyPages/ai_health_result': { keys: { id: Id } }
    '/pages/healthyPages/ai_health_start': Plain
    '/pages/healthyPages/healthy': Plain
  }
}
