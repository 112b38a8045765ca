import { useEffect, useRef, useState } from 'react'
import { Header } from '@/common/base-components/Header'
import { BasePage } from '@/common/base-components/page/BasePage'
import { useBackAction } from '@/common/base-components/slideEvent'
import { nav } from '@/common/base-core/nav'
import { colors } from '@/common/base-core/theme'
import { throttleBack } from '@/common/base-core/throttleBack'
import { getCurrentInstance } from '@/platform/navigation/currentInstance'
import { CommonErrorView } from '@/qv/common-components/common/common-error-view/CommonErrorView'
import { PizzaComposer } from '@/qv/product-detail/halves/PizzaComposer'
import { PizzaFooter } from '@/qv/product-detail/halves/parts/PizzaFooter'
import { PizzaStage } from '@/qv/product-detail/halves/parts/PizzaStage'
import { track } from '@/qv/product-detail/halves/tracking'
import type { DoublePizzaParams } from '@/qv/product-detail/state/openParams'
import { componentsData } from '@/qv/product-detail/state/slice'

type Loaded = Pick<DoublePizzaParams, 'detailInfo' | 'isSingleProduct'>

/** What the opener left in the store, and the product: undefined while it is awaited, empty when there is none. */
function useOpening() {
  const [params] = useState<DoublePizzaParams>(() => componentsData().doublePizza ?? {})
  const [loaded, setLoaded] = useState<Loaded | undefined>(params.detailInfo && params)
  useEffect(() => {
    if (!params.detailInfo)
      Promise.resolve(params.getDetail?.()).then(
        (detail) => setLoaded(detail ?? {}),
        () => setLoaded({}),
      )
  }, [params])
  return { params, loaded }
}

/** Where a customer puts two tastes on one pizza. */
export default function DoublePizzaPage() {
  const { params, loaded } = useOpening()
  const [defaultName] = useState<string | undefined>(() => getCurrentInstance().router?.params.name)

  // The way back and the hand-over of the pizza can cross; only one of them leaves the page.
  const hasLeft = useRef(false)
  function leave(goBack: () => unknown = () => nav.navigateBack()) {
    if (!hasLeft.current) goBack()
    hasLeft.current = true
  }
  function onClose() {
    track.back()
    throttleBack(() => leave())
  }
  useBackAction(true, onClose)

  const header = (
    <Header
      title={loaded?.detailInfo?.nameCn || defaultName || ' '}
      color="#111111"
      leftIcon="back_grey"
      textAlign="flex-start"
      backgroundColor="transparent"
      onLeftClick={onClose}
    />
  )
  return (
    <BasePage showCustomHeader disableScroll backgroundColor={colors.surface}>
      {loaded?.detailInfo?.roundList.length ? (
        <PizzaComposer
          params={params}
          detailInfo={loaded.detailInfo}
          isSingleProduct={loaded.isSingleProduct}
          header={header}
          onDone={() => leave(params.onNavigateBack)}
        />
      ) : loaded ? (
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
