import { uncoilphone } from '@/api/config'
import { authorisePhoneNumber } from '@/platform/login'
import { usePage } from './page'
import { useSignedIn } from './signIn'

/** Asks the user for his phone number: "" when he refuses, null when it did not come and he has been told why. */
export function usePhoneNumber() {
  const page = usePage()
  const signedIn = useSignedIn()

  return async () => {
    if (!(await signedIn())) return null
    if (!(await authorisePhoneNumber())) return ''
    const reply = await page.wait(uncoilphone())
    return reply && reply.phone
  }
}
