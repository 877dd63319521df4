import type { Id } from '@/common/request'

declare module '@/common/pages' {
  interface Pages {
    '/pages/homePages/activity_details': { keys: { id: Id; is_share?: 1 } }
    '/pages/homePages/add_hange': {
      keys: { id: Id; hangListLength?: number; importType?: 'edit'; sportId?: Id }
    }
    '/pages/homePages/adjust-group': {
      keys: { id: Id; checkGroup?: Id; targetId?: Id; userType?: number; useType?: string }
    }
    '/pages/homePages/after-sigup': { keys: { id: Id; status?: number } }
    '/pages/homePages/callName': {
      keys: { id: Id; activityTitle?: string; isRealName?: number; isShowRealName?: number }
    }
    '/pages/homePages/citys': { keys: { importType?: 'promotion' }; answer: string }
    '/pages/homePages/club_details': { keys: { id?: Id; isTabPage?: 1; isRedirect?: 1 } }
    '/pages/homePages/codeAfter': Plain
    '/pages/homePages/description': { keys: { import_type?: string; level?: Id; sportId?: Id } }
    '/pages/homePages/editAcitve': { keys: { id: Id } }
    '/pages/homePages/hang_histroy': { keys: { id: Id; peopleNum?: number } }
    '/pages/homePages/insurance_buy': { keys: { id: Id; isBuyInsure?: number } }
    '/pages/homePages/insurePlan_details': { keys: { showPrice?: 0 } }
    '/pages/homePages/release_activity': { keys: { importWat?: string } }
    '/pages/homePages/release_club': Plain
    '/pages/homePages/signUp': { keys: { id: Id; import_type?: string } }
    '/pages/homePages/signUp_member_detail': { keys: { activityId: Id } }
    '/pages/homePages/site_details': { keys: { id: Id; type?: 1 } }
    '/pages/homePages/warranty_webView': { keys: { outBillId: Id } }
    '/pages/homePages/wx_ablum': { keys: { id: Id } }
    '/pages/homePages/yk_webview': { keys: { id: Id } }
  }
}
