import { baseAuth } from '@/common/auth/baseAuth'
import { env } from '@/common/base-core/env'
import { navigatorService } from '@/common/base-core/hostServices'
import { hostAddress } from '@/common/network/deployment'
import { isEnterpriseOrder } from '@/qv/orderDetails/model/isEnterpriseOrder'
import { DataControl } from '@/qv/orderDetails/state/DataControl'
import { orderDetail } from '@/qv/orderDetails/state/slice'
import { orderStatusTracker, trackClick } from '@/qv/orderDetails/tracking'

const scenes = {
  rn_Delivery: 'QV_00005',
  rn_TakeOut: 'QV_00007',
  rn_ScanCode: 'QV_00008',
  rn_Enterprise: 'QV_00013',
}
const linkKeys = { 0: 'rn_Delivery', 1: 'rn_TakeOut', 2: 'rn_ScanCode' } as const

const PLATINUM = 3

const digits = (count: number) => Array.from({ length: count }, () => Math.floor(Math.random() * 10)).join('')

/** Opens the brand's online customer service for the order of the page. */
export async function contactCustomerService() {
  const { cmsData, orderItemsData: order, userLevel } = orderDetail()
  orderStatusTracker.onEvent('orderdetails_contactservice_click')
  trackClick('orderdetails_contactservice', { orderStatue: true })

  const key = order && isEnterpriseOrder(order) ? 'rn_Enterprise' : linkKeys[DataControl.getCurrentType()]
  const landing =
    cmsData.orderDetailCUSLink?.[0]?.orderDetailCUSLink?.[key] ??
    `${hostAddress('service', { test: env.configs.isUat })}entry?scene=${scenes[key]}`
  const user = await baseAuth.getUser()
  // The landing page takes three digits before the member's code, and four after it, off again.
  const query = new URLSearchParams({
    userCode: digits(3) + (user?.su?.userCode ?? '') + digits(4),
    orderId: DataControl.getValue('orderId'),
  })
  // An order brings the level along; without one the phone knows it.
  const isPlatinum = Number(userLevel ?? user?.memberLevel) === PLATINUM
  await navigatorService.openH5?.(`${landing}&${query}`, isPlatinum ? 'Torva白金客服' : '在线客服')
}
