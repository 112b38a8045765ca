import type { ViewStyle } from 'react-native'

/** The view scrolls until it is so far from its list's top, and stays there while its parent is in view. */
export const pinnedAt = (top: number) => ({ position: 'sticky', top }) as unknown as ViewStyle
