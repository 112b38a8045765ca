/*
 * Importing this adds the slice to the shared store before anything reads it.
 */
import { joinedSlices, store } from '@/common/base-core/store/store'
import { scanLotteryProSlice } from './slice'

store.injectReducer(scanLotteryProSlice)

export const getScanLotteryProState = () => joinedSlices().scanLotteryPro

export default store
