import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { ORDER_TYPE, type OrderType } from '@/qv/orderDetails/model/constants'
import type { OrderAddress } from '@/qv/orderDetails/model/view'
import { ORDER_PAGES } from '@/qv/orderDetails/pageNames'
import { trackClick } from '@/qv/orderDetails/tracking'

const heights = { 0: 166, 1: 162, 2: 124 }

interface StoreAddressBoxProps {
  type: OrderType
  isEnterPrise: boolean
  address: OrderAddress
}

/** Who receives a delivery, or which store has the order. */
export function StoreAddressBox({ type, isEnterPrise, address }: StoreAddressBoxProps) {
  const {
    userName,
    gender,
    userPhone,
    storeName = '',
    storeAddress,
    seatNumber,
    longitude,
    latitude,
  } = address
  const name = { 0: userName, 1: storeName.slice(0, 16), 2: storeName }[type]
  const salutation =
    typeof gender !== 'number' || isEnterPrise ? '' : `\u00a0${gender === 0 ? '先生' : '女士'}`
  const openGuide = useOneAtATime(() => {
    trackClick('orderdetails_navigation')
    return nav.navigateTo(ORDER_PAGES.STORE_GUIDE, {
      longitude,
      latitude,
      name: storeName,
      address: storeAddress,
    })
  })
  return (
    <View style={[styles.box, { height: rpx(heights[type]) }]}>
      <View style={styles.line}>
        <Text
          numberOfLines={type === ORDER_TYPE.TABLE ? 2 : 1}
          style={[
            styles.name,
            type !== ORDER_TYPE.DELIVERY && styles.clipped,
            type === ORDER_TYPE.TABLE && styles.narrow,
          ]}
        >
          {name}
        </Text>
        {salutation ? <Text style={[styles.name, styles.whole]}>{salutation}</Text> : null}
        {userPhone ? <Text style={styles.phone}>{userPhone}</Text> : null}
        {type === ORDER_TYPE.TAKEOUT && (
          <Pressable role="button" onPress={openGuide} style={styles.guide}>
            <Text style={styles.guideLabel}>导航</Text>
            <QVIcon type="arrow-right" size={20} color={colors.textSoft} />
          </Pressable>
        )}
        {seatNumber ? <Text style={styles.seat}>{seatNumber}号桌</Text> : null}
      </View>
      {storeAddress ? (
        <Text numberOfLines={2} style={styles.address}>
          {storeAddress}
        </Text>
      ) : null}
    </View>
  )
}

const styles = StyleSheet.create({
  box: {
    justifyContent: 'center',
    marginTop: -rpx(1),
    paddingHorizontal: rpx(40),
    borderBottomLeftRadius: rpx(24),
    borderBottomRightRadius: rpx(24),
    backgroundColor: '#F6F6F6',
  },
  line: { flexDirection: 'row', alignItems: 'center' },
  name: { flexShrink: 1, color: '#333333', fontSize: rpx(32), fontWeight: '500' },
  clipped: { textOverflow: 'clip' },
  whole: { flexShrink: 0 },
  narrow: { maxWidth: rpx(418) },
  phone: { flexShrink: 0, marginLeft: rpx(16), color: '#333333', fontSize: rpx(28) },
  guide: {
    width: rpx(88),
    height: rpx(32),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    marginLeft: rpx(16),
    paddingLeft: rpx(6),
    borderWidth: 0.5,
    borderColor: '#bbbbbb',
    borderRadius: rpx(8),
  },
  guideLabel: { color: colors.textSoft, fontSize: rpx(20), lineHeight: rpx(28) },
  seat: { marginLeft: 'auto', color: '#333333', fontSize: rpx(32), fontWeight: '600' },
  address: { marginTop: rpx(10), color: colors.textSoft, fontSize: rpx(24), lineHeight: rpx(32) },
})
