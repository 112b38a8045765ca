import { StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { useHasPassed } from '@/platform/useHasPassed'
import { LoadingPoint } from '@/qv/common-components/common/LoadingPoint'
import pizza from '@/qv/newOrderList/img/pizza.svg'
import { Picture } from '@/qv/newOrderList/Picture'
import { useOrderList } from '@/qv/newOrderList/state/slice'

/** A list that comes sooner than this is not announced: the dark box would only flash. */
const patience = 150

function LoadingBox() {
  const isLate = useHasPassed(patience)
  return (
    <View style={[StyleSheet.absoluteFill, styles.orderModelBox, !isLate && styles.unseen]}>
      <View style={styles.orderLoading}>
        <View style={styles.turning}>
          <Picture uri={pizza} width={ypx(50)} />
        </View>
        <Text style={styles.orderLoadingText}>加载中</Text>
        <LoadingPoint width={46} />
      </View>
    </View>
  )
}

/** Shown while a tab's first page is on its way. The tabs and the way back can be tapped through it. */
export const Loading = () => useOrderList('loading') && <LoadingBox />

const styles = StyleSheet.create({
  orderModelBox: { alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  unseen: { opacity: 0 },
  orderLoading: {
    width: ypx(145),
    height: ypx(130),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: ypx(12),
    backgroundColor: 'rgba(0, 0, 0, 0.6)',
  },
  turning: {
    animationKeyframes: [{ from: { transform: 'rotate(0deg)' }, to: { transform: 'rotate(360deg)' } }],
    animationDuration: '1600ms',
    animationIterationCount: 'infinite',
    animationTimingFunction: 'linear',
  },
  orderLoadingText: {
    marginTop: ypx(11.5),
    marginBottom: ypx(7),
    color: colors.surface,
    fontSize: ypx(18),
    lineHeight: ypx(25),
  },
})
