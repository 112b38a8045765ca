/*
 * Draws a dialog that slides up over the page and scrolls its content beneath a title bar and a
 * row of tabs. Each scroll event goes through one handler, which notes the offset, decides which
 * bars show, passes the position on to the tabs and sets the hint that more lies below. Taps that
 * close the sheet, like the back action, call onClose and move nothing themselves: the sheet goes
 * down once its owner hands back `leaving`, and onSettled tells when that way has ended. The owner
 * reaches in through a handle for scrolling, the toast and a fresh measurement.
 */
import { type Ref, useEffect, useImperativeHandle, useMemo, useRef, useState } from 'react'
import { Pressable, ScrollView, type ScrollViewProps, StyleSheet, View, type ViewStyle } from 'react-native'
import { createPanHandlers, useBackAction } from '@/common/base-components/slideEvent'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { debounce } from '@/platform/callLimits'
import { useFocusInside, withoutFocusRing } from '@/platform/focus'
import { wantsMotion } from '@/platform/motion'
import { WINDOW_HEIGHT } from '@/qv/common-components/common/commonComponentsConstants'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { heightOf, layerOrder } from '@/qv/common-components/common/modal-layer/sheetMotion'
import { ComboGifToast } from './ComboGifToast'
import { ComboMoreView, type ComboMoreViewHandle } from './ComboMoreView'
import { ComboTitleView } from './ComboTitleView'
import type { PopLayoutProps } from './PopLayout'
import { PopLayoutHeader } from './PopLayoutHeader'
import { type PartLayouts, usePartInView } from './usePartInView'
import { type PopMotion, usePopMotion } from './usePopMotion'

export interface PopSheetHandle {
  scrollTo(y: number): void
  showToast(): void
  measureContent(): void
}

/**
 * The onClose of PopLayoutProps is left out because PopMotion brings its own, which takes the
 * speed of the throw.
 */
interface PopSheetProps extends Omit<PopLayoutProps, 'onOpen' | 'onClose'>, PopMotion {
  ref?: Ref<PopSheetHandle>
  zIndex?: number
  layouts: PartLayouts
}

/** What is seen of the sheet: the mask, the card on a scroll view as large as the screen, and the bars over it. */
export function PopSheet({ ref, zIndex, layouts, leaving, onClose, onSettled, ...props }: PopSheetProps) {
  const { titleBarHeight, screenTop = 0, top_hold_min_height, descInfoHeight = 0, long_image } = props
  const root = useRef<View>(null)
  const scroller = useRef<ScrollView>(null)
  const content = useRef<View>(null)
  const more = useRef<ComboMoreViewHandle>(null)
  // Kept in a ref because showMore alone reads it, so a new offset by itself asks for no render.
  const scrolled = useRef(0)
  // True once the content has gone up by the title bar's height: the header then shows and the
  // card loses its round corners.
  const [isFull, setFull] = useState(false)
  const [isPastTabs, setPastTabs] = useState(false)
  const [hasToast, setToast] = useState(false)
  // Speed 0 stands for a tap: if the owner hands it back in `leaving`, usePopMotion takes its even
  // timing instead of that of a throw.
  const close = () => onClose(0)

  // A finger takes the body alone: the bars stay while the content is scrolled down.
  const { mask, sheet, body } = usePopMotion({ leaving, onClose, onSettled })
  useFocusInside(root, !leaving)
  // Also while it leaves: a second step back would take the page away under it.
  useBackAction(true, close)

  const scrollTo = (y: number) => scroller.current?.scrollTo({ y, animated: wantsMotion() })
  const followParts = usePartInView({ layouts, scrollTo, changeRoundListIndex: props.changeRoundListIndex })
  // Measures the content and not the card, whose minHeight already fills this room. Both sides are
  // floored so that a fraction of a point does not count: with 756 points of room, a content of
  // 756.4 fits and one of 757 overflows.
  const overflows = () => Math.floor(WINDOW_HEIGHT - screenTop) < Math.floor(heightOf(content.current))
  // Made once, so that layout events and calls through the handle share one timer across renders.
  // It can bring the hint up but does not take it away; that is left to onScroll.
  const measureContent = useMemo(
    () => debounce(() => overflows() && more.current?.set_more_view_ref_opacity({ opacity: 1 }), 500),
    [],
  )
  // Drops a measurement that is still waiting when the sheet is unmounted.
  useEffect(() => measureContent.cancel, [])
  // The handle can be built once because what it holds works through refs, a state setter and the
  // memoized measureContent.
  useImperativeHandle(ref, () => ({ scrollTo, showToast: () => setToast(true), measureContent }), [])

  const onScroll: ScrollViewProps['onScroll'] = ({ nativeEvent }) => {
    const { contentOffset, contentSize, layoutMeasurement } = nativeEvent
    const { y } = contentOffset
    scrolled.current = y
    setFull(y >= titleBarHeight)
    setPastTabs(y >= rpx(430) + descInfoHeight)
    followParts(y)
    more.current?.set_more_view_ref_opacity({})
    // Floored like the heights above, as offsets may be fractions: with a content of 1500 in a
    // view of 800, the end is reached from 700 on, so 700.6 counts and 699.9 does not.
    const isAtEnd = Math.floor(contentSize.height - layoutMeasurement.height) <= Math.floor(y)
    if (overflows()) more.current?.set_more_view_ref_opacity({ opacity: isAtEnd ? 0 : 1 })
  }
  const showMore = () => {
    // Goes on by one window less the title bar and a further strip, so that some of what was in
    // view stays. From offset 0 with a window of 800, a bar of 44 and a strip of 220, the target
    // is 536.
    const target = scrolled.current + WINDOW_HEIGHT - titleBarHeight - rpx(440)
    if (target > 0) scrollTo(target)
  }

  // A group page draws renderPop in place of ComboMoreView, so `more` stays null there and the
  // optional calls on it do nothing.
  const isGroup = props.pageType === 'sgroup'
  // The mask lies beside the sheet and not in it, since it fades in place while the sheet moves.
  // The tap areas above the card and over the status bar are hidden from assistive technology and
  // the tab order, because the labelled arrow button closes the sheet as well.
  return (
    <View
      ref={root}
      role="dialog"
      aria-modal
      aria-label={props.title}
      tabIndex={-1}
      {...createPanHandlers()}
      style={[StyleSheet.absoluteFill, withoutFocusRing, { zIndex: layerOrder(zIndex) }]}
    >
      <View ref={mask} style={[StyleSheet.absoluteFill, styles.mask]} />
      <View ref={sheet} inert={Boolean(leaving)} style={[StyleSheet.absoluteFill, styles.sheet]}>
        <View ref={body} style={styles.body}>
          <ScrollView
            ref={scroller}
            showsVerticalScrollIndicator={false}
            scrollEventThrottle={16}
            onScroll={onScroll}
            style={styles.scroll}
          >
            <Pressable aria-hidden tabIndex={-1} style={{ height: top_hold_min_height }} onPress={close} />
            <View style={[styles.card, { minHeight: WINDOW_HEIGHT - screenTop }, isFull && styles.square]}>
              <View ref={content} onLayout={measureContent}>
                <ComboTitleView
                  title={props.title}
                  titleBarHeight={titleBarHeight}
                  isClear={Boolean(long_image) && !isFull}
                />
                {props.children}
              </View>
              <Pressable
                accessibilityRole="button"
                accessibilityLabel="收起"
                style={[styles.down, { height: titleBarHeight }]}
                onPress={close}
              >
                <View style={[styles.badge, Boolean(long_image) && styles.onPicture]}>
                  <QVIcon type="arrow-down" size={40} color={long_image ? '#fff' : '#616161'} />
                </View>
              </Pressable>
            </View>
          </ScrollView>
        </View>
        {Boolean(props.customBottom) && props.renderBottom}
        {isGroup ? (
          props.renderPop
        ) : (
          <ComboMoreView
            ref={more}
            product={props.product}
            getType={props.getType}
            uniqueId={props.uniqueId}
            bottomPosition={props.bottomPosition}
            onClick={showMore}
          />
        )}
        <View style={[styles.tabs, { top: top_hold_min_height }, !isPastTabs && unseen]}>
          {props.renderStickyHeader?.()}
        </View>
        <View style={[styles.header, !isFull && unseen]}>
          <PopLayoutHeader title={props.title} titleLines={props.titleLines} onLeftClick={close} />
          <Pressable
            aria-hidden
            tabIndex={-1}
            style={[styles.statusBar, { height: screenTop }]}
            onPress={close}
          />
        </View>
        {hasToast && <ComboGifToast onEnd={() => setToast(false)} />}
      </View>
    </View>
  )
}

/** Its owner measures it all the time. */
const unseen: ViewStyle = { visibility: 'hidden' }

/**
 * The mask's opacity of 0 and the sheet's shift of 100% are where the motion starts from; without
 * them the sheet would stand in place during the delay before it comes up.
 */
const styles = StyleSheet.create({
  scroll: { overscrollBehavior: 'none' },
  mask: { opacity: 0, backgroundColor: 'rgba(0, 0, 0, 0.65)' },
  sheet: { transform: 'translateY(100%)' },
  body: { flex: 1 },
  card: {
    borderTopLeftRadius: rpx(24),
    borderTopRightRadius: rpx(24),
    overflow: 'hidden',
    backgroundColor: colors.surface,
  },
  square: { borderTopLeftRadius: 0, borderTopRightRadius: 0 },
  down: {
    position: 'absolute',
    top: 0,
    right: 0,
    zIndex: 1000,
    width: rpx(112),
    alignItems: 'center',
    justifyContent: 'center',
  },
  badge: {
    width: rpx(48),
    height: rpx(48),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(24),
    backgroundColor: '#f2f2f2',
  },
  onPicture: { backgroundColor: 'rgba(0, 0, 0, 0.35)' },
  tabs: { position: 'absolute', left: 0, right: 0, zIndex: 99 },
  header: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 999 },
  statusBar: { position: 'absolute', top: 0, left: 0, right: 0 },
})
