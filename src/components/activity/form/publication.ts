import { userPublishAct } from '@/api/activity'
import { type Id, type ValueReply, valueFrom } from '@/common/request'
import { useChange } from '@/libs/change'

interface Publishable {
  activityTitle: string
  sportId: Id | null
}

/** Publishes once, by the whole body. Answers the id; null when nothing has gone out, and the user knows why. */
export function usePublication<Body extends Publishable>(send: (body: Body) => Promise<ValueReply<Id> | null>) {
  const publish = useChange({
    send,
    name: ({ activityTitle, sportId }) => `activity-${sportId}-${activityTitle}`,
    isCostly: true,
    async traces({ activityTitle, sportId }) {
      const query = { keyWord: activityTitle, sportId: sportId ?? 0, latitude: '', longitude: '' } as const
      const own = await userPublishAct({ pageNo: 1, pageSize: 1000, ...query })
      // The search also finds parts of titles.
      return own && (own.records ?? []).filter((one) => one.activityTitle === activityTitle).map(({ id }) => id)
    },
  })
  return async (body: Body): Promise<Id | null> => valueFrom(await publish(body)) ?? null
}
