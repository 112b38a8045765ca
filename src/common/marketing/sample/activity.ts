import type { ActivityInfo, BeginEndConfig } from '@/common/marketing/activity'
import type { JumpLink } from '@/common/marketing/jumpLinks'

/** The file of a sample campaign. */
export interface SampleActivity extends ActivityInfo {
  pageData: ActivityInfo['pageData'] &
    BeginEndConfig & {
      picture: string
      rules: string
      button: { text: string; link: JumpLink }
    }
}
