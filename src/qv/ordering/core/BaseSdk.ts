import { env } from '@/common/base-core/env'
import { talkingDataService } from '@/common/base-core/hostServices'
import { store } from '@/common/base-core/store/store'
import { type EventOptions, tracker } from '@/common/tracking/tracker'
import { unheard } from '@/common/tracking/unheard'
import { calculate_base_params } from '@/qv/common-components/common/tracker/tracker'
import { BRAND, BRAND_TAKEOUT, ENV_PREFIX } from './constants'
import { DataControl } from './DataControl'

type Params = Record<string, unknown>

const eventTypes = ['onClickEvent', 'onPageEvent', 'onExposeEvent'] as const

export interface TrackedEvent {
  /** What happened; without it nothing is sent. */
  eventType?: (typeof eventTypes)[number]
  params?: Params
  options?: EventOptions
  /** Off: the event does not say which flow and which entry it belongs to. */
  isTD?: boolean
}

const flowPrefix = () => `${ENV_PREFIX}${DataControl.isDeliveryBrand() ? BRAND : BRAND_TAKEOUT}_`

function withFlowParams(params: Params): Params {
  const state = store.getState()
  const { enterprise_data } = state as { enterprise_data?: { bindStatus?: unknown } }
  const entry = Object.entries(DataControl.getValue('initParams') ?? {})
  return {
    usercode: state.initial_data?.userInfo?.userCode,
    ...params,
    // What the app was opened without must not hide what the event itself says.
    ...Object.fromEntries(entry.filter(([, value]) => value !== undefined)),
    ...(DataControl.isEnterprise() && { binding: enterprise_data?.bindStatus ? 'Y' : 'N' }),
  }
}

/** Reports what customers see and tap in the ordering flow. */
export const BaseSdk = {
  onEvent(name: string, { eventType, params = {}, options, isTD = true }: TrackedEvent = {}) {
    if (!eventType || !eventTypes.includes(eventType)) return
    const original_params = isTD ? withFlowParams(params) : params
    tracker[eventType](name, calculate_base_params({ scene: 'kxsdk', original_params }), {
      ...options,
      bl: env.configs.bl,
      ...(isTD && { prefix: flowPrefix(), label: env.configs.labelName }),
    })
  },
}

/** Events for the analytics service alone, under their full names. */
export const TdSdk = {
  onEvent(name = '', _label?: string, params: Params = {}) {
    unheard(talkingDataService?.onEventWithParams?.(name, params))
  },
}

/** An analytics event of the flow that the customer is in, such as "menu_back_click". */
export function tdEvent(id: string, params?: Params) {
  TdSdk.onEvent(flowPrefix() + id, id, params)
}
