import { expect, test } from './app'

test('a visitor meets the home page', async ({ app }) => {
  await app.open()
  await expect(app.top).toContainText('北京市')
})
