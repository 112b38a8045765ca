import { isIOS, isIPhoneX, rpx } from '@/common/base-core/metrics'

/** The frame of the store pages, in screen points. */
export const envUtils = {
  useCustomHeader: () => true,
  useFakeHeader: () => false,
  isMini: () => false,
  statusBarHeight: () => (isIOS ? (isIPhoneX ? 44 : 20) : 0),
  headerBarHeight: () => rpx(88),
  bottomSafeAreaHeight: (_page?: unknown, height = 0) => (height ? rpx(height) : isIPhoneX ? 14 : 0),
  scrollContentHeight: () => ({ flex: 1 }),
}
