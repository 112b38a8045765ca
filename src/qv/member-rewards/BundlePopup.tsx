import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { ypx } from '@/common/base-core/metrics'
import { FittedText } from '@/platform/components/FittedText'
import { LinearGradient } from '@/platform/components/LinearGradient'
import { CentredLayer } from './CentredLayer'
import { RewardStamp } from './RewardStamp'
import type { RewardCard } from './rewardCards'
import { rewardToneOf } from './rewardTones'
import { RewardLabel } from './TagView'

interface BundlePopupProps {
  title: string
  rewards: RewardCard[]
  level: number
  onPress: (card: RewardCard) => unknown
  onClose: () => void
}

const diagonal = { x1: 0, y1: 0, x2: 1, y2: 1 }

/** The coupons of one bundle, each with what can be done with it. */
export function BundlePopup({ title, rewards, level, onPress, onClose }: BundlePopupProps) {
  const { bundle } = rewardToneOf(level)
  const isMany = rewards.length > 4
  return (
    <CentredLayer label={title} zIndex={99} cross={{ size: 31.5, gap: 18 }} onClose={onClose}>
      <LinearGradient
        stops={bundle.ground.map((color, offset) => ({ offset, color }))}
        axis={diagonal}
        style={styles.box}
      >
        <View style={styles.head}>
          <FittedText accessibilityRole="header" style={[styles.title, { color: bundle.title }]}>
            {title}
          </FittedText>
        </View>
        <ScrollView
          style={styles.list}
          contentContainerStyle={[styles.rewards, isMany && styles.fromLeft]}
          showsVerticalScrollIndicator={false}
        >
          {rewards.map((card) => (
            <BundleReward key={card.rewardCode} card={card} level={level} onPress={() => onPress(card)} />
          ))}
        </ScrollView>
      </LinearGradient>
    </CentredLayer>
  )
}

function BundleReward({ card, level, onPress }: { card: RewardCard; level: number; onPress: () => unknown }) {
  const { bundle } = rewardToneOf(level)
  const { rewardTitle, rewardTag, rewardIcon, btnText, isOpacity, tipicon } = card
  return (
    <Pressable
      role="button"
      aria-label={`${rewardTitle}，${btnText ?? ''}`}
      onPress={onPress}
      style={styles.card}
    >
      <View style={[styles.cardBody, isOpacity && styles.faded]}>
        <Text numberOfLines={1} style={[styles.name, { color: bundle.title }]}>
          {rewardTitle}
        </Text>
        <NetworkImage src={rewardIcon} mode="aspectFit" needDefaultImage={false} style={styles.picture} />
        <View style={[styles.button, { backgroundColor: bundle.button }]}>
          <Text style={[styles.buttonText, { color: bundle.buttonText }]}>{btnText}</Text>
        </View>
      </View>
      {Boolean(rewardTag) && (
        <RewardLabel
          rewardTag={rewardTag}
          userLevel={level}
          colors={bundle}
          veil={isOpacity ? bundle.tagVeil : undefined}
          primaryColorStyle={{ color: bundle.tagText }}
        />
      )}
      {tipicon && <RewardStamp stamp={tipicon} color={bundle.title} style={styles.stamp} />}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  box: { width: ypx(300), borderRadius: ypx(12) },
  head: { height: ypx(62), alignItems: 'center', justifyContent: 'center', paddingHorizontal: ypx(20) },
  title: { fontSize: ypx(24), fontWeight: '700' },
  list: { maxHeight: ypx(310) },
  rewards: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', paddingBottom: ypx(16) },
  fromLeft: { justifyContent: 'flex-start', paddingHorizontal: ypx(21) },
  card: {
    width: ypx(109),
    height: ypx(114),
    marginVertical: ypx(10),
    marginHorizontal: ypx(9.5),
    borderRadius: ypx(8),
    backgroundColor: 'rgba(255, 255, 255, 0.14)',
    boxShadow: 'inset 0 0 0 1px rgba(255, 255, 255, 0.35)',
  },
  cardBody: { flex: 1, alignItems: 'center', justifyContent: 'space-evenly', paddingTop: ypx(6) },
  faded: { opacity: 0.4 },
  name: { maxWidth: '94%', fontSize: ypx(13), fontWeight: '500' },
  picture: { width: ypx(79), height: ypx(53) },
  button: {
    minWidth: ypx(50),
    height: ypx(18),
    paddingHorizontal: ypx(8),
    borderRadius: ypx(18),
    alignItems: 'center',
    justifyContent: 'center',
  },
  buttonText: { fontSize: ypx(10), fontWeight: '500' },
  stamp: { position: 'absolute', top: ypx(32), right: ypx(2) },
})
