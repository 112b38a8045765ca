import type { ReactNode } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import type { Tab } from './TabContainer'

interface TabContentItemProps {
  tab: Tab
  index: number
  currentIndex: number
  width: number
  height?: number
  renderItem(tab: Tab, index: number, currentIndex: number): ReactNode
  paneStyle?: StyleProp<ViewStyle>
}

/** One tab's pane, for callers outside: the wallet has one list for all its tabs. */
export function TabContentItemComponent(props: TabContentItemProps) {
  const { tab, index, currentIndex, width, height, renderItem, paneStyle } = props
  return (
    <View key={tab.id} style={[{ width, height }, paneStyle]}>
      {renderItem(tab, index, currentIndex)}
    </View>
  )
}
