import { register } from '@/common/base-core/moduleRegistry'
import { ornament } from '@/platform/ornament'
import { TdSdk } from '@/qv/ordering/core/BaseSdk'
import { showLoading } from '@/qv/ordering/core/loading/loadingService'
import { askForCustomer, headerConfig, navigateToOrderList } from './account'
import { backToHome, clickBack, privacyHandler } from './leave'
import { appendOrder, buyAgain } from './reopenMenu'

/** What pages outside the flow may ask of it without importing it: they look these up by name. */
const slots = {
  Action: { login: askForCustomer, navigateToOrderList },
  AppendOrder: { default: appendOrder },
  BackToHome: { default: backToHome },
  Bottom: { default: ornament(() => import('./SwitchAccountBar')) },
  BuyAgain: { default: buyAgain },
  CashierTdSdk: { default: TdSdk },
  ClickBack: { default: clickBack },
  Compconfig: { headerConfig },
  // The menu needs none of them, so they come when they are asked for.
  Factories: { default: () => import('@/qv/ordering/core/factories') },
  Modelcontent: { default: ornament(() => import('./LogoutDialogHost')) },
  PrivacyHandler: privacyHandler,
  ShowBusy: { default: () => showLoading() },
}

for (const [name, exports] of Object.entries(slots)) register(`qvOrderingSlot${name}`, exports)
