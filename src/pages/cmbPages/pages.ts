// The partner bank's zone for its staff.

import type { Id } from '@/common/request'

declare module '@/common/pages' {
  interface Pages {
    /** `importType` "1": who is bound goes on to the guide. */
    '/pages/cmbPages/cmb_bind_user': { keys: { importType?: string } }
    '/pages/cmbPages/cmb_guide': Plain
    '/pages/cmbPages/cmb_my': Plain
    '/pages/cmbPages/find_activity': { keys: { sportId?: Id } }
    '/pages/cmbPages/find_stadium': { keys: { sportId?: Id } }
    '/pages/cmbPages/search_cmb_stadium': { keys: { city: string } }
  }
}
