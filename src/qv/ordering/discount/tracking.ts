import { BaseSdk } from '@/qv/ordering/core/BaseSdk'

type Params = Record<string, unknown>

export const trackClick = (name: string, params?: Params, id?: string) =>
  BaseSdk.onEvent(name, { eventType: 'onClickEvent', params, options: id ? { id } : undefined })

export const trackExposure = (name: string, params?: Params) =>
  BaseSdk.onEvent(name, { eventType: 'onExposeEvent', params })
