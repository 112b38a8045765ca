import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { env } from '@/common/base-core/env'
import { oru } from '@/common/base-core/oru'

interface PayCouponBtnProps {
  /** "zfq" for a coupon of Alipay; any other is one of WeChat. */
  typeCode?: string
  renderReceiveBtn?: ReactNode
  style?: StyleProp<ViewStyle>
}

/** Around the button for a payment coupon, which only the brand's mini-program can give. */
export function PayCouponBtn({ typeCode, renderReceiveBtn, style }: PayCouponBtnProps) {
  const platform = typeCode === 'zfq' ? '支付宝' : '微信'
  const brand = env.configs.businessName === 'zdk' ? 'Zedoka' : 'Torvanel'
  return (
    <View style={style}>
      {/* Only looks like a button: the tap is the one above it. */}
      <View aria-hidden style={styles.untouchable}>
        {renderReceiveBtn}
      </View>
      <ThrottleButton
        accessibilityLabel="领取"
        style={StyleSheet.absoluteFill}
        onClick={() => oru.showToast(`请前往${platform}${brand}会员小程序领取`)}
      />
    </View>
  )
}

const styles = StyleSheet.create({ untouchable: { pointerEvents: 'none' } })
