import { type Ref, type RefObject, useImperativeHandle, useLayoutEffect, useRef } from 'react'
import { View, type ViewProps } from 'react-native'
import { elementOf } from '@/platform/element'
import type { AnimatedStyle } from './animatedGraph'

/** Binds a view to its animated style; the style's fixed part is for the view's own `style`. */
export function useAnimatedStyle(animated: AnimatedStyle | undefined): RefObject<View | null> {
  const view = useRef<View>(null)
  useLayoutEffect(() => animated?.follow(elementOf(view.current)!), [animated])
  return view
}

interface AnimatedViewProps extends ViewProps {
  ref?: Ref<View>
  animated: AnimatedStyle
}

export function AnimatedView({ ref, animated, style, ...props }: AnimatedViewProps) {
  const view = useAnimatedStyle(animated)
  useImperativeHandle(ref, () => view.current!, [])
  return <View ref={view} style={[style, animated.fixed]} {...props} />
}
