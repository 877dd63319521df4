import { leaveApp } from '@/host'
import type { PageHandle } from './page'

/** Ends the app. The phone does not close every app: then the home page stands in place of the one that is done. */
export async function leaveProgram(page: PageHandle) {
  if (await page.replace('/pages/home/home')) leaveApp()
}
