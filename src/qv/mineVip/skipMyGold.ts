import { env } from '@/common/base-core/env'
import { openLink } from '@/common/base-core/linkOpener'
import { hostAddress } from '@/common/network/deployment'

/** By this the web page is known among those of its site. */
const pageId = '5b7c1e0a94d24f3f8a6e2d91c0f7b318'

const vgoldAddress = () =>
  `${hostAddress('login', { test: Boolean(env.configs.isUat) })}CRM/superapp_wechat/myVgold.html?id=${pageId}`

/** Opens the web page with the V-gold that the member can spend. */
export const skipMyGold = () => openLink(vgoldAddress(), '我的V金')
