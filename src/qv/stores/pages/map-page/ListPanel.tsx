import type { ReactNode } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { screen, ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { transition } from '@/platform/motion'
import { usePull } from '@/platform/usePull'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { PAGE_BAR_HEIGHT } from './PageBar'

/** A small phone keeps some of the map in sight. */
export const PANEL_HEIGHT = Math.min(ypx(492), screen.height - PAGE_BAR_HEIGHT - ypx(170))
export const PANEL_RADIUS = 12

interface ListPanelProps {
  fullScreen: boolean
  onExpand(fullScreen: boolean): void
  children: ReactNode
}

/** Lies over the lower part of the map; a tap or a pull on its handle takes it up to the page's bar. */
export function ListPanel({ fullScreen, onExpand, children }: ListPanelProps) {
  const pull = usePull(onExpand)
  return (
    <View style={[styles.panel, { height: fullScreen ? screen.height - PAGE_BAR_HEIGHT : PANEL_HEIGHT }]}>
      <View {...pull}>
        <Pressable
          role="button"
          aria-label={fullScreen ? '收起列表' : '展开列表'}
          style={styles.handle}
          onPress={() => onExpand(!fullScreen)}
        >
          <QVIcon type={fullScreen ? 'arrow-down' : 'arrow-up'} size={36} color="#bbb" />
        </Pressable>
      </View>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  panel: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    overflow: 'hidden',
    borderTopLeftRadius: PANEL_RADIUS,
    borderTopRightRadius: PANEL_RADIUS,
    backgroundColor: colors.surface,
    boxShadow: '0 -2px 10px rgba(0, 0, 0, 0.1)',
    ...transition('height', 240),
  },
  handle: { alignItems: 'center', justifyContent: 'center', height: ypx(24), touchAction: 'none' },
})
