import { useEffect, useRef, useState } from 'react'
import { BasePage } from '@/common/base-components/page/BasePage'
import { nav } from '@/common/base-core/nav'
import { store } from '@/common/base-core/store/store'
import { colors } from '@/common/base-core/theme'
import { throttleBack } from '@/common/base-core/throttleBack'
import { getCurrentInstance } from '@/platform/navigation/currentInstance'
import { CommonErrorView } from '@/qv/common-components/common/common-error-view/CommonErrorView'
import { MealComposer } from '@/qv/product-detail/meal/MealComposer'
import { MealHeader } from '@/qv/product-detail/meal/parts/MealHeader'
import { trackBack } from '@/qv/product-detail/meal/tracking'
import type { ProductDetail } from '@/qv/product-detail/model/records'
import type { MealParams } from '@/qv/product-detail/state/openParams'
import { componentsData, updateMealParams } from '@/qv/product-detail/state/slice'

/** What the opener left in the store, and the set meal: undefined while it is awaited, null when there is none. */
function useOpening() {
  const [params] = useState<MealParams>(() => componentsData().meal ?? {})
  const [detailInfo, setDetailInfo] = useState<ProductDetail | null | undefined>(params.detailInfo)
  useEffect(() => {
    if (!params.detailInfo)
      Promise.resolve(params.getDetail?.()).then(
        (detail) => setDetailInfo(detail ?? null),
        () => setDetailInfo(null),
      )
    return () => {
      // The next set meal may have been opened while this page was leaving.
      if (componentsData().meal === params) store.dispatch(updateMealParams(null))
    }
  }, [params])
  return { params, detailInfo }
}

/** Where a customer puts one set meal together, round by round. */
export default function SetMealPage() {
  const { params, detailInfo } = useOpening()
  const [defaultName] = useState<string | undefined>(() => getCurrentInstance().router?.params.name)

  // The way back and the hand-over of the set meal can cross; only one of them leaves the page.
  const hasLeft = useRef(false)
  function leave(goBack: () => unknown = () => nav.navigateBack()) {
    if (!hasLeft.current) goBack()
    hasLeft.current = true
  }
  function onClose() {
    throttleBack(() => {
      trackBack(params, detailInfo ?? undefined)
      leave()
    })
  }

  const header = (
    <MealHeader title={params.couponName || defaultName || detailInfo?.nameCn || ''} onClose={onClose} />
  )
  return (
    <BasePage showCustomHeader disableScroll backgroundColor={colors.surface}>
      {detailInfo?.roundList.length ? (
        <MealComposer
          params={params}
          detailInfo={detailInfo}
          header={header}
          onClose={onClose}
          onDone={() => leave(params.onNavigateBack)}
        />
      ) : (
        <>
          {header}
          {detailInfo !== undefined && (
            <CommonErrorView
              containerStyle={{ flex: 1 }}
              titleArr={['该套餐暂时无法购买']}
              btnArr={[{ text: '看看别的', handler: onClose }]}
            />
          )}
        </>
      )}
    </BasePage>
  )
}
