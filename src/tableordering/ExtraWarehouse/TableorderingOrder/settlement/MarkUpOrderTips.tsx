import { collectTabsOf, gapOf } from '@tableKit/collectOrder/collectTabs'
import { useEffect, useRef, useState } from 'react'
import { type LayoutChangeEvent, Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { playSteps, wantsMotion } from '@/platform/motion'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { openMarkUpOrderMenu } from './markUpOrder'
import { dealSmallYellowTextColor } from './yellowStrip'

/** Points a second. */
const speed = 30
const gap = ypx(40)

/** What a little more would bring: it runs by when it is too long. */
export function MarkUpOrderTips() {
  const tips = useAppSelector(({ orders }) => orders.collectOrderYellowTip)
  const [tab] = collectTabsOf(tips)
  const text = tab
    ? gapOf(tab, tips)
        .text.map(({ content }) => content)
        .join('')
    : ''
  if (!tab || !text) return null
  return (
    <View role="group" aria-label="凑单提示" style={styles.bar}>
      <Text style={styles.tag}>凑单更划算</Text>
      <RunningText key={text} text={text} />
      <Pressable role="button" style={styles.button} onPress={() => openMarkUpOrderMenu(Number(tab.type))}>
        <Text style={styles.buttonText}>去凑单</Text>
        <QVIcon type="arrow-right" size={20} color={colors.kitRed} />
      </Pressable>
    </View>
  )
}

/** A second copy follows the first, so that the text runs without a gap. */
function RunningText({ text }: { text: string }) {
  const row = useRef<View>(null)
  const [width, setWidth] = useState({ window: 0, line: 0 })
  const measure = (part: 'window' | 'line') => (event: LayoutChangeEvent) => {
    const measured = event.nativeEvent.layout.width
    setWidth((known) => ({ ...known, [part]: measured }))
  }
  const isTooLong = width.line > width.window && width.window > 0
  useEffect(() => {
    if (!isTooLong || !wantsMotion()) return
    const distance = width.line + gap
    return playSteps(
      row.current,
      [
        { look: { transform: 'translateX(0px)' }, duration: 1500 },
        {
          look: { transform: `translateX(${-distance}px)` },
          duration: (distance / speed) * 1000,
          easing: 'linear',
        },
      ],
      { isEndless: true },
    )
  }, [isTooLong, width.line])
  return (
    <View style={styles.window} onLayout={measure('window')}>
      <View ref={row} style={styles.copies}>
        <StripText text={text} onLayout={measure('line')} />
        {isTooLong && <StripText text={text} />}
      </View>
    </View>
  )
}

function StripText({ text, onLayout }: { text: string; onLayout?(event: LayoutChangeEvent): void }) {
  return (
    <View aria-hidden={!onLayout} onLayout={onLayout}>
      <Text style={styles.text}>
        {dealSmallYellowTextColor(text).map(({ type, content }, place) => (
          <Text key={`${place}${content}`} style={type === 'number' && styles.number}>
            {content}
          </Text>
        ))}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: ypx(8),
    height: ypx(34),
    paddingHorizontal: ypx(12),
    borderTopLeftRadius: ypx(12),
    borderTopRightRadius: ypx(12),
    backgroundColor: '#FFF3DC',
  },
  tag: {
    minWidth: ypx(58),
    height: ypx(20),
    paddingHorizontal: ypx(3),
    borderRadius: ypx(4),
    overflow: 'hidden',
    textAlign: 'center',
    whiteSpace: 'nowrap',
    fontSize: ypx(10),
    lineHeight: ypx(20),
    color: colors.surface,
    backgroundColor: colors.kitRed,
  },
  window: { flex: 1, height: ypx(20), overflow: 'hidden' },
  copies: { position: 'absolute', left: 0, top: 0, flexDirection: 'row', gap },
  text: { whiteSpace: 'nowrap', fontSize: ypx(12), lineHeight: ypx(20), color: '#5C3A00' },
  number: { fontWeight: '600', color: colors.kitRed },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    width: ypx(65),
    height: ypx(20),
    borderWidth: 1,
    borderRadius: ypx(10),
    borderColor: colors.kitRed,
    backgroundColor: colors.surface,
  },
  buttonText: { fontSize: ypx(12), fontWeight: '700', color: colors.kitRed },
})
