/*
 * A page with three tabs: the commits of the bundle, the parameters it was opened with, and a set
 * of tools. The state holds just the index of the chosen tab, and render calls that entry's draw
 * function. The commit record comes from a virtual module, while the other two tabs are loaded on
 * demand.
 */
import commitRecord from 'virtual:commit-record'
import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { BaseComponent, type PageSettings } from '@/common/base-components/page/BaseComponent'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { onDemand } from '@/platform/onDemand'
import { CommitList } from './CommitList'

// They bring the login and the phone's services along, which the first tab does without.
const RouteParameters = onDemand(() => import('./RouteParameters'))
const Utilities = onDemand(() => import('./Utilities'))

/**
 * draw is a function so that an element is made for the chosen tab alone; ready-made elements
 * would all be created up front. A new tab needs an entry here and nothing else, but its label
 * must be unique, since it is the key in the tab bar.
 */
const tabs: { label: string; draw: () => ReactNode }[] = [
  { label: '提交信息', draw: () => <CommitList record={commitRecord} /> },
  { label: 'URL信息', draw: () => <RouteParameters /> },
  { label: '实用功能', draw: () => <Utilities /> },
]

/** Shows testers what the bundle was built from and how it was opened, and lends them some tools. */
export default class DeveloperPage extends BaseComponent<object, { tab: number }> {
  static track = true

  override BASE_config: PageSettings = { title: '模块提交记录', backgroundColor: colors.surface }
  /**
   * An index into tabs, starting with the commits. It has to stay within the list, because render
   * calls draw on the entry without a check.
   */
  override state = { tab: 0 }

  /**
   * The tabs draw different components in the same place, so a switch unmounts the old one: a
   * search typed into the commit list is gone on return.
   */
  override render() {
    const { tab } = this.state
    return (
      <View>
        <View accessibilityRole="tablist" style={styles.tabs}>
          {tabs.map(({ label }, index) => (
            <Pressable
              key={label}
              accessibilityRole="tab"
              aria-selected={index === tab}
              style={[styles.tab, index === tab && styles.active]}
              onPress={() => this.setState({ tab: index })}
            >
              <Text style={styles.label}>{label}</Text>
            </Pressable>
          ))}
        </View>
        {tabs[tab].draw()}
        <View style={styles.spacer} />
      </View>
    )
  }
}

const styles = StyleSheet.create({
  tabs: { flexDirection: 'row', borderBottomWidth: 1, borderColor: colors.line },
  tab: { flex: 1, height: rpx(88), alignItems: 'center', justifyContent: 'center' },
  active: { backgroundColor: colors.page },
  label: { fontSize: rpx(28), color: colors.text },
  spacer: { height: rpx(100) },
})
