import { env } from '@/common/base-core/env'
import { tdTracker } from '@/common/tracking/tdTracker'
import { type EventOptions, tracker } from '@/common/tracking/tracker'
import { calculate_base_params } from '@/qv/common-components/common/tracker/tracker'
import { ORDER_TYPE } from '@/qv/orderDetails/model/constants'
import { DataControl } from './state/DataControl'
import { orderDetail } from './state/slice'

type Params = Record<string, unknown>

const platformPrefixes: Record<string, string | undefined> = { RN: 'app_', WEAPP: 'mini_', ALIPAY: 'ali_' }
const typeLabels = { 0: 'qvpd', 1: 'qvpco', 2: 'qvpto' }
const businessLines = { 0: 'delivery', 1: 'takeout', 2: undefined }

interface TrackedEvent {
  /** Without it nothing is sent. */
  eventType?: 'onClickEvent' | 'onPageEvent' | 'onExposeEvent'
  params?: Params
  options?: EventOptions
  /** Off: the event does not say which platform and which type of order it belongs to. */
  isTD?: boolean
}

/** Reports what customers see and tap on the pages of an order. */
export const orderDetailTracker = {
  onEvent(name: string, { eventType, params = {}, options, isTD = true }: TrackedEvent) {
    if (!eventType) return
    const type = DataControl.getCurrentType()
    const prefix = `${platformPrefixes[env.envType] ?? ''}${typeLabels[type]}_`
    tracker[eventType](name, calculate_base_params({ scene: 'kxsdk', original_params: params }), {
      ...options,
      bl: businessLines[type] ?? env.configs.bl,
      ...(isTD && { prefix, label: env.configs.labelName }),
    })
  },
}

export const trackClick = (name: string, params?: Params) =>
  orderDetailTracker.onEvent(name, { eventType: 'onClickEvent', params })

/** The analytics service knows fewer statuses than the customer sees. */
const statusNames = {
  待支付: [8101, 9101, 7102],
  已接单: [8103, 9103],
  正在下单: [7101],
  制作中: [8104, 9104],
  已下单: [7103],
  派送中: [8105],
  完成订单: [8107, 8108, 8109, 9107, 9109],
  可取餐: [9106],
  已完成: [7104, 7107, 7108],
  异常状态: [8401, 7400, 8400],
}

let known = { userCode: '', payment: '', orderstatus: '' }

/** Events for the analytics service; a switch adds what was known of the order at the last `init`. */
export const orderStatusTracker = {
  init() {
    const { user, orderInfo, orderStatus } = orderDetail()
    const row = Object.entries(statusNames).find(([, keys]) => keys.includes(orderStatus?.key ?? 0))
    known = {
      userCode: user.userCode ?? '',
      payment: orderInfo?.payment ?? '',
      orderstatus: row?.[0] ?? known.orderstatus,
    }
  },
  onEvent(
    name: string,
    params: Params = {},
    switches: Partial<Record<'userCode' | 'payment' | 'orderState', boolean>> = {},
  ) {
    const type = DataControl.getCurrentType()
    const event = type === ORDER_TYPE.TABLE ? name : `app_${typeLabels[type]}_${name}`
    tdTracker.onEvent(event, event, {
      ...params,
      ...(switches.userCode && { userCode: known.userCode }),
      ...(switches.payment && { payment: known.payment }),
      ...(switches.orderState && { orderstatus: known.orderstatus }),
    })
  },
}
