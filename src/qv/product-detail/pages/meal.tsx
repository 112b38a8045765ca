/*
 * Shows the composer of a set meal, or an error view if the meal has no rounds or could not be
 * had. The opener's params come from the store and are cleared when the page unmounts;
 * useProductPage supplies the meal, the guarded way back and the wrapper around onConfirm. Choices
 * made in the composer flow back through noteChoice, so that going back can ask first.
 */
import { useEffect, useState } from 'react'
import { BasePage } from '@/common/base-components/page/BasePage'
import { store } from '@/common/base-core/store/store'
import { colors } from '@/common/base-core/theme'
import { CommonErrorView } from '@/qv/common-components/common/common-error-view/CommonErrorView'
import { MealComposer } from '@/qv/product-detail/meal/MealComposer'
import { MealHeader } from '@/qv/product-detail/meal/parts/MealHeader'
import { trackBack } from '@/qv/product-detail/meal/tracking'
import type { MealParams } from '@/qv/product-detail/state/openParams'
import { componentsData, updateMealParams } from '@/qv/product-detail/state/slice'
import { useProductPage } from './useProductPage'

/** What the opener left in the store; it goes with the page. */
function useMealParams() {
  // Kept in state because the store's entry may be replaced or cleared while this page still
  // renders.
  const [params] = useState<MealParams>(() => componentsData().meal ?? {})
  // The check is by identity: a meal opened since is another object and stays in the store.
  useEffect(
    () => () => {
      // The next set meal may have been opened while this page was leaving.
      if (componentsData().meal === params) store.dispatch(updateMealParams(null))
    },
    [params],
  )
  return params
}

/** Where a customer puts one set meal together, round by round. */
export default function SetMealPage() {
  const params = useMealParams()
  const productPage = useProductPage(params.detailInfo, params.getDetail)
  const { detail: detailInfo, defaultName } = productPage
  // Wrapped once, so that a customer who goes back while onConfirm is still running is not asked
  // about losing the choice.
  const [handed] = useState(() => ({ ...params, onConfirm: productPage.handingOver(params.onConfirm) }))

  const onClose = () => productPage.goBack(() => trackBack(params, detailInfo ?? undefined))

  // A coupon's name comes before the name from the route, and the meal's own name is the last
  // resort.
  const header = (
    <MealHeader title={params.couponName || defaultName || detailInfo?.nameCn || ''} onClose={onClose} />
  )
  // While the meal is awaited, detailInfo is undefined and only the header shows; null brings the
  // error view.
  return (
    <BasePage showCustomHeader disableScroll backgroundColor={colors.surface}>
      {detailInfo?.roundList.length ? (
        <MealComposer
          params={handed}
          detailInfo={detailInfo}
          header={header}
          onClose={onClose}
          onChoice={productPage.noteChoice}
          onDone={() => productPage.leave(params.onNavigateBack)}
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
