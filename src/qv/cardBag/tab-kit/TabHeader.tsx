import { type ReactNode, useEffect, useRef } from 'react'
import { Pressable, ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { sumOf } from '@/common/base-core/number'
import { colors } from '@/common/base-core/theme'
import { type Tab, useTabContext } from './TabContainer'

interface TabHeaderProps<Item extends Tab> {
  renderItem(tab: Item, isActive: boolean): ReactNode
  /** What a customer calls a tab. */
  nameOf(tab: Item): string
  style?: StyleProp<ViewStyle>
}

/** The row of tabs. Where they are wider than the screen, the selected one comes into the middle and the first stays. */
export function TabHeader<Item extends Tab>(props: TabHeaderProps<Item>) {
  const { renderItem, nameOf, style } = props
  const { tabs, currentIndex, switchTo } = useTabContext<Item>()
  const scroller = useRef<ScrollView>(null)
  const left = ypx(sumOf(tabs.slice(0, currentIndex), ({ width }) => width))
  const width = ypx(tabs[currentIndex]?.width ?? 0)
  const wasDrawn = useRef(false)
  useEffect(() => {
    const x = Math.max(0, left + width / 2 - ypx(375) / 2)
    if (x > 0 || wasDrawn.current) scroller.current?.scrollTo({ x, animated: true })
    wasDrawn.current = true
  }, [left, width])
  return (
    <View role="tablist" style={style}>
      <ScrollView ref={scroller} horizontal showsHorizontalScrollIndicator={false}>
        {tabs.map((tab, index) => (
          <TabHeaderItem
            key={tab.id}
            tab={tab}
            isActive={index === currentIndex}
            name={nameOf(tab)}
            renderItem={renderItem as (tab: Tab, isActive: boolean) => ReactNode}
            onClick={() => switchTo(index)}
            style={index === 0 && styles.first}
          />
        ))}
      </ScrollView>
    </View>
  )
}

interface TabHeaderItemProps {
  tab: Tab
  name: string
  isActive: boolean
  renderItem(tab: Tab, isActive: boolean): ReactNode
  onClick(): void
  style?: StyleProp<ViewStyle>
}

function TabHeaderItem(props: TabHeaderItemProps) {
  const { tab, name, isActive, renderItem, onClick, style } = props
  return (
    <Pressable
      role="tab"
      aria-label={name}
      aria-selected={isActive}
      onPress={onClick}
      style={[styles.item, { width: ypx(tab.width) }, style]}
    >
      {renderItem(tab, isActive)}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  item: { flexShrink: 0 },
  /** The others pass beneath it. */
  first: { position: 'sticky' as 'relative', left: 0, zIndex: 1, backgroundColor: colors.surface },
})
