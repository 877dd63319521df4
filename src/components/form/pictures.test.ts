/*
 * Mounts `LyPictures` and calls its `upload`, which stores the local pictures and answers the
 * addresses of all of them, or nothing if one fails. The server, the permission and the chooser
 * are mocked, so each test decides when a picture arrives and whether it can be stored. Addresses
 * replace local pictures through the model, which is written back as a prop; a second `upload`
 * relies on that.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { uploadFile } from '@/api/upload'
import { FILE_KIND } from '@/common/enums'
import { chooseImage } from '@/platform/media'
import LyPictures from './ly-pictures.vue'

vi.mock('@/api/upload', () => ({ uploadFile: vi.fn() }))
vi.mock('@/libs/permission', () => ({ premissionCheck: async () => 1 }))
vi.mock('@/platform/media', () => ({ chooseImage: vi.fn(), cropImage: vi.fn(), previewImage: vi.fn() }))

test('sends local pictures only, and gives no address away while one of them is missing', async () => {
  const letGo = vi.fn()
  // Replaced by mocks, so that the test can see which local addresses are released and whether the
  // failed picture is scrolled to.
  URL.revokeObjectURL = letGo
  const show = vi.fn()
  Element.prototype.scrollIntoView = show
  const send = vi.mocked(uploadFile)
  // The first upload succeeds and the second answers null, which counts as a failure.
  send.mockResolvedValueOnce('https://a/1.png').mockResolvedValueOnce(null)

  const pictures = mount(LyPictures, {
    props: {
      type: FILE_KIND.album,
      modelValue: ['https://a/0.png', 'blob:1', 'blob:2'],
      'onUpdate:modelValue': (modelValue) => pictures.setProps({ modelValue }),
    },
  })
  expect(await pictures.vm.upload()).toBeUndefined()
  await flushPromises()
  expect(pictures.findAll('li').map((picture) => picture.text().includes('上传失败'))).toEqual([
    false,
    false,
    true,
    false,
  ])
  await vi.waitFor(() => expect(show).toHaveBeenCalled())

  send.mockResolvedValueOnce('https://a/2.png')
  expect(await pictures.vm.upload()).toEqual(['https://a/0.png', 'https://a/1.png', 'https://a/2.png'])
  // 'blob:1' is not sent again by the second try, as its address already stands in the model; only
  // 'blob:2' goes twice.
  expect(send.mock.calls.map(([{ filePath }]) => filePath)).toEqual(['blob:1', 'blob:2', 'blob:2'])
  // A local address is released once its picture is stored, not after a failure, as the next try
  // still needs it.
  expect(letGo.mock.calls).toEqual([['blob:1'], ['blob:2']])
})

test('a picture that is still being chosen when the form is sent goes along', async () => {
  let arrive = (_: string[]) => {}
  // Keeps the chooser open until the test calls `arrive`.
  vi.mocked(chooseImage).mockReturnValue(new Promise((resolve) => (arrive = resolve)))
  vi.mocked(uploadFile).mockResolvedValue('https://a/1.png')
  const pictures = mount(LyPictures, {
    props: {
      type: FILE_KIND.album,
      modelValue: [],
      'onUpdate:modelValue': (modelValue) => pictures.setProps({ modelValue }),
    },
  })
  await pictures.get('.add').trigger('click')
  const addresses = pictures.vm.upload()
  // Lets `upload` run as far as it can while nothing is chosen yet; it has to wait for the picture
  // rather than answer an empty list.
  await flushPromises()
  arrive(['blob:1'])
  expect(await addresses).toEqual(['https://a/1.png'])
})
