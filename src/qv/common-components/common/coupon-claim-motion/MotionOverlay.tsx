/*
 * Draws the layer above the coupon list: the highlight, the packet that jumps out of the source,
 * and the packets that fly. The driver supplies the movement through its graph and animated
 * styles, while the visual state says what to highlight and how many slots are needed. Slots stay
 * mounted whether or not their packet shows, so a flight needs no new views.
 */
import type { ReactNode } from 'react'
import { type ImageSourcePropType, StyleSheet, View } from 'react-native'
import { AnimatedView } from './AnimatedView'
import { MotionPacketSlot } from './MotionPacketSlot'
import type { useRnMotionDriver } from './motionDriver'
import type { Rect } from './motionMath'
import { ProceduralHighlight } from './ProceduralHighlight'
import type { HighlightRect } from './sampling'
import { DEFAULT_MAX_TARGETS } from './timing'
import type { VisualState } from './visualState'

interface HighlightInfo {
  rect: Rect
  rects: readonly HighlightRect[]
  targetIds: readonly string[]
  allTargetIds: readonly string[]
  designScale: number
}

export interface HighlightProps {
  renderHighlight?(info: HighlightInfo): ReactNode
  highlightCutoutColor?: string
}

interface MotionOverlayProps extends HighlightProps {
  driver: ReturnType<typeof useRnMotionDriver>
  visual: VisualState
  packetSource: ImageSourcePropType
  /**
   * A lower bound for the slots, not a cap: with 3 here and an overlaySlotCount of 5, five slots
   * are drawn, besides the one for slot -1.
   */
  maxTargets?: number
}

/** What blinks and flies over the list; whatever lies beneath takes the touches. */
export function MotionOverlay({ driver, visual, packetSource, ...props }: MotionOverlayProps) {
  const { maxTargets = DEFAULT_MAX_TARGETS, ...highlight } = props
  // This object is new on each drawing, but it is spread into single props, so the memo of
  // MotionPacketSlot still sees equal values.
  const packet = { graph: driver.graph, packetSource }
  return (
    <View style={[StyleSheet.absoluteFill, styles.overlay]} aria-hidden>
      <AnimatedView animated={driver.highlightAnimatedStyle} style={StyleSheet.absoluteFill}>
        <Highlight {...highlight} visual={visual} />
      </AnimatedView>
      <MotionPacketSlot {...packet} slot={-1} />
      {Array.from({ length: Math.max(maxTargets, visual.overlaySlotCount) }, (_, slot) => (
        <MotionPacketSlot key={`packet-slot-${slot}`} {...packet} slot={slot} />
      ))}
    </View>
  )
}

function Highlight({
  renderHighlight,
  highlightCutoutColor,
  visual,
}: HighlightProps & { visual: VisualState }) {
  const { scene, activeTargetIds: targetIds, allTargetIds } = visual
  if (!scene?.highlight) return null
  // A caller's renderHighlight replaces the built-in shapes entirely, and highlightCutoutColor
  // then has no effect.
  const { highlight, designScale } = scene
  if (renderHighlight) return renderHighlight({ ...highlight, targetIds, allTargetIds, designScale })
  return (
    <ProceduralHighlight
      rects={highlight.rects}
      designScale={designScale}
      highlightCutoutColor={highlightCutoutColor}
    />
  )
}

const styles = StyleSheet.create({
  overlay: { overflow: 'hidden', pointerEvents: 'none' },
})
