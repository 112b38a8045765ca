import { type Ref, useImperativeHandle, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { colors } from '@/common/base-core/theme'
import { SlideLayer, type SlideLayerHandle } from '@/qv/common-components/common/modal-layer/SlideLayer'
import { CouponDishesHeader } from './CouponDishesHeader'
import { type CouponProductRequest, CouponProductSelectPanel } from './CouponProductSelectPanel'

interface CouponProductLayerProps {
  ref?: Ref<{ openAction(request?: CouponProductRequest): void; closeAction?(): void }>
  hideStatusBar?: boolean
}

/** The screen on which the customer picks the dishes that go with a product coupon. */
export default function CouponProductLayer({ ref, hideStatusBar }: CouponProductLayerProps) {
  const layer = useRef<SlideLayerHandle>(null)
  const [{ request, opening }, setShown] = useState<{ request?: CouponProductRequest; opening: number }>({
    opening: 0,
  })
  const closeAction = () => layer.current?.closeAction()
  useImperativeHandle(ref, () => ({
    openAction(next) {
      setShown({ request: next, opening: opening + 1 })
      layer.current?.openAction()
    },
    closeAction,
  }))

  const confirmAction: CouponProductRequest['onConfirm'] = (list) => {
    request?.onConfirm?.(list)
    closeAction()
  }
  return (
    <SlideLayer ref={layer} fullHeight>
      <View style={styles.page}>
        <CouponDishesHeader
          title={request?.couponInfo.couponName}
          hasStatusBarSpace={!hideStatusBar}
          onBack={closeAction}
        />
        {request && <CouponProductSelectPanel key={opening} {...request} onConfirm={confirmAction} />}
      </View>
    </SlideLayer>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.surface },
})
