import type { FoundPage, PageLoader } from '@/host'

// Pages that show our components in their states. They exist in development only, at #/examples/index.

const files = import.meta.glob<Awaited<ReturnType<PageLoader>>>('./*.vue')

export const examples = new Map<string, FoundPage>(
  Object.entries(files).map(([file, load]) => {
    const name = file.slice(2, -'.vue'.length)
    const path = `/examples/${name}`
    return [path, { route: { path, meta: {}, window: { navigationBarTitleText: name } }, load }]
  }),
)
