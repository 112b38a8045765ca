import type { ComponentProps } from 'react'
import {
  Pressable,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { QVGradient } from '@/qv/common-components/common/gradients/QVGradient'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { QVPrice } from '@/qv/common-components/common/QVPrice'
import { HelpIcon } from './HelpIcon'

interface BadgeProps {
  tagSize?: 'small' | 'middle'
  /** The first badge: a paid benefit, or else the picture that marks an app-only coupon. */
  isRedPacket?: boolean
  appCouponTag?: string
  /** The second: the paid card's text, or else the picture of the member's tier. */
  primeTag?: string
  vipLevelIcon?: string
}

interface QVOrderItemProps extends BadgeProps {
  orderItemStyle?: StyleProp<ViewStyle>
  title?: string
  titleStyle?: StyleProp<TextStyle>
  descText?: string
  labelUrl?: string
  labelStyle?: StyleProp<ViewStyle>
  showLeftTip?: boolean
  /** For a tap anywhere on the left part. */
  onClickLeftTip?: () => void
  /** Without it a price stands on the right. */
  rightText?: string
  rightTextStyle?: StyleProp<TextStyle>
  priceProps?: ComponentProps<typeof QVPrice>
  showRightIcon?: boolean
  /** Where the badges stand; with anything but "l" and "r" there are none. */
  tagPosition?: 'l' | 'r' | (string & {})
}

/** One row of an order's summary: what it is on the left, what it comes to on the right. */
export function QVOrderItem(props: QVOrderItemProps) {
  const { title, descText, labelUrl, rightText, onClickLeftTip, tagPosition = 'r' } = props
  const left = (
    <>
      {labelUrl ? <Picture src={labelUrl} style={[styles.label, props.labelStyle]} /> : null}
      {tagPosition === 'l' && <Badges {...props} />}
      <Text numberOfLines={1} style={[styles.title, props.titleStyle]}>
        {title}
      </Text>
      {descText ? (
        <Text numberOfLines={1} style={styles.desc}>
          {descText}
        </Text>
      ) : null}
      {props.showLeftTip && (
        <View style={styles.help}>
          <HelpIcon size={28} />
        </View>
      )}
    </>
  )
  return (
    <View style={[styles.row, props.orderItemStyle]}>
      {onClickLeftTip ? (
        <Pressable accessibilityRole="button" style={styles.left} onPress={() => onClickLeftTip()}>
          {left}
        </Pressable>
      ) : (
        <View style={styles.left}>{left}</View>
      )}
      <View style={styles.right}>
        {tagPosition === 'r' && <Badges {...props} />}
        {rightText ? (
          <Text numberOfLines={1} style={[styles.rightText, props.rightTextStyle]}>
            {rightText}
          </Text>
        ) : (
          <QVPrice size={32} step={8} {...props.priceProps} />
        )}
        {props.showRightIcon && <QVIcon type="arrow-right" size={32} color="#111111" />}
      </View>
    </View>
  )
}

const gold = [
  { offset: 0, stopColor: '#F9E5BE' },
  { offset: 0.98, stopColor: '#E9CE97' },
]

function Badges({ tagSize, isRedPacket, appCouponTag, primeTag, vipLevelIcon }: BadgeProps) {
  const isSmall = tagSize === 'small'
  return (
    <>
      {isRedPacket && (
        <QVGradient gradientStopArr={gold} style={styles.paid}>
          <Text style={styles.paidText}>付费权益</Text>
        </QVGradient>
      )}
      {!isRedPacket && appCouponTag ? (
        <Picture src={appCouponTag} style={isSmall ? styles.smallApp : styles.app} />
      ) : null}
      {primeTag ? <Text style={[styles.prime, isSmall && styles.smallPrime]}>{primeTag}</Text> : null}
      {!primeTag && vipLevelIcon ? (
        <Picture src={vipLevelIcon} style={isSmall ? styles.smallTier : styles.tier} />
      ) : null}
    </>
  )
}

const Picture = ({ src, style }: { src: string; style: StyleProp<ViewStyle> }) => (
  <NetworkImage src={src} needDefaultImage={false} style={style} />
)

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  left: { flex: 1, flexDirection: 'row', alignItems: 'center', overflow: 'hidden' },
  label: { width: rpx(32), height: rpx(32), marginRight: rpx(8) },
  title: { flexShrink: 1, fontSize: rpx(28), color: '#111111' },
  desc: { flexShrink: 0, marginLeft: rpx(8), fontSize: rpx(24), color: '#888888' },
  help: { marginLeft: rpx(8) },
  right: { flexDirection: 'row', alignItems: 'center', maxWidth: '75%', marginLeft: rpx(8) },
  rightText: { flexShrink: 1, fontSize: rpx(24), color: '#111111', textAlign: 'right' },
  paid: { height: rpx(32), marginRight: rpx(6), borderRadius: rpx(7), overflow: 'hidden' },
  paidText: { paddingHorizontal: rpx(10), fontSize: rpx(20), fontWeight: '600', color: '#462800' },
  app: { width: rpx(128), height: rpx(32) },
  smallApp: { width: rpx(96), height: rpx(24) },
  prime: {
    flexShrink: 0,
    marginRight: rpx(8),
    paddingHorizontal: rpx(4),
    borderRadius: rpx(6),
    backgroundColor: '#FBE3BC',
    fontSize: rpx(23),
    lineHeight: rpx(32),
    fontWeight: '600',
    color: '#783000',
  },
  smallPrime: { fontSize: rpx(14), lineHeight: rpx(24) },
  tier: { width: rpx(128), height: rpx(47) },
  smallTier: { width: rpx(98), height: rpx(36) },
})
