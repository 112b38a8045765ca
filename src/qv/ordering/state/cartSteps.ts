import { DataControl } from '@/qv/ordering/core/DataControl'
import { provideCartSteps } from './cart/laterSteps'

// The services are loaded when they are needed: a page without a cart never does.
provideCartSteps({
  async refreshOffers(queries, loading) {
    const { getCouponListAndPrime } = await import('@/qv/ordering/services/cartOffers')
    return getCouponListAndPrime(loading, queries)
  },
  async selectBookingTime(pageType) {
    const times = await import('@/qv/ordering/services/selection/bookingTime')
    return (DataControl.isDeliveryBrand() ? times.selectAddressBookingTime : times.selectStoreBookingTime)(
      pageType,
    )
  },
  async applyAppendCart(cart) {
    const { applyAppendCart } = await import('@/qv/ordering/services/appendOrder')
    return applyAppendCart(cart)
  },
})
