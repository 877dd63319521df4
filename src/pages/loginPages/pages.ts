export {}

declare module '@/common/pages' {
  interface Pages {
    /** `goOn`: the user goes back to where he was asked to sign in. */
    '/pages/loginPages/login': { keys: { goOn?: 1 }; answer: true }
    '/pages/loginPages/agree': Plain
    '/pages/loginPages/bingPhone': Plain
    '/pages/loginPages/change_account': Plain
    '/pages/loginPages/code': Plain
    '/pages/loginPages/forget_password': Plain
    '/pages/loginPages/register': Plain
    '/pages/loginPages/set_password': Plain
  }
}
