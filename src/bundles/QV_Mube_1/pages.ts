import type { BundlePage } from '@/common/base-core/shell/appConfig'
import { startPage, systemErrorPage } from '@/common/base-core/shell/commonPages'
import { cashierPages } from '@/common/cashier/pages'
import { developerPages } from '@/common/developer/pages'
import { memberStorePages } from '@/common/storesModules/storePages'
import { annualBillPages } from '@/qv/annualBill/pages'
import { bankPages } from '@/qv/bankActive/pages'
import { walletPages } from '@/qv/cardBag/pages'
import { dominateScreenPage } from '@/qv/dominateScreen/page'
import { downloadGiftPage } from '@/qv/downloadGift/page'
import { noticePages } from '@/qv/Interconnection/pages'
import { memberLevelPages } from '@/qv/mineVip/pages'
import { myPages } from '@/qv/myHome/pages'
import { orderListPage } from '@/qv/newOrderList/page'
import { signInPages } from '@/qv/signInCenter/pages'
import { storePortalPages } from '@/qv/storePortal/pages'
import { tenYearsPages } from '@/qv/tenYears/pages'
import { batteryPages } from '@/qv/toBattery/pages'

export const pages: BundlePage[] = [
  startPage,
  systemErrorPage,
  ...cashierPages,
  ...memberStorePages,
  ...storePortalPages,
  orderListPage,
  ...memberLevelPages,
  ...myPages,
  ...noticePages,
  ...signInPages,
  ...walletPages,
  ...batteryPages,
  ...annualBillPages,
  ...tenYearsPages,
  ...bankPages,
  downloadGiftPage,
  dominateScreenPage,
  ...developerPages,
]

export const defaultPage = '@/qv/mineVip/home'
