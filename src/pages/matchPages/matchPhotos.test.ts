/*
 * Checks that storing pictures can be repeated after a failure, and that merging keeps what others
 * have stored, with the upload replaced by a mock.
 */
import { expect, it, vi } from 'vitest'
import { uploadFile } from '@/api/upload'
import { putChanges, storePictures } from './matchPhotos'

vi.mock('@/api/upload')

it('stores the photos of the groups first, and goes on where one had failed', async () => {
  const podium = {
    groupPhoto: 'blob:all',
    groupInfoList: [{ groupPhoto: 'blob:a' }, { groupPhoto: 'https://host/b' }, { groupPhoto: '' }],
  }
  const upload = vi.mocked(uploadFile)
  upload.mockImplementation(async ({ filePath }) => filePath.replace('blob:', 'https://host/'))
  // The first upload works, the second answers null, and later ones work again.
  upload.mockImplementationOnce(upload.getMockImplementation()!).mockResolvedValueOnce(null)

  expect(await storePictures(podium)).toBe(false)
  expect(podium.groupPhoto).toBe('blob:all')
  expect(await storePictures(podium)).toBe(true)
  // 'blob:a' is sent only once, because its stored address had already replaced it in the record
  // when 'blob:all' failed.
  expect(upload.mock.calls.map(([{ filePath }]) => filePath)).toEqual(['blob:a', 'blob:all', 'blob:all'])
  expect(podium).toEqual({
    groupPhoto: 'https://host/all',
    groupInfoList: [{ groupPhoto: 'https://host/a' }, { groupPhoto: 'https://host/b' }, { groupPhoto: '' }],
  })
})

it('leaves the photos that others have added meanwhile', () => {
  const podium = (all: string, ...groups: string[]) => ({
    groupPhoto: all,
    groupInfoList: groups.map((groupPhoto) => ({ groupPhoto })),
  })
  const now = podium('theirs', 'theirs', '')
  // The big photo was not changed here, so theirs stays; the first group was changed on both
  // sides, and ours wins.
  putChanges(podium('', 'ours', 'ours'), podium('', '', ''), now)
  expect(now).toEqual(podium('theirs', 'ours', 'ours'))
})
