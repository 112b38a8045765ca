import { useRef } from 'react'
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  Pressable,
  ScrollView,
  StyleSheet,
  Text,
  View,
} from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { screen, ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { tracker } from '@/common/tracking/tracker'
import { Svg } from '@/platform/components/Svg'
import { useOneAtATime } from '@/platform/oneAtATime'
import type { Benefit } from '@/qv/mineVip/wire'
import { levelToneOf } from './levelTones'
import { stripPageAfter } from './stripPages'

interface BenefitCardProps {
  benefits: Benefit[]
  viplevel: number
  userlevel: number
}

const perPage = 4

/** The benefits of the level in a strip of two pages; each opens its details. */
export function BenefitCard({ benefits, viplevel, userlevel }: BenefitCardProps) {
  const strip = useRef<ScrollView>(null)
  const state = useRef({ page: 1, offset: 0, snappedAt: 0 })
  const { ink, soft } = levelToneOf(viplevel)
  const hasTwoPages = benefits.length > perPage

  const openBenefitDetail = useOneAtATime(async (benefit: Partial<Benefit> = {}) => {
    const { benefitCode, benefitGroupCode } = benefit
    tracker.onClickEvent(
      benefitCode ? 'membercenter_benefits' : 'membercenter_benefitdetails',
      { userlevel, viplevel },
      { id: benefitCode || 'default' },
    )
    await nav.navigateTo('@/qv/mineVip/equity', {
      code: benefitGroupCode || benefitCode,
      isGroupCode: Boolean(benefitGroupCode),
      viplevel,
      userlevel,
    })
  })

  function onBenefitStripScrollEnd({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
    const now = Date.now()
    if (!hasTwoPages || now - state.current.snappedAt < 200) return
    const offset = nativeEvent.contentOffset?.x ?? state.current.offset
    const page = stripPageAfter(state.current.page, offset, ypx(screen.width))
    state.current = { page, offset, snappedAt: now }
    strip.current?.scrollTo({ x: page === 1 ? 0 : screen.width, animated: true })
  }

  return (
    <ScrollView
      ref={strip}
      horizontal
      scrollEnabled={hasTwoPages}
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={16}
      onScroll={({ nativeEvent }) => {
        state.current.offset = nativeEvent.contentOffset.x
      }}
      onScrollEndDrag={onBenefitStripScrollEnd}
      style={styles.strip}
    >
      {benefits.map((benefit) => {
        const isLocked = benefit.fromLevel > viplevel
        return (
          <Pressable
            key={benefit.name}
            role="link"
            aria-label={benefit.name}
            onPress={() => openBenefitDetail(benefit)}
            style={[styles.benefit, hasTwoPages && styles.ofMany]}
          >
            <View style={isLocked && styles.locked}>
              <NetworkImage src={benefit.icon} needDefaultImage={false} style={styles.icon} />
            </View>
            {isLocked && <Lock color={ink} />}
            <Text numberOfLines={1} style={[styles.name, { color: ink }]}>
              {benefit.name}
            </Text>
            <Text numberOfLines={1} style={[styles.hint, { color: soft }]}>
              {benefit.hint}
            </Text>
          </Pressable>
        )
      })}
    </ScrollView>
  )
}

function Lock({ color }: { color: string }) {
  return (
    <Svg width={ypx(14)} height={ypx(14)} viewBox="0 0 14 14" fill="none" style={styles.lock}>
      <rect x="2" y="6" width="10" height="7" rx="1.500" fill={color} />
      <path d="M4.500 6V4a2.500 2.500 0 0 1 5 0v2" stroke={color} strokeWidth={1.4} />
    </Svg>
  )
}

const styles = StyleSheet.create({
  strip: { flexGrow: 0, marginTop: ypx(16) },
  benefit: { width: ypx(375 / perPage), alignItems: 'center' },
  // A glimpse of the next one shows that there is more.
  ofMany: { width: ypx(86) },
  icon: { width: ypx(44), height: ypx(44) },
  locked: { opacity: 0.35 },
  lock: { position: 'absolute', top: ypx(30), left: '62%' },
  name: { marginTop: ypx(8), fontSize: ypx(13), fontWeight: '500' },
  hint: { marginTop: ypx(2), fontSize: ypx(10) },
})
