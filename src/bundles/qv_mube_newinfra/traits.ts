import { stateTraits } from '@/common/base-core/traits'

stateTraits({
  requestFieldsEncrypted: true,
  requestTextsTranslated: true,
  accountRiskTextPerBrand: true,
  sharesRunningLogin: true,
  unionIdRemembered: true,
  useCashierCommon: true,
})
