/*
 * Shows a waiting layer over the page and publishes the functions that start and end it. One
 * overlay, kept in this module, serves all callers: asking again while it is up mounts nothing
 * new, and any caller's ending removes it.
 */
import { StyleSheet, Text, View } from 'react-native'
import { AnimationView } from '@/common/base-components/animation/AnimationView'
import { loadingAnimation } from '@/common/base-components/loadingAnimation'
import { ypx } from '@/common/base-core/metrics'
import { register } from '@/common/base-core/moduleRegistry'
import { colors, layers } from '@/common/base-core/theme'
import { mountOverlay, type Overlay } from '@/platform/overlay'
import { LoadingPoint } from '@/qv/common-components/common/LoadingPoint'

/** For the pages of other features that run in this bundle. */

const TABLE_LOADING = 20

export function TableLoading({ loadingTitle = '加载中' }: { loadingTitle?: string }) {
  return (
    <View role="status" style={[StyleSheet.absoluteFill, styles.layer]}>
      <View style={styles.box}>
        <AnimationView loop width={128} localData={loadingAnimation} />
        <Text style={styles.title}>{loadingTitle}</Text>
        <LoadingPoint width={30} />
      </View>
    </View>
  )
}

let shown: Overlay | undefined

function hideLoading() {
  // Does nothing when no layer is up. Forgetting the overlay lets the next request mount a new
  // one.
  shown?.destroy()
  shown = undefined
}

/** Answers what shows the waiting, which answers what ends it. */
const showLoadingOfType = (type?: number) => () => {
  // Type 0 or none shows nothing, but still answers a function, so callers can end the waiting
  // without a check.
  if (!type) return () => {}
  shown ??= mountOverlay(<TableLoading />)
  return hideLoading
}

const styles = StyleSheet.create({
  layer: { zIndex: layers.loading, alignItems: 'center', justifyContent: 'center' },
  box: {
    alignItems: 'center',
    justifyContent: 'center',
    width: ypx(132),
    height: ypx(120),
    borderRadius: ypx(6),
    backgroundColor: 'rgba(0, 0, 0, 0.45)',
  },
  title: { fontSize: ypx(16), color: colors.surface },
})

const published = 'tableorderingExtraWarehouseKxmubeqvtableorderingcommonShowloading'
register(`${published}Rn`, { default: showLoadingOfType })
register(published, { default: showLoadingOfType })
// The type is already filled in here, so callers of this slot call once to show, while the two
// names above take a type first.
register('tableorderingExtraWarehouseSlotsShowBusy', { default: showLoadingOfType(TABLE_LOADING) })
register('tableorderingExtraWarehouseSlotsAppendOrder', { default() {} })
