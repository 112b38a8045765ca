import { useMemo, useRef, useState } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { SectionedList, type SectionedListHandle } from '@/platform/components/sectioned-list/SectionedList'
import {
  foodInClass,
  type MenuRow,
  type MenuSection,
  menuData,
} from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/menu/menuData'
import { MenuFoodItem } from '@/tableordering/ExtraWarehouse/TableorderingMain/card/MenuFoodItem'

interface ListedSection extends MenuSection {
  data: MenuRow[]
}

const heights = {
  header: () => ypx(40),
  item: () => ypx(124),
  footer: () => 0,
}

/** The menu in its classes, beside the column in which they can be chosen. */
export function MenuSectionList() {
  // A new menu is told by the store, which does not hold it.
  const classes = useAppSelector(() => menuData.simpleClasses)
  const sections = useMemo(
    () => classes.map((section): ListedSection => ({ ...section, data: section.keys })),
    [classes],
  )
  const list = useRef<SectionedListHandle>(null)
  const [current, setCurrent] = useState(0)
  return (
    <View style={styles.menu}>
      <ScrollView style={styles.column} showsVerticalScrollIndicator={false} role="tablist">
        {sections.map(({ classId, className }, index) => (
          <Pressable
            key={classId}
            accessibilityRole="tab"
            accessibilityState={{ selected: index === current }}
            style={[styles.tab, index === current && styles.chosen]}
            onPress={() => {
              setCurrent(index)
              list.current?.scrollToItem({ sectionIndex: index, itemIndex: 0 })
            }}
          >
            <Text style={styles.tabText}>{className}</Text>
          </Pressable>
        ))}
      </ScrollView>
      <SectionedList
        ref={list}
        style={styles.list}
        sections={sections}
        sectionKey={({ classId }) => classId}
        heights={heights}
        itemKey={({ linkId }) => linkId}
        renderSectionHeader={({ className }) => <Text style={styles.title}>{className}</Text>}
        renderItem={({ linkId }, _address, { classId }) => {
          const product = foodInClass(classId, linkId)
          return product && <MenuFoodItem product={product} />
        }}
        onRowsInView={({ first }) => setCurrent(first.sectionIndex)}
        footer={<View style={styles.end} />}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  menu: { flex: 1, flexDirection: 'row' },
  column: { flexGrow: 0, width: ypx(80), backgroundColor: colors.page },
  tab: { alignItems: 'center', justifyContent: 'center', minHeight: ypx(54), padding: ypx(6) },
  chosen: { backgroundColor: colors.surface },
  tabText: { textAlign: 'center', fontSize: ypx(12), color: colors.text },
  list: { flex: 1 },
  title: {
    paddingHorizontal: ypx(10),
    lineHeight: ypx(40),
    fontSize: ypx(14),
    fontWeight: '600',
    backgroundColor: colors.surface,
  },
  end: { height: ypx(140) },
})
