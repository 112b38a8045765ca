import { useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { layoutService } from '@/common/base-core/layoutService'
import { rpx } from '@/common/base-core/metrics'
import { SPECIAL_PRODUCT_FLAG } from '@/qv/ordering-shared/productCodes'
import type { ProductDetail } from '@/qv/product-detail/model/records'
import { ProductDetailContent } from '@/qv/product-detail/sheet/ProductDetailContent'
import { ProductPicture, ProductSheet } from '@/qv/product-detail/sheet/ProductSheet'
import { getTDParams, trackClick, trackPage } from '@/qv/product-detail/sheet/productEvents'
import type { SingleParams } from '@/qv/product-detail/state/openParams'
import { SingleFooter } from './SingleFooter'

interface SingleProductSheetProps {
  product: ProductDetail
  params: SingleParams
  pageFrom?: 'meal' | 'TRADEUP'
  onClose: () => void
}

const FOOTER_HEIGHT = 170

/** One product without choices: its picture, its description and the way to add it. */
export function SingleProductSheet({ product, params, pageFrom, onClose }: SingleProductSheetProps) {
  const inMeal = pageFrom === 'meal'
  const [isDone, setDone] = useState(false)
  const isConfirmed = useRef(false)
  const [tracked] = useState(() => ({
    ...getTDParams(product, inMeal),
    ...(pageFrom === 'TRADEUP' && { type: 'tradeup' }),
  }))
  useEffect(() => trackPage('mealdetails_page', tracked), [tracked])

  function explainRefusal() {
    const isSpice =
      product.specialProductFlag === SPECIAL_PRODUCT_FLAG.PEPPERY && product.productItemType === 'SINGLE'
    const message =
      params.addHotLevelDisableToast || (!inMeal && params.plusDisabled && isSpice && '已选择辣度')
    if (message) layoutService.toast(message)
  }

  function onBtnClick(choice: { buyWithCard: boolean; quantity: number }) {
    if (product.isSoldOut || params.plusDisabled) return explainRefusal()
    if (isConfirmed.current) return
    trackClick(inMeal ? 'mealdetails_ok' : 'mealdetails_choose', tracked, product.linkId)
    if (!params.onConfirm) return
    isConfirmed.current = true
    setDone(true)
    params.onConfirm({ detailInfo: product, ...choice })
  }

  return (
    <ProductSheet
      title={product.name}
      long_image={product.imgUrlY}
      product={tracked.product}
      getType={tracked.type}
      bottomPosition={FOOTER_HEIGHT}
      renderBottom={<SingleFooter {...{ product, params }} hasStepper={!pageFrom} onPress={onBtnClick} />}
      isDone={isDone}
      onClose={() => {
        trackClick('mealdetails_close', { type: tracked.type })
        onClose()
      }}
    >
      <ProductPicture wide={product.imgUrlY} square={product.imgUrlS} />
      <View style={styles.details}>
        <ProductDetailContent data={product} hideen_bottom />
      </View>
    </ProductSheet>
  )
}

const styles = StyleSheet.create({
  details: { paddingTop: rpx(12), paddingBottom: rpx(FOOTER_HEIGHT) },
})
