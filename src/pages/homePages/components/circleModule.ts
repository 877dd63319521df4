/*
 * Sends likes and deletions for posts and comments and reports the outcome. Likes of both kinds
 * end in toggleLike, which changes the caller's own entry in place once the server has accepted. A
 * deletion changes no list; its boolean tells the caller whether to remove the comment.
 */
import {
  type CircleEntry,
  type CirclePost,
  delVortiCircleComment as deleteComment,
  updateCommentLikeStatus as likeComment,
  updateLikeStatus as likePost,
} from '@/api/circle'
import type { Done } from '@/common/request'
import { showToast } from '@/common/util'
import { exclusive } from '@/libs/exclusive'
import { usePage } from '@/libs/page'
import { replyOrNotice } from '@/libs/request'
import { splitList } from '@/libs/tool'
import { useUserStore } from '@/store/modules/user'
import { previewImage } from '@/platform/media'

/** What can be done with posts and comments about an activity. The page that shows them holds the lists. */
export function circleModule() {
  const page = usePage()
  const user = useUserStore()

  // Takes a request that is already under way. A null reply leaves the entry untouched; otherwise
  // a status of 0 with 5 likes becomes 1 with 6, and the next call reverses it.
  async function toggleLike(entry: CircleEntry, request: Promise<Done | null>) {
    if (!(await page.wait(request))) return
    const isLiked = entry.likeStatus === 0
    entry.likeStatus = isLiked ? 1 : 0
    entry.upNum += isLiked ? 1 : -1
  }

  function updateCommentLikeStatus(comment: CircleEntry) {
    // A rejection becomes null, so toggleLike treats it as a refusal and the count stays.
    const request = likeComment({ commentId: comment.id }).catch(() => {
      void showToast('操作失败，请稍后再试')
      return null
    })
    return toggleLike(comment, request)
  }

  /** Answers whether the comment is gone from the server. */
  async function delVortiCircleComment({ id }: CircleEntry) {
    // Runs within the question, so a refused deletion ends like a declined one, with false.
    const onYes = () => replyOrNotice(deleteComment({ commentId: id }))
    if (!(await page.ask('确定删除该评论吗？', { onYes }))) return false
    void showToast('删除成功')
    return true
  }

  return {
    likeState: exclusive((post: CirclePost) => toggleLike(post, likePost({ circleId: post.id }))),
    updateCommentLikeStatus: exclusive(updateCommentLikeStatus),
    delVortiCircleComment,
    ivewImage: (index: number, pictures?: string) => previewImage(splitList(pictures), index),
    imageStrToArr: splitList,
    // 0, false and an empty string count as data.
    isHaveActiveData: (value: unknown) => value !== undefined && value !== null,
    isUpPublic: (post?: CirclePost) => post !== undefined && post.nickName === user.userinfo.nickName,
  }
}
