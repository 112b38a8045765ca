/*
 * Lays out the drawn icons and the gradient in one group per component, each with a range of
 * props. Where a component can be given no props at all, such a sample stands beside the
 * configured ones, so its defaults can be compared with them. The page keeps no state; the
 * gradient stops and the styles are constants shared by the samples.
 */
import { StyleSheet, Text, View } from 'react-native'
import { Arrow, EMark, Line, X } from '@/common/base-components/icons'
import { LinearGradient } from '@/platform/components/LinearGradient'
import { Group } from '../parts/Group'

export default function Icons() {
  // The constants below the component are read only when it renders, after the module has finished
  // loading, so their place at the end of the module does no harm.
  return (
    <View style={styles.page}>
      <Group title="Arrow">
        <Arrow size={20} lineWidth={16} color="#5a5a5a" />
        <Arrow size={20} direction="top" />
        <Arrow size={20} direction="right" />
        <Arrow size={20} direction="bottom" />
        <Arrow size={12} direction="right" color="#999" />
        <Arrow size={10} direction="bottom" fill color="#d62f35" />
        <Arrow size={10} direction="top" fill />
        <Arrow />
      </Group>
      <Group title="X">
        <X size={20} color="#979797" />
        <X size={20} type="+" />
        <X size={20} type="-" />
        <X size={20} lineWidth={4} />
        <X size={20} style={styles.resized} onClick={() => {}} />
        <X />
      </Group>
      <Group title="EMark">
        <EMark />
        <EMark size={32} color="#333" lineColor="#333" />
        <EMark size={40} mark="?" />
        <EMark size={60} mark="券" lineWidth={4} />
      </Group>
      <Group title="Line">
        <Line style={styles.row} />
        <Line style={styles.row} lineWidth={2} lineColor="#d62f35" />
        <Line style={styles.row} lineWidth={4} lineType="dotted" />
        <Line style={styles.row} lineWidth={2} lineType="solid" />
        <Line direction="column" lineWidth={2} style={styles.column} />
      </Group>
      <Group title="LinearGradient">
        <LinearGradient stops={warm} style={styles.gradient}>
          <Text style={styles.label}>去结算</Text>
        </LinearGradient>
        <LinearGradient stops={warm} axis={{ x2: 0, y2: '100%' }} style={styles.gradient} />
        <LinearGradient stops={fading} axis={{ x2: 1, y2: 1 }} style={styles.gradient} />
      </Group>
    </View>
  )
}

/**
 * Used twice, once without an axis and once with x2 at 0 and y2 at 100%, so those two samples
 * differ only in axis and label.
 */
const warm = [
  { offset: 0, color: '#ff7a65' },
  { offset: 1, color: '#ff4647' },
]
/**
 * One colour throughout, with only the opacity going from 1 to 0. The offset is a percentage
 * string here and a plain number above, so both forms get used.
 */
const fading = [
  { offset: 0, color: '#333', opacity: 1 },
  { offset: '80%', color: '#333', opacity: 0 },
]

/**
 * The resized width of 40 is twice the size of 20 passed to that X, and the grey background makes
 * the wider box visible.
 */
const styles = StyleSheet.create({
  page: { flex: 1, padding: 16, gap: 24, backgroundColor: '#fff' },
  resized: { width: 40, backgroundColor: '#f4f4f4' },
  row: { width: 120, height: 8 },
  column: { height: 50 },
  gradient: { width: 90, height: 36, borderRadius: 18, alignItems: 'center', justifyContent: 'center' },
  label: { color: '#fff' },
})
