/*
 * Lays out a level's benefits in a horizontal strip, four to a screen, and snaps it to one of two
 * pages when a drag ends. The page number is the only state that is drawn: it decides where the
 * next drag leads and which dot is wide. Pressing a benefit reports the click and then opens its
 * details, for locked benefits too.
 */
import { useRef, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { screen, ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { tracker } from '@/common/tracking/tracker'
import { type DragScrollHandle, DragScrollView } from '@/platform/components/drag-scroll/DragScrollView'
import { Svg } from '@/platform/components/Svg'
import { useOneAtATime } from '@/platform/oneAtATime'
import type { Benefit } from '@/qv/mineVip/wire'
import { levelToneOf } from './levelTones'
import { stripPageAfter } from './stripPages'

interface BenefitCardProps {
  benefits: Benefit[]
  /**
   * The level on view, which decides colours and locks; `userlevel` is the member's own and is
   * only passed on to the tracker and the details page.
   */
  viplevel: number
  userlevel: number
}

/**
 * Also sets the width of an item: 375 / 4 = 93.75 units, so four fill a screen and eight fill both
 * pages.
 */
const perPage = 4

/** The benefits of the level in a strip of two pages; each opens its details. */
export function BenefitCard({ benefits, viplevel, userlevel }: BenefitCardProps) {
  const strip = useRef<DragScrollHandle>(null)
  // Counts from 1, as the dots do.
  const [page, setPage] = useState(1)
  const snappedAt = useRef(0)
  const { ink, soft } = levelToneOf(viplevel)
  // Four benefits fit one screen and get neither dots nor snapping; a fifth brings the double
  // width and both.
  const hasTwoPages = benefits.length > perPage

  const openBenefitDetail = useOneAtATime(async (benefit: Partial<Benefit> = {}) => {
    // A benefit without a code of its own is reported under the other event name with the id
    // "default". For the details page a group code wins over the single code, and isGroupCode
    // tells that page which of the two it received.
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

  function onBenefitStripScrollEnd(offset: number) {
    const now = Date.now()
    // A drag end within 200 ms of the last accepted one is dropped, so one gesture can't turn the
    // page twice. After a snap at 1000, an end at 1150 is ignored and one at 1200 counts.
    if (now - snappedAt.current < 200) return
    snappedAt.current = now
    const next = stripPageAfter(page, offset, ypx(screen.width))
    // The dots change at once, while the strip is still gliding to its page.
    setPage(next)
    strip.current?.scrollTo(next === 1 ? 0 : screen.width, { animated: true })
  }

  return (
    <View style={styles.frame}>
      <DragScrollView
        ref={strip}
        horizontal
        onScrollEndDrag={hasTwoPages ? onBenefitStripScrollEnd : undefined}
        contentContainerStyle={hasTwoPages && styles.twoPages}
      >
        {benefits.map((benefit) => {
          // Measured against the level on view, not the member's own: a benefit from level 4 is
          // locked on the page of level 3, even for a member of level 4.
          const isLocked = benefit.fromLevel > viplevel
          return (
            <Pressable
              key={benefit.name}
              role="link"
              aria-label={benefit.name}
              onPress={() => openBenefitDetail(benefit)}
              style={styles.benefit}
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
      </DragScrollView>
      {hasTwoPages && (
        <View style={styles.dots}>
          {[1, 2].map((each) => (
            <View
              key={each}
              style={[styles.dot, { backgroundColor: ink }, each !== page && styles.otherDot]}
            />
          ))}
        </View>
      )}
    </View>
  )
}

/**
 * Placed over the icon's corner. It is drawn beside the dimmed icon rather than inside it, so it
 * keeps its full colour.
 */
function Lock({ color }: { color: string }) {
  return (
    <Svg width={ypx(14)} height={ypx(14)} viewBox="0 0 14 14" fill="none" style={styles.lock}>
      <rect x="2" y="6" width="10" height="7" rx="1.500" fill={color} />
      <path d="M4.500 6V4a2.500 2.500 0 0 1 5 0v2" stroke={color} strokeWidth={1.4} />
    </Svg>
  )
}

const styles = StyleSheet.create({
  frame: { marginTop: ypx(16) },
  twoPages: { width: '200%' },
  benefit: { width: ypx(375 / perPage), alignItems: 'center' },
  dots: { flexDirection: 'row', justifyContent: 'center', gap: ypx(4), marginTop: ypx(10) },
  dot: { width: ypx(10), height: ypx(3), borderRadius: ypx(2) },
  otherDot: { width: ypx(4), opacity: 0.35 },
  icon: { width: ypx(44), height: ypx(44) },
  locked: { opacity: 0.35 },
  lock: { position: 'absolute', top: ypx(30), left: '62%' },
  name: { marginTop: ypx(8), fontSize: ypx(13), fontWeight: '500' },
  hint: { marginTop: ypx(2), fontSize: ypx(10) },
})
