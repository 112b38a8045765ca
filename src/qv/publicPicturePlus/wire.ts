import type { ActivityInfo, BeginEndConfig } from '@/common/marketing/activity'
import type { JumpLink } from '@/common/marketing/jumpLinks'

export interface AreaLink {
  name: string
  icon: string
  linkConfig: JumpLink
}

/** A place of a picture that leads on. Its sides are shares of the picture's, from 0 to 1. */
export interface PictureArea {
  /** What a customer would call it. */
  name: string
  left: number
  top: number
  width: number
  height: number
  linkConfig?: JumpLink
  /** Several to choose from, in place of the one. */
  links?: AreaLink[]
}

interface CampaignPicture {
  src: string
  areas?: PictureArea[]
}

/** The campaign's file. */
export interface PictureActivity extends ActivityInfo {
  pageData: ActivityInfo['pageData'] &
    BeginEndConfig & {
      pictures: CampaignPicture[]
      /** Without the bar over the pictures there is only the share icon, which scrolls along. */
      hasHeader?: boolean
      /** A line over the page, with a link of its own. */
      tip?: { text: string; linkConfig: JumpLink }
      /** A picture that is shared itself, in place of the page's card. */
      sharePicture?: string
    }
}
