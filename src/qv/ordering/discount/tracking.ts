import { baseSdk } from '@/qv/ordering/core/baseSdk'

type Params = Record<string, unknown>

export const trackClick = (name: string, params?: Params, id?: string) =>
  baseSdk.onEvent(name, { eventType: 'onClickEvent', params, options: id ? { id } : undefined })

export const trackExposure = (name: string, params?: Params) =>
  baseSdk.onEvent(name, { eventType: 'onExposeEvent', params })
