/*
 * Shows the composer of a two-taste pizza once its product is there. What the opener left in the
 * store is read on the first render, and useProductPage either takes the product from it or
 * fetches it. The composer reports choices back to that hook, which then knows whether leaving
 * needs a question. Header and system back share one handler, while a finished pizza leaves by the
 * opener's own way.
 */
import { useState } from 'react'
import { Header } from '@/common/base-components/Header'
import { BasePage } from '@/common/base-components/page/BasePage'
import { useBackAction } from '@/common/base-components/slideEvent'
import { colors } from '@/common/base-core/theme'
import { CommonErrorView } from '@/qv/common-components/common/common-error-view/CommonErrorView'
import { PizzaComposer } from '@/qv/product-detail/halves/PizzaComposer'
import { PizzaFooter } from '@/qv/product-detail/halves/parts/PizzaFooter'
import { PizzaStage } from '@/qv/product-detail/halves/parts/PizzaStage'
import { track } from '@/qv/product-detail/halves/tracking'
import type { DoublePizzaParams } from '@/qv/product-detail/state/openParams'
import { componentsData } from '@/qv/product-detail/state/slice'
import { useProductPage } from './useProductPage'

/**
 * Params and a fetched result are both read through this shape, so the page needn't know which of
 * them it got.
 */
type Loaded = Pick<DoublePizzaParams, 'detailInfo' | 'isSingleProduct'>

/** Where a customer puts two tastes on one pizza. */
export default function DoublePizzaPage() {
  const [params] = useState<DoublePizzaParams>(() => componentsData().doublePizza ?? {})
  // Params without detailInfo count as nothing given, which is what makes the hook call getDetail.
  const page = useProductPage<Loaded>(params.detailInfo && params, params.getDetail)
  const { detail: loaded, defaultName } = page
  // Made once, so the composer keeps the same object over renders. The first render's handingOver
  // stays good because it works on refs. While onConfirm runs, going back asks no question.
  const [handed] = useState(() => ({ ...params, onConfirm: page.handingOver(params.onConfirm) }))

  const onClose = () => page.goBack(track.back)
  useBackAction(true, onClose)

  const header = (
    <Header
      title={loaded?.detailInfo?.nameCn || defaultName || ' '}
      // The base's name begins right under a long title, and must not run into it.
      fontSize={16}
      color="#111111"
      leftIcon="back_grey"
      textAlign="flex-start"
      backgroundColor="transparent"
      onLeftClick={onClose}
    />
  )
  // A product with rounds gets the composer; null, or a product with no rounds, gets the error
  // view; undefined means still waiting, and an empty stage with a price of 0 holds the place.
  return (
    <BasePage showCustomHeader disableScroll backgroundColor={colors.surface}>
      {loaded?.detailInfo?.roundList.length ? (
        <PizzaComposer
          params={handed}
          detailInfo={loaded.detailInfo}
          isSingleProduct={loaded.isSingleProduct}
          header={header}
          onChoice={page.noteChoice}
          onDone={() => page.leave(params.onNavigateBack)}
        />
      ) : loaded !== undefined ? (
        <>
          {header}
          <CommonErrorView
            containerStyle={{ flex: 1 }}
            titleArr={['该餐品暂时无法购买']}
            btnArr={[{ text: '看看别的', handler: onClose }]}
          />
        </>
      ) : (
        <>
          <PizzaStage>{header}</PizzaStage>
          <PizzaFooter price={0} />
        </>
      )}
    </BasePage>
  )
}
