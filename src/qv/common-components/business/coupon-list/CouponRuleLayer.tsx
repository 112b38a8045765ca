import { type Ref, useImperativeHandle, useRef, useState } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { isIPhoneX, rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { WINDOW_HEIGHT } from '@/qv/common-components/common/commonComponentsConstants'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { SlideLayer, type SlideLayerHandle } from '@/qv/common-components/common/modal-layer/SlideLayer'
import { QVTitleView } from '@/qv/common-components/common/QVTitleView'
import { SafeArea } from '@/qv/common-components/common/SafeArea'

interface CouponRules {
  activityName?: string
  couponDesc?: string
  timePeriod?: string
  /** -1 is without limit. */
  reusableCount?: number | string
}

export interface CouponRuleLayerHandle {
  openAction(rules: CouponRules): void
  closeAction(): void
}

interface CouponRuleLayerProps {
  ref?: Ref<CouponRuleLayerHandle>
  needSafeArea?: boolean
  /** "redPacket" takes all the height that it may. */
  couponType?: string
  /** In points; the sheet keeps `diffHeight` free above itself. */
  windowHeight?: number
  diffHeight?: number
  /** In design units. */
  yellowTipHeight?: number
}

/** The sheet that says when, how often and on which conditions a coupon can be used. */
export function CouponRuleLayer({ ref, needSafeArea = true, couponType, ...room }: CouponRuleLayerProps) {
  const { windowHeight = WINDOW_HEIGHT, diffHeight = rpx(400), yellowTipHeight = 0 } = room
  const layer = useRef<SlideLayerHandle>(null)
  const [{ activityName, couponDesc, timePeriod, reusableCount }, setRules] = useState<CouponRules>({})
  const closeAction = () => layer.current?.closeAction()
  useImperativeHandle(ref, () => ({
    openAction(rules) {
      setRules(rules)
      layer.current?.openAction()
    },
    closeAction,
  }))

  const height = windowHeight - diffHeight - rpx(yellowTipHeight)
  const maxHeight = height - rpx(100) - rpx(98) - (needSafeArea && isIPhoneX ? 33 : 0)
  return (
    <SlideLayer ref={layer}>
      <View style={[styles.panel, couponType === 'redPacket' ? { height } : { maxHeight: height }]}>
        <QVTitleView title={activityName} handleRight={closeAction} />
        <ScrollView showsVerticalScrollIndicator={false} style={[styles.scroll, { maxHeight }]}>
          <View style={styles.times}>
            <QVIcon type="clock" size={24} color={colors.textSoft} />
            <Text style={styles.text}>{timePeriod}</Text>
            <Text style={[styles.text, styles.count]}>
              {Number(reusableCount) === -1 ? '使用次数不限制' : `可使用${reusableCount}次`}
            </Text>
          </View>
          <Text style={styles.label}>使用条件</Text>
          <Text style={styles.text}>{couponDesc}</Text>
        </ScrollView>
        {needSafeArea && <SafeArea />}
      </View>
    </SlideLayer>
  )
}

const styles = StyleSheet.create({
  panel: { borderTopLeftRadius: rpx(24), borderTopRightRadius: rpx(24), backgroundColor: colors.surface },
  scroll: { marginBottom: rpx(98), paddingHorizontal: rpx(32) },
  times: { flexDirection: 'row', alignItems: 'center', gap: rpx(8), marginTop: rpx(12) },
  count: { marginLeft: rpx(32) },
  label: {
    marginTop: rpx(32),
    marginBottom: rpx(12),
    fontSize: rpx(28),
    fontWeight: '500',
    color: '#111111',
  },
  text: { fontSize: rpx(26), lineHeight: rpx(44), color: colors.textSoft },
})
