import { View } from 'react-native'
import { SAFE_BOTTOM_HEIGHT } from './commonComponentsConstants'

interface SafeAreaProps {
  /** Phones without a home indicator get a space too. */
  showSafeArea?: boolean
  backgroundColor?: string
}

/** The space below the last thing of a screen or sheet. */
export function SafeArea({ showSafeArea = false, backgroundColor }: SafeAreaProps) {
  return <View style={{ height: SAFE_BOTTOM_HEIGHT || (showSafeArea ? 46 : 0), backgroundColor }} />
}
