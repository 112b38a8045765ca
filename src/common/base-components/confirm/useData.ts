/*
 * Turns the properties of a dialog into settled values that PopupBody can draw as they are:
 * defaults filled in, heights worked out, the title's style split, buttons given keys and widths.
 * It uses no React hook and keeps nothing between calls, so the defaults from the configuration
 * and the theme are read afresh each time. Where styles are flattened the later entry wins, which
 * makes the order in those arrays matter.
 */
import { StyleSheet, type TextStyle, type ViewStyle } from 'react-native'
import { env } from '@/common/base-core/env'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import type { ButtonRecord, ConfirmContentProps } from './ConfirmContent'

export const getConfirmDotsColor = () => colors.brand

const titleTop = rpx(64)
const gapBelowTitle = rpx(16)
const titleHeight = rpx(44)
const buttonWidths = { whole: rpx(544), half: rpx(256) }
const smallLabel = { fontSize: rpx(28) }

/** The text's own share of a style; the rest places its box. */
const ofText = /^(font|text|color$|line|letter)/

/**
 * With { color: 'red', marginTop: 5 } the title gets the colour and its box the margin.
 */
function splitTitleStyle(style: TextStyle): { title: TextStyle; titleBox: ViewStyle } {
  const entries = Object.entries(style)
  return {
    title: Object.fromEntries(entries.filter(([key]) => ofText.test(key))),
    titleBox: Object.fromEntries(entries.filter(([key]) => !ofText.test(key))),
  }
}

/**
 * The label serves as key, so two buttons with the same label need keys of their own. The first of
 * several stacked buttons becomes a text button with a small label, but its own type and txtStyle
 * still win. A button that brings a width gets no wrapper width.
 */
function normalised(buttons: ButtonRecord[], direction: 'row' | 'column') {
  const isColumn = direction === 'column'
  return buttons.map(({ key, ...record }, position) => {
    const isLesser = isColumn && buttons.length > 1 && position === 0
    const hasWidth = StyleSheet.flatten(record.style)?.width !== undefined
    const width = buttons.length === 1 || isColumn ? buttonWidths.whole : buttonWidths.half
    return {
      key: key ?? record.txt,
      btnProp: isLesser
        ? { type: 'txt' as const, ...record, txtStyle: [smallLabel, record.txtStyle] }
        : record,
      viewStyle: hasWidth ? undefined : { width },
    }
  })
}

/** How the body is drawn, from what the caller says of the dialog. */
export function useData({
  custom = false,
  title,
  titleStyle,
  showContent = true,
  scrollY = true,
  scrollStyle,
  ctnStyle,
  showTop3Dots = env.configs.confirmShowTop3Dots !== false,
  top3DotsColor = getConfirmDotsColor(),
  onClose,
  btnList = [],
  btnDirection = 'row',
  ...rest
}: Omit<ConfirmContentProps, 'showAnimation'>) {
  const showTitle = Boolean(title) && !custom
  const showScrollView = !custom && showContent
  // The title's line and the gap below it come off the text's limits, so a dialog is equally high
  // with or without a one-line title: 64 + 44 + 16 + 56 = 64 + 116 = 180.
  const taken = showTitle ? titleHeight + gapBelowTitle : 0
  const minHeight = showScrollView ? rpx(116) - taken : rpx(108)

  const ownTitleStyle: TextStyle = StyleSheet.flatten([{ marginTop: titleTop }, showTitle && titleStyle])
  // Whichever block stands uppermost carries the top margin. With title and text that is the
  // title, and the text keeps just the gap; a block that stands alone takes over the title's
  // margin and style.
  const contentStyle: TextStyle = StyleSheet.flatten([
    { marginTop: showTitle ? gapBelowTitle : 0 },
    !(showTitle && showScrollView) && ownTitleStyle,
    { minHeight, maxHeight: rpx(528) - taken },
    showScrollView && scrollStyle,
  ])
  return {
    ...rest,
    showTop3Dots,
    dotsStyle: { backgroundColor: top3DotsColor },
    showClose: Boolean(onClose),
    onClose,
    showTitle,
    title,
    // Without a scroll area below it the title takes that area's place.
    titleStyles: splitTitleStyle(showScrollView ? ownTitleStyle : contentStyle),
    showScrollView,
    ctnStyle: contentStyle as ViewStyle,
    scrollY,
    boxStyle: [{ minHeight: contentStyle.minHeight }, ctnStyle],
    showContent,
    buttons: normalised(btnList, btnDirection),
    btnDirection,
  }
}
