import { stateTraits } from '@/common/base-core/traits'
import { stateOrderListTraits } from '@/qv/newOrderList/traits'

stateTraits({
  requestFieldsEncrypted: true,
  requestTextsTranslated: true,
  accountRiskTextPerBrand: true,
  sharesRunningLogin: true,
  unionIdRemembered: true,
  useCashierCommon: true,
})

stateOrderListTraits({ invoiceScene: false, customerService: false })
