/*
 * Draws one sheet from the props and state of FloatLayoutSheet. The layer holds the mask and, over
 * it, a slider of the layer's size that carries the sheet and the free space beside it.
 * useSheetMotion gets the state and returns the refs and drag handlers for these views. The close
 * button, the back action, a drag and a tap beside the sheet all end in `close`.
 */
import { useRef } from 'react'
import { Pressable, ScrollView, StyleSheet, View } from 'react-native'
import { createPanHandlers, useBackAction } from '@/common/base-components/slideEvent'
import { rpx, screen } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { useFocusInside, withoutFocusRing } from '@/platform/focus'
import { FloatLayoutBottomBar } from './FloatLayoutBottomBar'
import type { FloatLayoutProps, OpenOptions } from './FloatLayoutSheet'
import { SheetHead } from './SheetHead'
import { useRoomForKeyboard, useSheetMotion } from './useSheetMotion'

interface SheetLayerProps extends FloatLayoutProps {
  opened: boolean
  /**
   * True from close until the slide out has ended; opened stays true for as long.
   */
  leaving: boolean
  /**
   * From the latest call of open; a value missing here falls back to the prop of the same name.
   */
  options: OpenOptions
  usableHeight: number
  close: (event?: unknown, source?: string) => void
  /**
   * Has to be called after each slide, in or out: until then FloatLayoutSheet ignores open and
   * close.
   */
  onSlideEnd: () => void
}

const cornerRadius: Record<string, number> = { default: 24, big: 40 }

/** What is seen of a sheet: the mask, the sheet itself, and the space beside it that closes it. */
export function SheetLayer(props: SheetLayerProps) {
  const { opened, leaving, options, usableHeight, close, onSlideEnd } = props
  const { showMask = true, disableMaskClose = false, enableBackClose = true, useRootSiblings = true } = props
  const { direction = 'bottom', maxRate = 0.7, zIndex = 50, btnList, style } = props
  const fromBelow = direction === 'bottom'
  // `||` lets an empty headerType fall through to type. The result also sets the corners:
  // "half-dialog" becomes "big" with 40 units, and an unknown name gets square ones.
  const asked = props.headerType || props.type || 'default'
  const layout = asked === 'half-dialog' ? 'big' : asked
  const radius = rpx(cornerRadius[layout] ?? 0)
  // Handed on to the row of buttons so that it matches a recoloured sheet; bottomStyle can still
  // change it.
  const { backgroundColor } = StyleSheet.flatten(style) ?? {}
  const closesBeside = showMask && !disableMaskClose

  const sheet = useRef<View>(null)
  const makeRoom = useRoomForKeyboard(sheet, fromBelow)
  const { mask, slider, dragHandlers } = useSheetMotion({
    fromBelow,
    opened,
    leaving,
    options,
    onSlideEnd,
    onDraggedAway: closesBeside ? () => close(undefined, 'mask') : undefined,
  })
  // Calls close without arguments, so the owner is told no source. It stays on during the slide
  // out, when close returns early.
  useBackAction(opened && enableBackClose, () => close())
  // Without a mask the page stays usable, so focus is not held in the sheet.
  useFocusInside(sheet, opened && !leaving && showMask)

  // The height takes its rate with `||`, so 0 means the prop's, while zIndex uses `??`, so 0
  // counts. With 800 points usable and no rate given, the sheet gets at most 560.
  return (
    <View
      {...(useRootSiblings && enableBackClose ? createPanHandlers() : undefined)}
      style={[
        StyleSheet.absoluteFill,
        styles.layer,
        { zIndex: options.zIndex ?? zIndex },
        !opened && styles.closed,
      ]}
    >
      {showMask && (
        <View
          ref={mask}
          style={[StyleSheet.absoluteFill, styles.mask, props.maskStyle, leaving && styles.touchable]}
        />
      )}
      <View
        ref={slider}
        inert={leaving}
        style={[StyleSheet.absoluteFill, styles.slider, fromBelow ? styles.below : styles.above]}
      >
        <Pressable
          aria-hidden
          tabIndex={-1}
          style={[styles.beside, !showMask && styles.untouchable]}
          onPress={(event) => closesBeside && close(event, 'mask')}
        />
        <View
          ref={sheet}
          role="dialog"
          aria-modal={showMask}
          aria-label={props.title}
          tabIndex={-1}
          onFocus={makeRoom}
          style={[
            styles.sheet,
            withoutFocusRing,
            !showMask && styles.raised,
            { maxHeight: (options.maxRate || maxRate) * usableHeight },
            { borderTopLeftRadius: radius, borderTopRightRadius: radius },
            style,
          ]}
        >
          <View {...dragHandlers}>
            <SheetHead {...props} layout={layout} onClose={(event) => close(event, 'btn')} />
            {props.renderHeader}
          </View>
          {props.scrollY ? (
            <ScrollView
              style={props.scrollStyle}
              contentContainerStyle={!btnList && styles.lastInSheet}
              showsVerticalScrollIndicator={props.showScrollbar ?? false}
            >
              {props.children}
            </ScrollView>
          ) : (
            props.children
          )}
          {btnList && (
            <FloatLayoutBottomBar
              btnList={btnList}
              style={[backgroundColor && { backgroundColor }, props.bottomStyle]}
              {...props.bottomProps}
            />
          )}
          {props.renderModal}
        </View>
      </View>
    </View>
  )
}

/**
 * The free space comes first in the markup: column puts it above the sheet, column-reverse below.
 * The slider starts 120% of its height away, more than the sheet alone needs to be out of sight.
 */
const styles = StyleSheet.create({
  layer: { pointerEvents: 'box-none' },
  closed: { display: 'none' },
  mask: { pointerEvents: 'none', backgroundColor: 'rgba(0, 0, 0, 0.65)', opacity: 0 },
  slider: { pointerEvents: 'box-none' },
  below: { flexDirection: 'column', transform: [{ translateY: '120%' }] },
  above: { flexDirection: 'column-reverse', transform: [{ translateY: '-120%' }] },
  beside: { flex: 1 },
  untouchable: { pointerEvents: 'none' },
  // It takes the taps that the leaving sheet no longer does, so that none reaches the page.
  touchable: { pointerEvents: 'auto' },
  sheet: { backgroundColor: colors.surface, overflow: 'hidden' },
  // Sets the sheet off from the page where no mask does.
  raised: { boxShadow: '0 0 16px rgba(0, 0, 0, 0.12)' },
  // The last line of a scrolled text stays clear of the home indicator.
  lastInSheet: { paddingBottom: screen.iphoneXBottomHolderHeight },
})
