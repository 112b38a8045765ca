import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { screen, ypx } from '@/common/base-core/metrics'
import { register } from '@/common/base-core/moduleRegistry'
import { CachedImage, type Picture } from '@/platform/components/CachedImage'

interface HeaderLayoutProps {
  /** Lies behind the whole header: an address, or a picture that comes with the app. */
  bg?: string | Picture
  /** The status bar's space is kept free elsewhere. */
  isNotShow?: boolean
  zIndex?: number
  children?: ReactNode
}

/** The frame of a title bar at the table: the status bar's space, then one row. */
export function HeaderLayout({ bg, isNotShow = false, zIndex = 3, children }: HeaderLayoutProps) {
  return (
    <View style={[styles.frame, { zIndex }]}>
      {bg && (
        <CachedImage source={typeof bg === 'string' ? { uri: bg } : bg} style={StyleSheet.absoluteFill} />
      )}
      {!isNotShow && <View style={{ height: screen.getArea().top }} />}
      <View style={styles.row}>{children}</View>
    </View>
  )
}

const styles = StyleSheet.create({
  frame: { width: '100%' },
  row: { height: ypx(44) },
})

register('tableorderingExtraWarehouseKxmubeqvtableorderingcomponentHeaderLayout', { default: HeaderLayout })
