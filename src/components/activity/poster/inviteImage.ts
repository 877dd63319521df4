import { type PosterBoard, picture, text } from '@/libs/poster'

interface Invitation {
  static_url: string
  avatar: string
  nickName: string
  /** What the invited person is to do. */
  aim: string
}

/** The picture of an invitation: into a captain's team, or onto the platform. */
export function inviteImageData({ static_url, avatar, nickName, aim }: Invitation): PosterBoard {
  const invitation = `${nickName}邀请你在朗跃${aim}，和百万爱运动的小伙伴一起分享快乐~`
  return {
    width: 750,
    height: 600,
    background: 'transparent',
    views: [
      picture(`${static_url}me/invite-share-bg.png`, [0, 0, 750, 600]),
      picture(avatar, [40, 50, 98, 98], 49),
      text(invitation, 166, 52, { width: 554, maxLines: 4, color: '#ffffff', fontSize: 32, lineHeight: 46 }),
    ],
  }
}
