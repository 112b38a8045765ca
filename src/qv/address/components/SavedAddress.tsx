import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import type { DeliveryAddress } from '@/qv/address/core/wire'
import { hideInfo, hideNumber, hidePhone } from '@/qv/address/services/addressUtils'

interface SavedAddressProps {
  address: DeliveryAddress
  /** The order goes there at present. */
  isCurrent?: boolean
  /** Hides the door, the name and the phone from somebody who looks on. */
  masked?: boolean
  hindrance?: 'closed' | 'booking'
}

const titles = ['', '先生', '女士']

/** The texts of an address in the address book. */
export function SavedAddress({ address, isCurrent, masked, hindrance }: SavedAddressProps) {
  const { mainAddress, supplementalAddress = '', label, name, gender, phone, inRange } = address
  const disabled = inRange === false ? '超出配送范围' : hindrance === 'closed' && '餐厅休息中'
  return (
    <View style={styles.texts}>
      <Text numberOfLines={2} style={[styles.place, Boolean(disabled) && styles.faint]}>
        {isCurrent && <Text style={[styles.tag, styles.system]}>当前</Text>}
        {Boolean(label) && <Text style={[styles.tag, styles.setting]}>{label}</Text>}
        {mainAddress} {masked ? hideNumber(supplementalAddress) : supplementalAddress}
      </Text>
      <View style={styles.contact}>
        <Text numberOfLines={1} style={[styles.detail, styles.name]}>
          {masked ? hideInfo(name) : name} {titles[gender]}
        </Text>
        <Text style={styles.detail}>{masked ? hidePhone(phone) : phone}</Text>
        {disabled && <Text style={[styles.status, styles.disabled]}>{disabled}</Text>}
        {hindrance === 'booking' && <Text style={[styles.status, styles.booking]}>需重选时间</Text>}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  texts: { flex: 1, gap: rpx(10) },
  place: { fontSize: rpx(30), lineHeight: rpx(42), fontWeight: '500', color: colors.text },
  faint: { color: colors.textFaint },
  tag: {
    position: 'relative',
    top: rpx(-3),
    marginRight: rpx(10),
    paddingHorizontal: rpx(10),
    paddingVertical: rpx(2),
    borderRadius: rpx(6),
    fontSize: rpx(22),
    fontWeight: '400',
  },
  system: { color: colors.brand, backgroundColor: colors.brandPale },
  setting: { color: '#e67e00', backgroundColor: '#fff3e0' },
  contact: { flexDirection: 'row', alignItems: 'center', gap: rpx(16) },
  detail: { flexShrink: 0, fontSize: rpx(26), color: colors.textFaint },
  name: { flexShrink: 1 },
  status: {
    flexShrink: 0,
    paddingHorizontal: rpx(8),
    borderRadius: rpx(6),
    fontSize: rpx(20),
    lineHeight: rpx(32),
  },
  disabled: { color: colors.textFaint, backgroundColor: colors.line },
  booking: { color: colors.brand, borderWidth: 1, borderColor: colors.brand },
})
