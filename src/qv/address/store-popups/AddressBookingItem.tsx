import { Pressable, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import type { StoreRecord } from '@/qv/stores/core/wire'
import { calcUtils } from '@/qv/stores/utils/calcUtils'
import { tagUtils } from '@/qv/stores/utils/tagUtils'

interface AddressBookingItemProps {
  item: StoreRecord
  style?: StyleProp<ViewStyle>
  onClickBooking(): void
}

/** A store that is not open yet, but takes bookings. */
export function AddressBookingItem({ item, style, onClickBooking }: AddressBookingItemProps) {
  const color = ThemeColorManager.getPrimaryColor()
  return (
    <View role="group" aria-label={item.storename} style={[styles.card, style]}>
      <View style={styles.row}>
        <Text numberOfLines={1} style={styles.name}>
          {item.storename}
        </Text>
        <Text style={styles.small}>{calcUtils.distanceInHans(item.distance)}</Text>
      </View>
      <View style={styles.row}>
        <Text style={styles.small}>{tagUtils.hours(item)}</Text>
        <Pressable
          role="button"
          style={[styles.button, { borderColor: color }]}
          onPress={() => onClickBooking()}
        >
          <Text style={[styles.small, { color }]}>未营业可预约</Text>
          <QVIcon type="arrow-right" size={24} color={color} />
        </Pressable>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  card: { gap: ypx(8), padding: ypx(13), borderRadius: ypx(10), backgroundColor: colors.surface },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: ypx(12) },
  name: { flexShrink: 1, fontSize: ypx(15), fontWeight: '600', color: colors.text },
  small: { flexShrink: 0, fontSize: ypx(12), color: colors.textFaint },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    height: ypx(26),
    paddingLeft: ypx(10),
    paddingRight: ypx(6),
    borderRadius: ypx(13),
    borderWidth: 1,
  },
})
