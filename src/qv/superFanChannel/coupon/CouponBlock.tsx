import { StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import { useChannel } from '@/qv/superFanChannel/DataControl'
import type { Block, CouponConfig } from '@/qv/superFanChannel/wire'
import { useCouponBlock } from './useCouponBlock'
import { useScanCouponConfig } from './useScanCouponConfig'

interface CouponBlockProps {
  item: Block<CouponConfig>
  /** In design units, like the button's. */
  width?: number
  buttonWidth?: number
  buttonBottom?: number
  /** Lies more quietly between two coupons while it does nothing. */
  pale?: boolean
}

/** A picture of a coupon with the button that claims it, and afterwards leads to where it is used. */
export function CouponBlock(props: CouponBlockProps) {
  const { item, width = 702, buttonWidth = 606, buttonBottom = 32, pale = false } = props
  const { componentId, componentType, sortNo, areaIndex = 0, configObj } = item
  const { scanCouponConfig, load } = useScanCouponConfig({ cid: configObj.scanCouponId })
  const { look, press } = useCouponBlock(item, scanCouponConfig, load)
  const { cid, routerParams } = useChannel()
  if (!look.isShown) return null
  const isClosed = look.stage === 'closed'
  return (
    <ExView
      expInfo={{
        id: componentId,
        positionId: `superFanChannel_${sortNo}_${areaIndex}`,
        ext: { cid, storeCode: routerParams.storeCode, componentType, activityId: configObj.scanCouponId },
      }}
      style={[styles.block, { width: rpx(width) }]}
    >
      <View role="group" aria-label={configObj.title}>
        <NetworkImage
          src={look.picture}
          mode="widthFix"
          needDefaultImage={false}
          proportion={width / 340}
          style={{ width: rpx(width) }}
        />
        <View style={[styles.place, { bottom: rpx(buttonBottom) }]}>
          <ThrottleButton
            aria-disabled={isClosed}
            disabled={isClosed}
            style={[
              styles.button,
              { width: rpx(buttonWidth) },
              isClosed && (pale ? styles.pale : styles.closed),
            ]}
            onClick={press}
          >
            <Text style={[styles.text, isClosed && pale && styles.paleText]}>{look.buttonText}</Text>
          </ThrottleButton>
        </View>
      </View>
    </ExView>
  )
}

const styles = StyleSheet.create({
  block: { minHeight: rpx(200), overflow: 'hidden', borderRadius: rpx(16) },
  place: { position: 'absolute', right: 0, left: 0, alignItems: 'center' },
  button: {
    height: rpx(84),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(42),
    backgroundColor: colors.brand,
  },
  closed: { backgroundColor: '#d6d6d6' },
  pale: { backgroundColor: colors.line },
  text: { color: colors.surface, fontSize: rpx(32), fontWeight: 'bold' },
  paleText: { color: colors.textFaint },
})
