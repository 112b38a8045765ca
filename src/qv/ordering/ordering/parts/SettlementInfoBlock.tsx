import { Image, Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'
import { ink, look } from '@/qv/common-components/business/bill/look'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import AppendEntry from '@/qv/ordering/append/AppendEntry'
import { getEntInfo } from '@/qv/ordering/core/company'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { toAddressLayer, toStoreLayer } from '@/qv/ordering/ordering/choosers'
import map from '@/qv/ordering/ordering/pictures/map.svg'
import { getIsShowPackTypeList } from '@/qv/ordering/services/packTypes'
import type { CartInfo } from '@/qv/ordering/state/cart/slice'
import { SALE_MODE } from '@/qv/ordering/wire/codes'
import { PackTypeList } from './PackTypeList'
import { SettlementTimeRow } from './SettlementTimeRow'
import { TimeoutReward } from './TimeoutReward'

/** Where the food goes or is fetched, how, and when. An addition to a placed order can change none of it. */
export function SettlementInfoBlock({ cart }: { cart: CartInfo }) {
  const isAppending = useAppSelector((state) => state.cart_data.appendInfo.isAppending)
  const offersPackTypes = useAppSelector(() => Boolean(getIsShowPackTypeList()))
  const isDelivery = cart.orderType === SALE_MODE.DELIVERY
  return (
    <View style={[look.card, styles.card]}>
      <Image source={{ uri: map }} style={styles.map} />
      <Place isDelivery={isDelivery} isFixed={isAppending || DataControl.isOrderSecretary()} />
      {!isDelivery && !isAppending && offersPackTypes && <PackTypeList packType={cart.packType} />}
      <SettlementTimeRow cart={cart} isFixed={isAppending} />
      {isAppending && <AppendEntry page="SETTLEMENT" />}
      <TimeoutReward />
    </View>
  )
}

function Place({ isDelivery, isFixed }: { isDelivery: boolean; isFixed: boolean }) {
  const { storeShowInfos, currentAddress } = useAppSelector((state) => state.store_data)
  const change = useOneAtATime(() => (isDelivery ? toAddressLayer() : toStoreLayer()))
  const lacksAddress = isDelivery && !currentAddress.id
  const { mainTitle, headerSubTipSettlement, distance } = storeShowInfos
  const { enterpriseName } = getEntInfo()
  const detail = [!isDelivery && distance && `距您${distance}`, enterpriseName, headerSubTipSettlement]
    .filter(Boolean)
    .join(' | ')
  return (
    <Pressable role="button" disabled={isFixed} style={[look.row, styles.place]} onPress={change}>
      <View style={styles.texts}>
        <View style={styles.name}>
          <Text style={styles.mode}>{isDelivery ? '外送' : '自取'}</Text>
          <Text style={[styles.title, lacksAddress && styles.missing]} numberOfLines={2}>
            {lacksAddress ? '请选择收货地址' : mainTitle}
          </Text>
        </View>
        {Boolean(detail) && <Text style={styles.detail}>{detail}</Text>}
      </View>
      {!isFixed && <QVIcon type="arrow-right" size={32} color={ink.strong} />}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  card: { marginTop: 0, overflow: 'hidden' },
  map: { position: 'absolute', top: 0, right: 0, width: rpx(340), height: rpx(170) },
  place: { paddingTop: rpx(32), paddingBottom: rpx(28) },
  texts: { flex: 1, marginRight: rpx(24) },
  name: { flexDirection: 'row' },
  // In the middle of the first line.
  mode: {
    alignSelf: 'flex-start',
    flexShrink: 0,
    marginTop: rpx(5),
    marginRight: rpx(12),
    paddingHorizontal: rpx(10),
    borderRadius: rpx(8),
    backgroundColor: colors.kitRed,
    fontSize: rpx(22),
    lineHeight: rpx(36),
    fontWeight: '500',
    color: colors.surface,
  },
  title: { flexShrink: 1, fontSize: rpx(34), lineHeight: rpx(46), fontWeight: '600', color: ink.strong },
  missing: { color: colors.kitRed },
  detail: { marginTop: rpx(10), fontSize: rpx(26), color: ink.hint },
})
