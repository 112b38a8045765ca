import type { ReactNode } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { screen } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { transition } from '@/platform/motion'
import { usePull } from '@/platform/usePull'

/** A small phone keeps some of its map. */
const defaultHeight = Math.min(481, Math.round(screen.height * 0.57))
/** The round corners lie over the map by so much. */
const overlap = 18

interface ListPanelProps {
  fullScreen: boolean
  onChange(fullScreen: boolean): void
  map: ReactNode
  children: ReactNode
}

/** A list below a map, which can be pulled up over it. */
export function ListPanel({ fullScreen, onChange, map, children }: ListPanelProps) {
  const pull = usePull(onChange)
  return (
    <View style={styles.area}>
      <View style={styles.map}>{map}</View>
      <View style={[styles.panel, fullScreen && styles.full]}>
        <View {...pull} style={styles.grip}>
          <Pressable
            role="button"
            aria-label={fullScreen ? '显示地图' : '展开列表'}
            style={styles.handle}
            onPress={() => onChange(!fullScreen)}
          >
            <View style={styles.bar} />
          </Pressable>
        </View>
        {children}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  area: { flex: 1, justifyContent: 'flex-end' },
  // A point lower than the full panel, so that no hair of it shows above that.
  map: { position: 'absolute', top: 1, left: 0, right: 0, bottom: defaultHeight - overlap },
  panel: {
    height: defaultHeight,
    overflow: 'hidden',
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    backgroundColor: colors.surface,
    ...transition('flex-grow, border-radius', 250),
  },
  full: { flexGrow: 1, borderTopLeftRadius: 0, borderTopRightRadius: 0 },
  grip: { touchAction: 'none' },
  handle: { alignItems: 'center', justifyContent: 'center', height: 28 },
  bar: { width: 36, height: 4, borderRadius: 2, backgroundColor: '#ddd' },
})
