import { extraRoutes, routes } from './routes'
import type { FoundPage, PageLoader } from '@/host'

// Asked for with the second page: however many pages there are, the first one does not wait for their list.

const files = import.meta.glob<Awaited<ReturnType<PageLoader>>>([
  './pages/*/*.vue',
  './pages/otherPages/paceTrain/*.vue',
])

export async function findPage(path: string): Promise<FoundPage | undefined> {
  const route = [...routes, ...extraRoutes].find((route) => route.path === path)
  if (route) return { route, load: files[`.${path}.vue`] }
  // eslint-disable-next-line no-restricted-syntax -- Written out here, so that the built app holds no example.
  if (import.meta.env.DEV) return (await import('./examples/routes')).examples.get(path)
  return undefined
}
