/*
 * Turns a level's benefits into carousel pages and hands page changes back through onChange. The
 * parent owns the chosen index, so a swipe moves the highlight once the parent passes a new
 * current. The tone of viplevel colours the cards, and a benefit that starts above that level
 * carries a label naming the level it needs.
 */
import { StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { LinearGradient } from '@/platform/components/LinearGradient'
import { Carousel } from '@/qv/common-components/common/swiper/Carousel'
import { levelToneOf } from '@/qv/mineVip/level/levelTones'
import type { Benefit } from '@/qv/mineVip/wire'

interface BenefitSwiperProps {
  benefits: Benefit[]
  current: number
  viplevel: number
  /** The level from which each benefit is there, in words. */
  levelName: (level: number) => string
  onChange: (index: number) => void
}

const downwards = { x1: 0, y1: 0, x2: 0, y2: 1 }

/** The level's benefits side by side, the chosen one in the middle and a little higher. */
export function BenefitSwiper({ benefits, current, viplevel, levelName, onChange }: BenefitSwiperProps) {
  const { card, cardInk, ink } = levelToneOf(viplevel)
  // Names serve as page keys, so they must differ within one level. A colour's index is its
  // gradient offset, which puts a pair at 0 and 1. With viplevel 2, a benefit from level 3 gets
  // the lock label and one from level 2 does not.
  const pages = benefits.map(({ name, icon, fromLevel }, index) => ({
    key: name,
    content: (
      <View style={[styles.slide, index !== current && styles.lower]}>
        <LinearGradient
          stops={card.map((color, offset) => ({ offset, color }))}
          axis={downwards}
          style={styles.ground}
        />
        <NetworkImage src={icon} needDefaultImage={false} style={styles.icon} />
        {fromLevel > viplevel && (
          <View style={styles.lock}>
            <Text numberOfLines={1} style={styles.lockText}>
              {levelName(fromLevel)}可享
            </Text>
          </View>
        )}
        <Text numberOfLines={1} style={[styles.name, { color: index === current ? cardInk : ink }]}>
          {name}
        </Text>
      </View>
    ),
  }))
  // The lead of 36.5 plus half the page length, 13.5, makes 50, which centres the chosen page in a
  // span of 100. Change both numbers together.
  return (
    <View style={styles.frame}>
      <Carousel pages={pages} current={current} pageLength={27} lead={36.5} onChange={onChange} />
    </View>
  )
}

/**
 * The shift comes before the scale, so a lowered slide moves by the full 15.
 */
const styles = StyleSheet.create({
  frame: { width: '100%', height: ypx(160) },
  slide: { alignItems: 'center', height: ypx(140) },
  lower: { transform: [{ translateY: ypx(15) }, { scale: 0.92 }], opacity: 0.75 },
  ground: { position: 'absolute', top: 0, width: ypx(88), height: ypx(140), borderRadius: ypx(14) },
  icon: { width: ypx(52), height: ypx(52), marginTop: ypx(20) },
  lock: {
    position: 'absolute',
    bottom: ypx(42),
    zIndex: 1,
    paddingHorizontal: ypx(6),
    borderRadius: ypx(4),
    backgroundColor: colors.surface,
  },
  lockText: { fontSize: ypx(10), lineHeight: ypx(16), color: '#555' },
  name: { position: 'absolute', bottom: ypx(16), fontSize: ypx(13), fontWeight: '600' },
})
