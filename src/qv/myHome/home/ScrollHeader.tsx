import { StyleSheet, Text, View } from 'react-native'
import { getArea, ypx } from '@/common/base-core/metrics'
import { layers } from '@/common/base-core/theme'
import { entries } from '@/qv/myHome/entries'
import { EntryArea } from './EntryArea'
import { MyIcon } from './icons'

interface ScrollHeaderProps {
  opacityNum: number
  ground: string
  ink: string
}

/** Stands over the page once it is scrolled. */
export function ScrollHeader({ opacityNum, ground, ink }: ScrollHeaderProps) {
  const { top } = getArea()
  return (
    <View style={[styles.header, { paddingTop: top, backgroundColor: ground, opacity: opacityNum }]}>
      <View style={styles.bar}>
        <Text accessibilityRole="header" style={[styles.title, { color: ink }]}>
          我的
        </Text>
        <View style={styles.right}>
          <EntryArea entry={entries.myScan}>
            <MyIcon name="scan" color={ink} />
          </EntryArea>
          <EntryArea entry={entries.mySetting}>
            <MyIcon name="settings" color={ink} />
          </EntryArea>
        </View>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  header: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: layers.header },
  bar: { height: ypx(44), alignItems: 'center', justifyContent: 'center' },
  title: { fontSize: ypx(16), fontWeight: '600' },
  right: { position: 'absolute', right: ypx(16), flexDirection: 'row', gap: ypx(14) },
})
