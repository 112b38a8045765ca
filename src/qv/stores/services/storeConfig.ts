import { type StoresConfig, storesStorage } from '@/qv/stores/core/storage'

/** What the store screens tell each other, for as long as the bundle runs. */
export const getConfig = (): StoresConfig => storesStorage.getData('config') ?? {}

export const setConfig = (partial: StoresConfig) =>
  storesStorage.setData({ config: { ...getConfig(), ...partial } })
