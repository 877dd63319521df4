/*
 * Checks that likes and deletions take effect only after the server has accepted them. The API and
 * the toasts are mocked; the page passes requests straight through, and each test decides what its
 * question answers.
 */
import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { delVortiCircleComment, updateCommentLikeStatus, updateLikeStatus } from '@/api/circle'
import { showToast } from '@/common/util'
import type { QuestionOptions } from '@/host'
import { circleModule } from './circleModule'

/**
 * Hoisted, because vi.mock is moved above the imports and its factory needs `ask` before an
 * ordinary constant would be set.
 */
const ask = vi.hoisted(() => vi.fn())

vi.mock('@/api/circle')
vi.mock('@/common/util')
vi.mock('@/libs/page', () => ({ usePage: () => ({ ask, wait: (request: Promise<unknown>) => request }) }))

function circle() {
  // A fresh store for each test, as circleModule reads the user store when it is called.
  setActivePinia(createPinia())
  return circleModule()
}

test('likes count once the server has taken them', async () => {
  const { likeState, updateCommentLikeStatus: likeComment } = circle()
  const post = { id: 1, nickName: '阿哲', likeStatus: 0, upNum: 5 }
  // Accepted, refused, accepted: the count goes from 5 to 6, stays at 6 and returns to 5.
  vi.mocked(updateLikeStatus).mockResolvedValueOnce({}).mockResolvedValueOnce(null).mockResolvedValueOnce({})
  await likeState(post)
  expect(post).toMatchObject({ likeStatus: 1, upNum: 6 })
  await likeState(post)
  expect(post).toMatchObject({ likeStatus: 1, upNum: 6 })
  await likeState(post)
  expect(post).toMatchObject({ likeStatus: 0, upNum: 5 })

  const comment = { id: 2, likeStatus: 0, upNum: 1 }
  // A rejected request, unlike the null above, gets a toast from the module. Exactly one call also
  // shows that the refused like raised none.
  vi.mocked(updateCommentLikeStatus).mockRejectedValueOnce(new Error('offline'))
  await likeComment(comment)
  expect(showToast).toHaveBeenCalledExactlyOnceWith('操作失败，请稍后再试')
  expect(comment.upNum).toBe(1)
})

test('a comment is gone once its deletion is confirmed and done', async () => {
  const { delVortiCircleComment: remove } = circle()
  const comment = { id: 7, likeStatus: 0, upNum: 0 }
  ask.mockResolvedValueOnce(false)
  expect(await remove(comment)).toBe(false)
  expect(delVortiCircleComment).not.toHaveBeenCalled()

  // Behaves like a confirmed question: it runs onYes and answers true unless that yields null,
  // which here means that the server refused.
  ask.mockImplementation(async (_, { onYes }: QuestionOptions) => (await onYes!()) !== null)
  vi.mocked(delVortiCircleComment).mockResolvedValueOnce(null).mockResolvedValueOnce({})
  expect(await remove(comment)).toBe(false)
  expect(await remove(comment)).toBe(true)
  expect(delVortiCircleComment).toHaveBeenLastCalledWith({ commentId: 7 })
})
