import { stateTraits } from '@/common/base-core/traits'

stateTraits({
  loginForAllBrands: true,
  requestFieldsEncrypted: true,
  maskRuleOnSharedTestHost: true,
  reminderRulesPerBrand: true,
  useCashierCommon: true,
})
