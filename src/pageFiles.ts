import type { PageLoader } from '@/host'

/** A module of its own, asked for with the second page: however many pages there are, the first one does not wait for their list. */
export const pageFiles = import.meta.glob<Awaited<ReturnType<PageLoader>>>([
  './pages/*/*.vue',
  './pages/otherPages/paceTrain/*.vue',
])
