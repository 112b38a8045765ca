/** What the slot "qvOrderingSlotFactories" hands to pages outside the flow. */
export { getUserInfoApiFactory } from './getUserInfoApiFactory'
export { storageCache, storageCacheFactory } from './storageCache'
export { WordConfigFactory } from './WordConfigFactory'
