/*
 * Runs saveFile against a stubbed fetch and a mocked save, checking which name is handed over and
 * which answers are refused.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { saveFile } from './files'

/**
 * Hoisted because vi.mock moves above the imports, and its factory needs the mock to exist by
 * then.
 */
const { save } = vi.hoisted(() => ({ save: vi.fn(async (_: { name: string }) => {}) }))
vi.mock('./standIn/files', () => ({ save }))

beforeEach(() => save.mockClear())
afterEach(() => vi.unstubAllGlobals())

const answerWith = (type: string, status = 200) =>
  vi.stubGlobal('fetch', async () => ({ ok: status < 400, blob: async () => new Blob(['content'], { type }) }))

// "..%2F..%2Fx.pdf" decodes to "../../x.pdf" and keeps its last piece; "..%2F.." leaves only dots,
// which are stripped, so the fallback name steps in.
it.each([
  ['https://files.test/lists/%E5%90%8D%E5%8D%95.xlsx?sign=1', '名单.xlsx'],
  ['blob:app/1#..%2F..%2Fx.pdf', 'x.pdf'],
  ['blob:app/1#..%5C..%5Cx.pdf', 'x.pdf'],
  ['blob:app/1#..%2F..', '朗跃'],
  ['blob:app/1#100%.pdf', '100%.pdf'],
  ['blob:app/1', '朗跃'],
])('keeps %s as %s', async (path, name) => {
  answerWith('application/pdf')
  await saveFile(path)
  expect(save).toHaveBeenCalledWith(expect.objectContaining({ name }))
})

it.each([
  ['a missing one', 'image/png', 404],
  ['a page in its place', 'text/html', 200],
])('takes no picture for the album from %s', async (_, type, status) => {
  answerWith(type, status)
  await expect(saveFile('https://files.test/code.png', 'album')).rejects.toThrow()
  expect(save).not.toHaveBeenCalled()
})
