import { reactive, ref } from 'vue'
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
import { maskedRequest } from '@/libs/request'
import { splitList } from '@/libs/tool'
import { useUserStore } from '@/store/modules/user'
import { previewImage } from '@/platform/media'

/** A comment with its place in the page's tree: `sceondIndex` is that of a reply below `firstIndex`. */
interface PlacedComment {
  data: CircleEntry
  level: number
  firstIndex: number
  sceondIndex: number
}

/** What can be done with posts and comments about an activity. The page that shows them holds the lists. */
export function circleModule(removeComment: (comment: PlacedComment) => unknown) {
  const user = useUserStore()
  const isDeleteOpen = ref(false)
  /** The comment that the user is asked about. */
  const opactionDate = ref<PlacedComment>()

  async function toggleLike(entry: CircleEntry, request: Promise<Done | null>) {
    if (!(await maskedRequest(request))) return
    const isLiked = entry.likeStatus === 0
    entry.likeStatus = isLiked ? 1 : 0
    entry.upNum += isLiked ? 1 : -1
  }

  function updateCommentLikeStatus(comment: CircleEntry) {
    const request = likeComment({ commentId: comment.id }).catch(() => {
      void showToast('操作失败，请稍后再试')
      return null
    })
    return toggleLike(comment, request)
  }

  function askDelVortiCircleComment(comment: PlacedComment) {
    opactionDate.value = comment
    isDeleteOpen.value = true
  }

  async function delVortiCircleComment() {
    const comment = opactionDate.value
    if (!comment || !(await maskedRequest(deleteComment({ commentId: comment.data.id })))) return
    removeComment(comment)
    isDeleteOpen.value = false
    void showToast('删除成功')
  }

  return reactive({
    isDeleteOpen,
    likeState: exclusive((post: CirclePost) => toggleLike(post, likePost({ circleId: post.id }))),
    updateCommentLikeStatus: exclusive(updateCommentLikeStatus),
    askDelVortiCircleComment,
    delVortiCircleComment: exclusive(delVortiCircleComment),
    ivewImage: (index: number, pictures?: string) => previewImage(splitList(pictures), index),
    isUpPublic: (post?: CirclePost) => post !== undefined && post.nickName === user.userinfo.nickName,
  })
}
