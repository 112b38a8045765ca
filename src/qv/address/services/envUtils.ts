import { getArea, ypx } from '@/common/base-core/metrics'

/** The frame of the address pages, in screen points. */
export const envUtils = {
  useCustomHeader: () => true,
  useFakeHeader: () => false,
  isMini: () => false,
  design375ToDensitySize: ypx,
  densitySizeTo375Design: (points: number) => points / ypx(1),
  headerBarHeight_pxStyled: () => getArea().titleBarHeight,
  statusBarHeight_pxStyled: () => getArea().top,
  scrollContentHeight_styled: () => ({ flex: 1 }),
  scrollContentHeight_densitySize(offset = 0) {
    const { height, top, titleBarHeight } = getArea()
    return height - top - titleBarHeight - ypx(offset)
  },
}
