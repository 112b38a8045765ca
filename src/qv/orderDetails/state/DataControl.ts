import { env } from '@/common/base-core/env'
import { getCurrentPages } from '@/platform/navigation/container'
import { businessAppOf, ORDER_TYPE, type OrderType } from '@/qv/orderDetails/model/constants'
import { parseList } from '@/qv/orderDetails/model/json'

declare module '@/common/base-core/env' {
  interface Configs {
    /** Where it is set, every order is taken to be of this type. */
    orderDetailType?: string
  }
}

export type RouteParams = Record<string, unknown>

function readRoute(params: RouteParams) {
  const text = (name: string) => String(params[name] ?? '')
  const type = env.configs.orderDetailType || text('type')
  const currentType: OrderType =
    type === ORDER_TYPE.TAKEOUT || type === ORDER_TYPE.TABLE ? type : ORDER_TYPE.DELIVERY
  return {
    currentType,
    orderId: text('orderId') || text('id'),
    storeCode: text('storeCode'),
    businessApp: text('businessApp') || businessAppOf[currentType],
    /** How the cashier ended: "1" paid, "0" failed, "-1" given up; "2" when the customer does not come from it. */
    from: text('paystatus') || '2',
    isGoPay: !['', '0', 'false'].includes(text('isGoPay')),
    isFreeOrder: text('orderAmount') === '0',
    isFromRecovery: text('isFromRecovery') === '1',
    isFromFriendTake: text('isFromFriendTake') === '1',
    friendTakeCode: text('friendTakeCode'),
    digitalParams: {
      iosStatus: text('iosStatus'),
      posOrderType: text('posOrderType'),
      refillOrderNumbers: parseList<string>(text('refillOrderNumbers').replaceAll('\\', '')),
      orderNumber: text('orderNumber'),
      historyOrderDataFlag: text('historyOrderDataFlag'),
    },
  }
}

type Values = ReturnType<typeof readRoute>

let values = readRoute({})
let visits = 0

/** What the order page was opened with. The ordering flow has a store of the same name for its own values. */
export const DataControl = {
  setDataByRouter(params: RouteParams) {
    values = readRoute(params)
    visits++
  },
  getValue: <Key extends keyof Values>(key: Key): Values[Key] => values[key],
  setValues(changed: Partial<Values>) {
    values = { ...values, ...changed }
  },
  getCurrentType: () => values.currentType,
  clearValues: () => DataControl.setDataByRouter({}),
}

/** How requests name the order of the page. */
export function thisOrder() {
  const { orderId, storeCode, businessApp } = values
  return { orderId, storeCode: storeCode || undefined, businessApp }
}

/** Answers later whether the customer is still on the page that is on top now. */
export function thisPage(): () => boolean {
  const page = getCurrentPages().at(-1)
  return () => getCurrentPages().at(-1) === page
}

/** Answers later whether the page is still the one that asked: a late reply must not land on another order. */
export function thisVisit(): () => boolean {
  const visit = visits
  return () => visit === visits
}
