import type { UserInfo } from '@/api/user'
import { useChange } from '@/libs/change'
import { useUserStore } from '@/store/modules/user'

interface AccountChange<Values extends unknown[], Reply> {
  send: (...values: Values) => Promise<Reply | null>
  /** Whether the user's record shows the change. */
  isDone?: (user: UserInfo, ...values: Values) => boolean
  title?: string
}

/** Changes something of the signed-in account, and loads its record anew. */
export function useAccountChange<Values extends unknown[], Reply>({
  send,
  isDone,
  title,
}: AccountChange<Values, Reply>) {
  const user = useUserStore()
  return useChange({
    title,
    async send(...values: Values) {
      const reply = await send(...values)
      if (reply) void user._getuserinfo()
      return reply
    },
    isDone:
      isDone &&
      (async (...values: Values) => {
        const record = await user._getuserinfo()
        return record && isDone(record, ...values)
      }),
  })
}
