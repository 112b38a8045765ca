import { createContext, type ReactNode, type Ref, useContext, useImperativeHandle, useState } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { clamp } from '@/common/base-core/number'

export interface Tab {
  id: number | string
  /** Of a 375-wide design. */
  width: number
  /** The badge. */
  edge?: number | string
}

interface TabContextValue<Item extends Tab> {
  tabs: Item[]
  currentIndex: number
  switchTo(index: number): void
}

const TabContext = createContext<TabContextValue<Tab> | null>(null)

export function useTabContext<Item extends Tab>(): TabContextValue<Item> {
  const context = useContext(TabContext)
  if (!context) throw new Error('useTabContext must be used within TabContainer')
  return context as unknown as TabContextValue<Item>
}

export interface TabContainerHandle {
  switchTo(index: number): void
}

interface TabContainerProps {
  ref?: Ref<TabContainerHandle>
  tabs: Tab[]
  initialIndex?: number
  disableIndexChange?: boolean
  style?: StyleProp<ViewStyle>
  onChange?(index: number, before: number): void
  children?: ReactNode
}

const within = (index: number, { length }: Tab[]) => clamp(index, 0, Math.max(0, length - 1))

/** Keeps which of its tabs is selected, for everything inside it. */
export function TabContainer(props: TabContainerProps) {
  const { ref, tabs, initialIndex = 0, disableIndexChange = false, style, onChange, children } = props
  const [chosen, setChosen] = useState(initialIndex)
  // Tabs may have gone.
  const currentIndex = within(chosen, tabs)

  function switchTo(index: number) {
    if (disableIndexChange || !tabs[index] || index === currentIndex) return
    setChosen(index)
    onChange?.(index, currentIndex)
  }
  useImperativeHandle(ref, () => ({ switchTo }))
  return (
    <TabContext value={{ tabs, currentIndex, switchTo }}>
      <View style={[styles.container, style]}>{children}</View>
    </TabContext>
  )
}

const styles = StyleSheet.create({ container: { width: '100%' } })
