import type { BundlePage } from '@/common/base-core/shell/appConfig'
import { startPage, systemErrorPage } from '@/common/base-core/shell/commonPages'
import { marketingPages } from '@/common/marketing/pages'
import type { PageConfig } from '@/platform/navigation/pages'
import { pointsCouponPages } from '@/qv/pointsCoupon/pages'
import { picturePages } from '@/qv/publicPicturePlus/pages'
import { quizPages } from '@/qv/quizCampaign/pages'
import { scanCouponPages } from '@/qv/scanCouponPro/pages'
import { scanLotteryPages } from '@/qv/scanLotteryPro/pages'
import { superFanPages } from '@/qv/superFanChannel/pages'
import { unionLoginPages } from '@/qv/unionLoginActivity/pages'
import { votePages } from '@/qv/vote/pages'

export const pages: BundlePage[] = [
  { ...startPage, path: '/packages/mube-oru-common/start/index' },
  { ...systemErrorPage, path: '/packages/mube-oru-common/errorPage/index' },
  ...marketingPages,
  ...pointsCouponPages,
  ...scanCouponPages,
  ...scanLotteryPages,
  ...quizPages,
  ...votePages,
  ...picturePages,
  ...unionLoginPages,
  ...superFanPages,
]

export const window: PageConfig = {
  backgroundTextStyle: 'light',
  navigationBarBackgroundColor: '#fff',
  navigationBarTitleText: '通用配置',
  navigationBarTextStyle: 'black',
}
