import { type Ref, useImperativeHandle, useRef, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { STATUS_BAR_HEIGHT } from '@/qv/common-components/common/commonComponentsConstants'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { SlideLayer, type SlideLayerHandle } from '@/qv/common-components/common/modal-layer/SlideLayer'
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
        <View style={[styles.header, !hideStatusBar && styles.belowStatusBar]}>
          <View style={styles.bar}>
            <Text role="heading" numberOfLines={1} style={styles.title}>
              {request?.couponInfo.couponName}
            </Text>
            <Pressable role="button" aria-label="返回" style={styles.back} onPress={closeAction}>
              <QVIcon type="arrow-left" size={56} color="#333333" />
            </Pressable>
          </View>
        </View>
        {request && <CouponProductSelectPanel key={opening} {...request} onConfirm={confirmAction} />}
      </View>
    </SlideLayer>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.surface },
  header: { backgroundImage: 'linear-gradient(#FFE3DF, #FFFFFF)' },
  belowStatusBar: { paddingTop: STATUS_BAR_HEIGHT },
  bar: { alignItems: 'center', justifyContent: 'center', height: ypx(44) },
  title: { maxWidth: '76%', fontSize: ypx(17), fontWeight: '500', color: '#111111' },
  back: { position: 'absolute', left: 0, padding: ypx(8) },
})
