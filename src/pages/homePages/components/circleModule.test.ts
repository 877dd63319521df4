import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { delVortiCircleComment, updateCommentLikeStatus, updateLikeStatus } from '@/api/circle'
import { showToast } from '@/common/util'
import { circleModule } from './circleModule'

vi.mock('@/api/circle')
vi.mock('@/common/util')

const removeComment = vi.fn()

function circle() {
  setActivePinia(createPinia())
  return circleModule(removeComment)
}

test('likes count once the server has taken them', async () => {
  const { likeState, updateCommentLikeStatus: likeComment } = circle()
  const post = { id: 1, nickName: '阿哲', likeStatus: 0, upNum: 5 }
  vi.mocked(updateLikeStatus).mockResolvedValueOnce({}).mockResolvedValueOnce(null).mockResolvedValueOnce({})
  await likeState(post)
  expect(post).toMatchObject({ likeStatus: 1, upNum: 6 })
  await likeState(post)
  expect(post).toMatchObject({ likeStatus: 1, upNum: 6 })
  await likeState(post)
  expect(post).toMatchObject({ likeStatus: 0, upNum: 5 })

  const comment = { id: 2, likeStatus: 0, upNum: 1 }
  vi.mocked(updateCommentLikeStatus).mockRejectedValueOnce(new Error('offline'))
  await likeComment(comment)
  expect(showToast).toHaveBeenCalledExactlyOnceWith('操作失败，请稍后再试')
  expect(comment.upNum).toBe(1)
})

test('a comment goes once its deletion is confirmed and done', async () => {
  const comments = circle()
  const comment = { data: { id: 7, likeStatus: 0, upNum: 0 }, level: 1, firstIndex: 2, sceondIndex: 0 }
  comments.askDelVortiCircleComment(comment)
  expect(delVortiCircleComment).not.toHaveBeenCalled()

  vi.mocked(delVortiCircleComment).mockResolvedValueOnce(null).mockResolvedValueOnce({})
  await comments.delVortiCircleComment()
  expect(comments.isDeleteOpen).toBe(true)
  expect(removeComment).not.toHaveBeenCalled()
  await comments.delVortiCircleComment()
  expect(comments.isDeleteOpen).toBe(false)
  expect(removeComment).toHaveBeenCalledExactlyOnceWith(comment)
})
