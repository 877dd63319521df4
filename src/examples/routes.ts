import type { PageLoader, RouteEntry } from '@/host'

// Pages that show our components in their states. They exist in development only, at #/examples/index.

const files = import.meta.glob<Awaited<ReturnType<PageLoader>>>('./*.vue')

export const examples = new Map(
  Object.entries(files).map(([file, load]) => [file.replace(/^\.(.*)\.vue$/, '/examples$1'), load]),
)

export const exampleRoutes: RouteEntry[] = Array.from(examples.keys(), (path) => ({
  path,
  meta: {},
  window: { navigationBarTitleText: path.split('/').at(-1) },
}))
