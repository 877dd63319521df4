/*
 * Simulates the one-key login with a single view that several attempts can share. login opens the
 * view, or takes the session of the one still open, and settles when that session's answer is
 * called. close only marks the session as over; the session is dropped once the promise of
 * openView resolves.
 */
import { shallowReactive } from 'vue'
import { openView } from '@/host'
import { ONE_KEY_FAILURE, type OneKeyCredentials, type OneKeyLoginView } from '../login'
import { simulatedPhone } from '../simulatedPhone'
import OneKeyLogin, { type LoginSession } from '../views/one-key-login.vue'
import { failure } from './failure'

const OWN_NUMBER = '13800000007'

let session: LoginSession | undefined

export async function prepare() {
  if (simulatedPhone().oneKeyLogin === false) throw failure('preLogin:fail', 30005)
}

export async function login(view: OneKeyLoginView): Promise<OneKeyCredentials> {
  const { oneKeyLogin: code, phoneNumber = OWN_NUMBER } = simulatedPhone()
  if (typeof code === 'number') throw failure('login:fail', code)
  const opened = (session ??= open(view, phoneNumber))
  return new Promise((resolve, reject) => {
    opened.isBusy = false
    // Each login puts its own answer here, so the open view settles the latest attempt.
    opened.answer = (failed) => {
      if (failed) return reject(failure('login:fail', failed))
      opened.isBusy = true
      resolve({ openid: 'one-key', access_token: `phone-${phoneNumber}` })
    }
  })
}

function open(view: OneKeyLoginView, phoneNumber: string): LoginSession {
  const opened: LoginSession = shallowReactive({ isBusy: false, isOver: false, answer: () => {} })
  void openView(OneKeyLogin, { view, phoneNumber, session: opened }).then(() => {
    // Cleared before the answer, so that a login after it opens a new view. An attempt that has
    // already settled ignores the rejection.
    session = undefined
    opened.answer(ONE_KEY_FAILURE.closed)
  })
  return opened
}

export async function close() {
  if (session) session.isOver = true
}
