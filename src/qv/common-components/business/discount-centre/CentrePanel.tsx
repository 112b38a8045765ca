import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { ScaleAnimation } from '@/qv/common-components/common/animation/ScaleAnimation'
import { WINDOW_HEIGHT } from '@/qv/common-components/common/commonComponentsConstants'
import { SafeArea } from '@/qv/common-components/common/SafeArea'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import { type CentreTab, TabBar } from './TabBar'

interface CentrePanelProps<Key> {
  title: string
  header: ReactNode
  /** A single one is not worth a bar. */
  tabs: CentreTab<Key>[]
  current: Key
  onChangeTab(tab: Key): void
  isEmpty?: boolean
  buttonText: string
  /** The button beats when this turns on. */
  playButtonAnimation?: boolean
  /** It does not stop by itself. */
  beatsOn?: boolean
  onSubmit(): void
  children: ReactNode
}

/** The frame of a discount centre: its tabs, what is behind the current one, and one button below. */
export function CentrePanel<Key extends string>(props: CentrePanelProps<Key>) {
  const { title, header, tabs, current, onChangeTab, isEmpty, children } = props
  return (
    <View role="region" aria-label={title} style={styles.panel}>
      {header}
      {tabs.length > 1 && <TabBar tabs={tabs} current={current} onChange={onChangeTab} />}
      <View style={[styles.body, isEmpty && styles.bare]}>{children}</View>
      <View style={styles.foot}>
        <Pressable role="button" onPress={props.onSubmit}>
          <ScaleAnimation play={props.playButtonAnimation} isEndless={props.beatsOn}>
            <View style={[styles.button, { backgroundColor: ThemeColorManager.getPrimaryColor() }]}>
              <Text style={styles.buttonText}>{props.buttonText}</Text>
            </View>
          </ScaleAnimation>
        </Pressable>
      </View>
      <SafeArea />
    </View>
  )
}

const styles = StyleSheet.create({
  panel: {
    height: Math.round(WINDOW_HEIGHT * 0.86),
    borderTopLeftRadius: rpx(24),
    borderTopRightRadius: rpx(24),
    backgroundColor: colors.surface,
  },
  body: { flex: 1, backgroundColor: '#F7F6F4' },
  bare: { backgroundColor: colors.page },
  foot: { paddingVertical: rpx(16), paddingHorizontal: rpx(32) },
  button: { alignItems: 'center', justifyContent: 'center', height: rpx(88), borderRadius: rpx(44) },
  buttonText: { fontSize: rpx(32), fontWeight: '500', color: colors.surface },
})
