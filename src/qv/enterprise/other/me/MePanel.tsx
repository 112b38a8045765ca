/*
 * Stacks header, card and menu with equal gaps, and holds no state.
 */
import { StyleSheet, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { MeCard } from './MeCard'
import { MeHeader, type MeHeaderProps } from './MeHeader'
import { MeMenuBlock, type MenuRow } from './MeMenuBlock'

/**
 * Everything except items goes to MeHeader untouched, so a new header prop needs no change here.
 */
export function MePanel({ items, ...header }: MeHeaderProps & { items: MenuRow[] }) {
  return (
    <View style={styles.panel}>
      <MeHeader {...header} />
      <MeCard />
      <MeMenuBlock items={items} />
    </View>
  )
}

const styles = StyleSheet.create({ panel: { gap: ypx(16) } })
