import { hostAddress } from '@/common/network/deployment'
import { FetchJSONData } from '@/common/network/versioned-json/FetchJSONData'
import type { Link } from '@/qv/mineVip/wire'

export interface SignPicture {
  pic: string
  title?: string
  link?: Link
}

/** How the centre looks this season. It works without any of it. */
export interface SignCentreConfig {
  topPicture?: string
  /** Below the row of days. */
  daysPicture?: SignPicture
  swiper?: SignPicture[]
  aiBanner?: SignPicture
  /** What is shown in place of a store that is closed. */
  notStartedPicture?: string
}

const path = 'qvapp/jsonConfig/signCentre.json'

/** Null where the deployment has no such file. */
export const loadSignCentreConfig = () =>
  new FetchJSONData(
    `${hostAddress('res', { test: true })}uatFile/${path}`,
    hostAddress('res') + path,
    'signJson',
  ).getData<SignCentreConfig>()
