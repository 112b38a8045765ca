import { tableSlice } from './tableSlice'

declare module '@/common/base-core/store/store' {
  interface Slices {
    bankcoupon: { bankCouponVisible: boolean; godCpouponState: boolean }
  }
}

/** Whether the settlement page's discount centre is open for a bank's coupons, or for god coupons. */
export const { showBankDiscountCenter, showGodDiscountCenter } = tableSlice({
  name: 'BANKCOUPON',
  published: 'BankCoupon',
  initialState: { bankCouponVisible: false, godCpouponState: false },
  types: { SHOW_BANK_DISCOUNT_CENTER: 'bankCouponVisible', SHOW_GOD_DISCOUNT_CENTER: 'godCpouponState' },
})
