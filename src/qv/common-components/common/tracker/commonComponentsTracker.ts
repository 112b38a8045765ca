import { env } from '@/common/base-core/env'
import { type EventOptions, tracker } from '@/common/tracking/tracker'
import { eventCenter } from '@/platform/events'
import { readSlices } from '@/qv/common-components/common/readSlices'
import { calculate_base_params } from './tracker'

declare module '@/platform/events' {
  interface AppEvents {
    /** The flow that the kit's events now belong to. */
    commonComponentsBrand: [label: string]
  }
}

interface TrackedEvent {
  params?: Record<string, unknown>
  options?: EventOptions
  /** What happened; without it nothing is sent. */
  eventType?: 'onClickEvent' | 'onPageEvent' | 'onExposeEvent'
  /** Off: the event goes by the app's own prefix at the analytics service. */
  isTD?: boolean
}

const environmentPrefixes: Record<string, string | undefined> = {
  RN: 'app_',
  WEAPP: 'mini_',
  ALIPAY: 'ali_',
}

/** How the kit's events name the flow they belong to: delivery until a screen says otherwise. */
let brandLabel = 'qvpd'
eventCenter.on('commonComponentsBrand', (label: string) => {
  brandLabel = label
})

const commonComponentsTracker = {
  onEvent(name: string, { params, options, eventType, isTD = true }: TrackedEvent) {
    if (!eventType) return
    const { bl = env.configs.bl, ...rest } = options ?? {}
    const prefix = `${environmentPrefixes[env.envType] ?? ''}${brandLabel}_`
    const usercode = readSlices().initial_data?.userInfo?.userCode
    const data = calculate_base_params({
      scene: 'kxsdk',
      original_params: { ...params, ...(isTD && { usercode }) },
    })
    tracker[eventType](name, data, {
      ...rest,
      bl,
      ...(isTD && { prefix, label: env.configs.labelName }),
    })
  },
}

export default commonComponentsTracker
