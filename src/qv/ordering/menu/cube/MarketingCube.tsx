import { useEffect, useLayoutEffect, useMemo, useState } from 'react'
import { i18n } from '@/common/base-core/i18n/i18n'
import { getArea, rpx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { Unfolding } from '@/platform/components/Unfolding'
import { usePageVisible } from '@/platform/navigation/PageContext'
import { type HeaderStage, TOP_CONTENT_HEADER_STAGE } from '@/qv/common-components/menu-list/constants'
import type { TopAreaProps } from '@/qv/common-components/menu-list/menuListProps'
import { MenuNavBar } from '@/qv/ordering/menu/header/MenuNavBar'
import { buildMarketingCubeRequestKey, clearMarketingCubeData, refreshMarketingCube } from './cubeService'
import { CANVAS_HEIGHT, SCENE_OVERLAP } from './layout'
import { CompactStore } from './parts/CompactStore'
import { MarketingCubeContent } from './parts/MarketingCubeContent'
import { ScenePanel } from './parts/ScenePanel'
import {
  getIsMarketingCubeStoreBusy,
  isMarketingCubeChineseLanguage,
  resolveMarketingCubeRuntime,
} from './runtime'

const { LEADING } = TOP_CONTENT_HEADER_STAGE
/** With so much of the cube below the navigation bar, the menu stands where it stood without one. */
const HEADER_RISE = 8

/**
 * The campaign above the menu. It scrolls with the list and lies behind the navigation bar, so the list
 * draws both: this asks for the cube and, while there is one, hands the page that top of the list.
 */
export default function MarketingCube({ onTopArea }: { onTopArea(area?: TopAreaProps): void }) {
  const isVisible = usePageVisible()
  const data = useAppSelector((state) => state.menu_data.marketingCubeData)
  const currentRequestKey = useAppSelector(buildMarketingCubeRequestKey)
  useEffect(() => {
    if (isVisible && currentRequestKey) void refreshMarketingCube()
  }, [isVisible, currentRequestKey])
  useEffect(() => clearMarketingCubeData, [])

  const isStoreBusy = useAppSelector((state) => getIsMarketingCubeStoreBusy(state.store_data.currentStore))
  const originFormatList = useAppSelector((state) => state.menu_data.originFormatList)
  const [stage, setStage] = useState<HeaderStage>(LEADING)

  const topArea = useMemo((): TopAreaProps | undefined => {
    const runtime = resolveMarketingCubeRuntime({
      marketingCubeData: data,
      currentRequestKey,
      isStoreBusy,
      originFormatList,
      isChineseLanguage: isMarketingCubeChineseLanguage(i18n.currentLng),
    })
    if (!data || !runtime.hasMarketingCube) return undefined
    const { top, titleBarHeight } = getArea()
    const titleHeight = top + titleBarHeight
    const content = (
      <>
        <Unfolding from={titleHeight + rpx(HEADER_RISE)}>
          <MarketingCubeContent marketingCubeData={data} runtime={runtime} titleHeight={titleHeight} />
        </Unfolding>
        <ScenePanel />
      </>
    )
    return {
      titleHeight,
      topContentUnderTitle: true,
      topContentHeaderStrategy: {
        enabled: true,
        contextKey: currentRequestKey,
        // The bar gets its ground before much has passed behind its buttons.
        leadingEndOffset: (rpx(CANVAS_HEIGHT - SCENE_OVERLAP) - titleHeight) / 2,
        expandedInset: titleHeight,
        collapsedInset: titleHeight,
      },
      renderTitleContent: () =>
        stage === LEADING ? <MenuNavBar immersive /> : <MenuNavBar place={<CompactStore />} />,
      renderTopContent: () => content,
      onHeaderStageChange: setStage,
    }
  }, [data, currentRequestKey, isStoreBusy, originFormatList, stage])

  useLayoutEffect(() => {
    if (!topArea) setStage(LEADING)
    onTopArea(topArea)
    return () => onTopArea(undefined)
  }, [topArea, onTopArea])

  return null
}
