import type { CSSProperties } from 'react'

/** What react-native-web hands on to the browser, and the types of React Native do not know. */
type BrowserStyle = Pick<
  CSSProperties,
  | 'animationDuration'
  | 'animationIterationCount'
  | 'animationTimingFunction'
  | 'backdropFilter'
  | 'backgroundImage'
  | 'transformStyle'
  | 'clipPath'
  | 'contain'
  | 'containIntrinsicHeight'
  | 'contentVisibility'
  | 'maskImage'
  | 'overflowAnchor'
  | 'overflowX'
  | 'overflowY'
  | 'overscrollBehavior'
  | 'overscrollBehaviorX'
  | 'overscrollBehaviorY'
  | 'scrollPaddingBottom'
  | 'scrollSnapAlign'
  | 'scrollSnapType'
  | 'textOverflow'
  | 'textShadow'
  | 'textWrap'
  | 'touchAction'
  | 'transitionDelay'
  | 'transitionDuration'
  | 'transitionProperty'
  | 'transitionTimingFunction'
  | 'visibility'
  | 'whiteSpace'
  | 'willChange'
  | 'wordBreak'
>

declare module 'react-native' {
  interface ViewProps {
    /** Neither taps nor the focus reach what is in it, such as the second tap on a layer that is leaving. */
    inert?: boolean
  }
  interface ViewStyle extends BrowserStyle {
    animationKeyframes?: Record<string, BrowserStyle | { transform: string }>[]
  }
  interface ImageStyle extends BrowserStyle {}
}
