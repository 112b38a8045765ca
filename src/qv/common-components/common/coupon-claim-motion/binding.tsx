import { createContext, type ReactNode, useContext, useLayoutEffect } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { useAnimatedStyle } from './AnimatedView'
import type { AnimatedGraph, AnimatedStyle } from './animatedGraph'
import type { BindingMode, MeasuredNode } from './measurement'

export type BoundKind = 'source' | 'targetItem' | 'targetAnchor'

/** What the elements inside the caller's content know of the motion around them. */
export interface MotionBinding {
  mode: BindingMode
  register(kind: BoundKind, mode: BindingMode, id: string, node: MeasuredNode | null): void
  /** Switches the motion off: its elements are used wrongly. */
  reportError(message: string): void
  activeSourceId: string | null
  activeSourceIds?: readonly string[]
  activeTargetIds: readonly string[]
  graph?: AnimatedGraph
}

const BindingContext = createContext<MotionBinding | null>(null)
export const MotionBindingProvider = BindingContext.Provider

interface BoundElementProps {
  id: string
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/**
 * What a claim starts from; it breathes while the claim waits. The first packet leaves it where a card that
 * is as wide as the screen has its button: at the right.
 */
export function Source(props: BoundElementProps) {
  const binding = useContext(BindingContext)
  const graph = binding?.activeSourceIds?.includes(props.id) ? binding.graph : undefined
  return (
    <BoundView
      {...props}
      kind="source"
      animated={graph?.sourceScale}
      style={[props.style, graph?.sourceRasterize && styles.rasterized]}
    />
  )
}

/** A coupon that the claim yields. It stays hidden until its packet is on the way. */
export function TargetItem(props: BoundElementProps) {
  const graph = useContext(BindingContext)?.graph
  const isNew = graph?.program.targetIds.includes(props.id)
  return <BoundView {...props} kind="targetItem" animated={isNew ? graph?.targetOpacity : undefined} />
}

/** The part of the coupon that its packet lands on. */
export function TargetAnchor(props: BoundElementProps) {
  return <BoundView {...props} kind="targetAnchor" />
}

interface BoundViewProps extends BoundElementProps {
  kind: BoundKind
  animated?: AnimatedStyle
}

function BoundView({ kind, id, animated, style, children }: BoundViewProps) {
  const { mode, register, reportError } = useContext(BindingContext) ?? {}
  const view = useAnimatedStyle(animated)
  useLayoutEffect(() => {
    if (!mode || !register) return
    if (!id) return reportError?.(`a ${kind} needs an id`)
    register(kind, mode, id, view.current)
    return () => register(kind, mode, id, null)
  }, [register, kind, mode, id])
  return (
    <View ref={view} style={[style, animated?.fixed]}>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  rasterized: { willChange: 'transform' },
})
