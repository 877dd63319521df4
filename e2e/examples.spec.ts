import { readdirSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import { expect, test } from '@playwright/test'
import { type ViteDevServer, createServer } from 'vite'

// The built app holds no examples, and only in development does Vue warn.

const root = fileURLToPath(new URL('..', import.meta.url))
const names = readdirSync(`${root}src/examples`).flatMap((file) => file.match(/^(.+)\.vue$/)?.[1] ?? [])

let development: ViteDevServer

test.beforeAll(async () => {
  development = await createServer({ root, logLevel: 'warn', server: { port: 0, hmr: false, watch: null } })
  await development.listen()
})

test.afterAll(() => development.close())

test('every example opens without a fault', async ({ page }) => {
  test.slow()
  let current = ''
  const faults: string[] = []
  const note = (text: string) => faults.push(`${current}: ${text}`)
  page.on('pageerror', ({ message }) => note(message))
  page.on('console', (message) => {
    if (message.type() === 'error' || message.text().startsWith('[Vue warn]')) note(message.text())
  })
  for (current of names) {
    // A query of its own makes the browser load the whole app for each.
    await page.goto(`${development.resolvedUrls!.local[0]}?${current}#/examples/${current}`)
    await expect(page.locator('.page-scroller > :not(.pull-down)')).toBeVisible()
    await page.waitForLoadState('networkidle')
  }
  expect(faults).toEqual([])
})
