/*
 * Draws a dialog's card from the record that useData returns, and keeps no state of its own. Which
 * parts appear, their heights and the button widths are settled there, so this side only places
 * them in a column: title, text, buttons, with the caller's extra nodes in between. The dots and
 * the cross lie over that column and take no room in it.
 */
import type { ReactNode } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { ExButton, ThrottleButton } from '@/common/base-components/buttons'
import { X } from '@/common/base-components/icons'
import { rpx } from '@/common/base-core/metrics'
import { classStyles, registerClasses } from '@/common/base-core/styleClasses'
import { colors } from '@/common/base-core/theme'
import { evenLines } from '@/platform/evenLines'
import type { useData } from './useData'

/** The white card with everything that a dialog can hold. */
export function PopupBody(props: ReturnType<typeof useData>) {
  // The caller's style comes last and so wins over both the card's look and the class.
  return (
    <View style={[styles.card, classStyles(props.className), props.style]}>
      {props.showTop3Dots && <Dots style={props.dotsStyle} />}
      {props.showTitle && (
        <View style={[styles.titleBox, props.titleStyles.titleBox]}>
          <ScrollView tabIndex={-1} showsVerticalScrollIndicator={false} style={styles.scroll}>
            <Text accessibilityRole="header" style={[styles.title, props.titleStyles.title]}>
              {props.title}
            </Text>
          </ScrollView>
        </View>
      )}
      {props.renderTitle}
      <Content {...props} />
      {props.renderScrollViewBottom}
      <Buttons {...props} />
      {props.renderBottom}
      {props.showClose && (
        <ThrottleButton accessibilityLabel="关闭" style={styles.close} onClick={props.onClose}>
          <X size={20} color="#979797" />
        </ThrottleButton>
      )}
    </View>
  )
}

/**
 * The row has no left or right offset, so the card's centred alignment puts it in the middle of
 * the upper edge.
 */
function Dots({ style }: { style: { backgroundColor: string } }) {
  return (
    <View style={styles.dots}>
      {[1, 2, 3].map((dot) => (
        <View key={dot} style={[styles.dot, style]} />
      ))}
    </View>
  )
}

type Part = Pick<
  ReturnType<typeof useData>,
  'showScrollView' | 'showContent' | 'scrollY' | 'ctnStyle' | 'boxStyle' | 'children'
>

/**
 * Without a scroll area there are two cases: a custom body gives its children bare, and hidden
 * content gives nothing. Otherwise the minimum height goes to the scroll area, its container and
 * the inner box alike, so that a short text is centred in it: a line of rpx(42) under a title sits
 * in the middle of rpx(56).
 */
function Content({ showScrollView, showContent, scrollY, ctnStyle, boxStyle, children }: Part): ReactNode {
  if (!showScrollView) return showContent ? children : null
  return (
    <ScrollView
      scrollEnabled={scrollY}
      showsVerticalScrollIndicator={false}
      style={[styles.scroll, ctnStyle]}
      contentContainerStyle={{ minHeight: ctnStyle.minHeight }}
    >
      <View style={[styles.content, boxStyle]}>{children}</View>
    </ScrollView>
  )
}

/**
 * An empty list gives no row at all, since even an empty one would take its height or padding. The
 * throttle settings stand before the spread, so a button's own throttleName or wait replaces them.
 */
function Buttons({ buttons, btnDirection }: Pick<ReturnType<typeof useData>, 'buttons' | 'btnDirection'>) {
  if (buttons.length === 0) return null
  return (
    <View style={[styles.buttons, btnDirection === 'column' ? styles.stacked : styles.sideBySide]}>
      {buttons.map(({ key, btnProp, viewStyle }) => (
        <View key={key} style={viewStyle}>
          <ExButton throttleName="debounce" wait={500} {...btnProp} />
        </View>
      ))}
    </View>
  )
}

/**
 * The numbers hang together: a card of 640 less twice 48 padding leaves 544 for the buttons, which
 * one whole button fills, while two halves of 256 leave a gap of 32. Stacked buttons run in
 * reverse, so the first of the list lands at the bottom. The scroll style's flexGrow of 0 keeps a
 * short text from stretching its area.
 */
const styles = StyleSheet.create({
  card: {
    width: rpx(640),
    alignItems: 'center',
    borderRadius: rpx(16),
    backgroundColor: colors.surface,
  },
  dots: { position: 'absolute', top: 0, zIndex: 1, flexDirection: 'row', columnGap: rpx(20) },
  dot: { width: rpx(20), height: rpx(20) },
  close: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: rpx(80),
    height: rpx(80),
    borderRadius: rpx(40),
    alignItems: 'center',
    justifyContent: 'center',
  },
  titleBox: { width: rpx(544), maxHeight: rpx(264), justifyContent: 'center' },
  title: {
    ...evenLines,
    textAlign: 'center',
    fontSize: rpx(32),
    lineHeight: rpx(44),
    fontWeight: '500',
    color: colors.text,
  },
  scroll: { flexGrow: 0, overscrollBehavior: 'none' },
  content: { width: rpx(544), alignItems: 'center', justifyContent: 'center' },
  buttons: { alignSelf: 'stretch', paddingHorizontal: rpx(48) },
  sideBySide: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: rpx(168),
  },
  stacked: { flexDirection: 'column-reverse', paddingTop: rpx(40), paddingBottom: rpx(16) },
})

registerClasses({ 'bc-pop-ctn': styles.card })
