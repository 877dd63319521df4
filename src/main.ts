import './olderPhones'
import { askFirstQuestions } from './firstQuestions'
import { isWiderThanPhone, showPhoneFrame } from '@/platform/phoneFrame'

// On a desk the app appears in a phone-sized frame, which loads this script again.
if (isWiderThanPhone()) showPhoneFrame()
else {
  askFirstQuestions()
  void import('./start').then(({ startApp }) => startApp())
}
