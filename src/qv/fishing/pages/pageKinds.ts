import type { ComponentType } from 'react'
import type { PageKind } from '@/qv/fishing/wire'
import { CouponDialog } from './CouponDialog'
import { CouponSheet } from './CouponSheet'
import { FullLottery } from './FullLottery'
import { FullPopupSimple } from './FullPopupSimple'
import { FullRedirect } from './FullRedirect'
import { FullSurprise } from './FullSurprise'
import { Lottery } from './Lottery'
import { LotteryPage } from './LotteryPage'
import type { FishingPageProps } from './props'
import { RedirectPage } from './RedirectPage'

/** The views by the names that the marketing service has for them. */
export const pageKinds: Record<PageKind, ComponentType<FishingPageProps>> = {
  Lottery,
  LotteryPage,
  RedirectPage,
  SimplePage: CouponSheet,
  MultiplePage: CouponSheet,
  FullLottery,
  FullRedirect,
  FullSimple: CouponDialog,
  FullMultiple: CouponDialog,
  FullPopupSimple,
  FullSurprise,
}
