import config from '@/common/config'
import type { OneKeyLoginView } from '@/platform/login'

/** What the provider shows while it signs the user in by his phone's own number. */
export const ONE_KEY_VIEW: OneKeyLoginView = {
  isFullScreen: true,
  background: 'static/login.png',
  logo: { path: 'static/logo.png', width: '60px', height: '60px' },
  closeIcon: { path: '', width: '60px', height: '60px' },
  confirmButton: { title: '一键登录/注册', radius: '24px' },
  otherWayButton: { title: '其他登录方式', radius: '0' },
  consent: {
    isTicked: false,
    size: 12,
    isHintCentred: false,
    before: '我已阅读并同意',
    links: [
      { title: '用户服务协议', url: `${config.con_static}staticImg/user_protocol.html` },
      { title: '隐私政策', url: `${config.con_static}staticImg/personal_protocol.html` },
    ],
    after: '并使用本机号码登录',
  },
  moreButtons: [],
}
