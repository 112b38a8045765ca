import { Pressable, StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { LinearGradient } from '@/platform/components/LinearGradient'
import { Svg } from '@/platform/components/Svg'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { RewardStamp } from '@/qv/member-rewards/RewardStamp'
import type { RewardCard } from '@/qv/member-rewards/rewardCards'
import { rewardToneOf } from '@/qv/member-rewards/rewardTones'

type Size = 'single' | 'double' | 'three'

interface BenefitCouponProps {
  card: RewardCard
  level: number
  /** By how many benefits there are. */
  size: Size
  onPress(): unknown
}

const downwards = { x1: 0, y1: 0, x2: 0, y2: 1 }

/** A benefit with what can be done with it, in the colours of the member's level. */
export function BenefitCoupon({ card, level, size, onPress }: BenefitCouponProps) {
  const { rewardTitle, rewardTag, rewardIcon, btnText = '', tipicon, isOpacity } = card
  const { text, tag, tagCorner } = rewardToneOf(level)
  const isSingle = size === 'single'
  const meetsRibbon = size === 'three' && rewardTag && rewardTitle.length > 4
  const ground = [
    { offset: 0, color: tag, opacity: 0.16 },
    { offset: 1, color: tag, opacity: 0.42 },
  ]
  return (
    <Pressable role="button" aria-label={`${rewardTitle}，${btnText}`} style={styles[size]} onPress={onPress}>
      <LinearGradient
        stops={ground}
        axis={downwards}
        style={[styles.body, isSingle ? styles.wide : styles.tall, isOpacity && styles.faded]}
      >
        {isSingle && <Picture src={rewardIcon} isSmall />}
        <Text
          numberOfLines={1}
          style={[
            styles.name,
            isSingle && styles.wideName,
            meetsRibbon && styles.besideRibbon,
            { color: text },
          ]}
        >
          {rewardTitle}
        </Text>
        {!isSingle && <Picture src={rewardIcon} />}
        <View style={styles.button}>
          <Text numberOfLines={1} style={[styles.buttonText, isSingle && styles.wideText, { color: text }]}>
            {btnText}
          </Text>
          {!tipicon && <QVIcon type="arrow-right" size={20} color={text} />}
        </View>
      </LinearGradient>
      {Boolean(rewardTag) && <Ribbon text={rewardTag} color={tagCorner} />}
      {tipicon && <RewardStamp stamp={tipicon} color={text} style={styles.stamp} />}
    </Pressable>
  )
}

const Picture = ({ src, isSmall = false }: { src?: string; isSmall?: boolean }) => (
  <NetworkImage
    src={src}
    mode="aspectFit"
    needDefaultImage={false}
    style={isSmall ? styles.smallPicture : styles.picture}
  />
)

/** Lies across the upper right corner. */
function Ribbon({ text, color }: { text: string; color: string }) {
  return (
    <View style={styles.ribbon}>
      <Svg width="100%" height="100%" viewBox="0 0 44 36" style={StyleSheet.absoluteFill}>
        <path d="M0 0H20L44 17.500V32Z" fill={color} />
      </Svg>
      <Text numberOfLines={1} style={styles.ribbonText}>
        {text}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  single: { width: ypx(335), height: ypx(69), borderRadius: ypx(8), overflow: 'hidden' },
  double: { width: ypx(165), height: ypx(114), borderRadius: ypx(8), overflow: 'hidden' },
  three: { width: ypx(109), height: ypx(114), borderRadius: ypx(8), overflow: 'hidden' },
  body: { flex: 1, alignItems: 'center' },
  wide: { flexDirection: 'row', paddingLeft: ypx(10), paddingRight: ypx(22) },
  tall: { justifyContent: 'space-between', paddingTop: ypx(10), paddingBottom: ypx(4) },
  faded: { opacity: 0.55 },
  name: { maxWidth: '92%', fontSize: ypx(13), fontWeight: '500' },
  /** A little lower, where the ribbon leaves room for a long name. */
  besideRibbon: {
    alignSelf: 'flex-start',
    marginTop: ypx(6),
    marginLeft: ypx(7),
    fontSize: ypx(11),
    lineHeight: ypx(16),
  },
  wideName: { flex: 1, marginLeft: ypx(10), fontWeight: '700' },
  picture: { width: ypx(79), height: ypx(53) },
  smallPicture: { width: ypx(67), height: ypx(45) },
  button: { flexDirection: 'row', alignItems: 'center' },
  buttonText: { fontSize: ypx(13), fontWeight: '500' },
  wideText: { fontSize: ypx(12), fontWeight: '700' },
  ribbon: { position: 'absolute', top: 0, right: 0, width: ypx(44), height: ypx(36) },
  ribbonText: {
    position: 'absolute',
    top: ypx(7),
    left: ypx(1),
    width: ypx(50),
    textAlign: 'center',
    fontSize: ypx(8),
    lineHeight: ypx(11),
    fontWeight: '600',
    color: colors.surface,
    transform: [{ rotate: '36deg' }],
  },
  stamp: { position: 'absolute', top: '50%', right: ypx(4), marginTop: ypx(-25) },
})
