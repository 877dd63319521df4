import './olderPhones'
import { isWiderThanPhone, letMouseTouch, showPhoneFrame } from '@/platform/phoneFrame'

// On a desk the app appears in a phone-sized frame, which loads this script again.
if (isWiderThanPhone()) showPhoneFrame()
else {
  if (window.top !== window) letMouseTouch()
  void import('./start').then(({ startApp }) => startApp())
}
