import { useRef } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { trueTime } from '@/common/base-core/utilities/clock'
import type { SlideLayerHandle } from '@/qv/common-components/common/modal-layer/SlideLayer'
import { addressInUse } from '@/qv/enterprise/home/companyVisit'
import { trackEnterprise } from '@/qv/enterprise/home/trackIds'
import type { useOrderingEntry } from '@/qv/enterprise/home/useOrderingEntry'
import { CommunityAddressPicker } from '@/qv/enterprise/other/community/CommunityAddressPicker'
import { editCommunityAddress } from '@/qv/enterprise/other/community/communityAddresses'
import { bookedTimeText } from '@/qv/ordering/core/bookedTimeText'
import { formatBookingDeliveryRange } from '@/qv/ordering/core/deliveryRange'
import { CompanyAddressPicker } from './CompanyAddressPicker'
import { FormRow, SkeletonText } from './FormRow'
import { StoreTag } from './StoreTag'

interface AddressCardProps extends ReturnType<typeof useOrderingEntry> {
  isWaiting: boolean
}

/** Where, from which restaurant and when; and the way into the menu. */
export function AddressCard({ isWaiting, mayOrder, onStore, onTime, onOrder }: AddressCardProps) {
  const picker = useRef<SlideLayerHandle>(null)
  const state = useAppSelector(({ enterprise_data }) => enterprise_data)
  const { isCommunity, selectEnterprise, trialAddressList } = state
  const address = addressInUse(state)
  const { currentNearestStore, bookingTime } = selectEnterprise ?? {}
  const store = currentNearestStore?.store
  const range = (currentNearestStore?.bookingMerge ?? store?.bookingMerge)?.range
  const isOpen = (currentNearestStore?.bookingExt ?? store?.bookingExt)?.boolImmediate

  function changeAddress() {
    trackEnterprise('enterprisetopic_address_click')
    if (isCommunity && trialAddressList.length === 0) void editCommunityAddress()
    else picker.current?.openAction()
  }

  return (
    <View style={styles.card}>
      {isWaiting && !address ? (
        <View style={styles.waiting}>
          <SkeletonText style={styles.long} />
          <SkeletonText />
        </View>
      ) : (
        <FormRow
          isFirst
          label="送餐地址"
          title={address?.mainAddress ?? (isCommunity ? '请添加地址' : '绑定企业后显示送餐地址')}
          isPlaceholder={!address}
          desc={address && [address.supplementalAddress, address.name].filter(Boolean).join(' · ')}
          onPress={mayOrder || isCommunity ? changeAddress : undefined}
        />
      )}
      <FormRow
        label="配送餐厅"
        title={store?.storename ?? (currentNearestStore ? '当前地址暂无可配送餐厅' : '请选择门店')}
        isPlaceholder={!store}
        onPress={store ? undefined : onStore}
        tag={store && <StoreTag title={isOpen ? '营业中' : '仅可预约'} disabled={!isOpen} />}
      />
      <FormRow
        label="送达时间"
        title={
          bookingTime === undefined
            ? '请选择时间'
            : bookingTime
              ? `${formatBookingDeliveryRange(bookingTime, range) || bookedTimeText(bookingTime, trueTime())} 送达`
              : '尽快送达'
        }
        isPlaceholder={bookingTime === undefined}
        onPress={onTime}
      />
      <Pressable
        role="button"
        aria-disabled={!mayOrder}
        style={[styles.order, isCommunity && styles.taller, !mayOrder && styles.grey]}
        onPress={onOrder}
      >
        <Text style={styles.orderText}>立即点餐</Text>
      </Pressable>
      {isCommunity ? <CommunityAddressPicker ref={picker} /> : <CompanyAddressPicker ref={picker} />}
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    alignItems: 'stretch',
    width: ypx(343),
    marginTop: ypx(12),
    paddingTop: ypx(4),
    paddingBottom: ypx(16),
    borderRadius: ypx(12),
    backgroundColor: colors.surface,
    boxShadow: '0 2px 8px rgba(0, 0, 0, 0.06)',
  },
  waiting: { justifyContent: 'center', gap: ypx(6), height: ypx(52), marginHorizontal: ypx(20) },
  long: { width: ypx(200) },
  order: {
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    width: ypx(335),
    height: ypx(42),
    marginTop: ypx(16),
    borderRadius: ypx(21),
    backgroundColor: colors.kitRed,
  },
  taller: { height: ypx(48), borderRadius: ypx(24) },
  grey: { backgroundColor: colors.disabled },
  orderText: { fontSize: ypx(16), fontWeight: '600', color: colors.surface },
})
