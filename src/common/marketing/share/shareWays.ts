import { friendPicture, savePicture, timelinePicture } from '@/common/marketing/pictures'

/** The ways to share, as customers know them. */
export const shareWays = {
  friend: { name: '微信好友', icon: friendPicture },
  timeline: { name: '朋友圈', icon: timelinePicture },
  save: { name: '保存图片', icon: savePicture },
}
