import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'
import { AddressIcon } from '@/qv/address/components/AddressIcon'
import { Hint } from '@/qv/address/components/Hint'
import { IconButton } from '@/qv/address/components/IconButton'
import { SavedAddress } from '@/qv/address/components/SavedAddress'
import { SkeletonRows } from '@/qv/address/components/SkeletonRows'
import type { DeliveryAddress } from '@/qv/address/core/wire'
import { editParams, handleDelete, hasRoomForAddress } from '@/qv/address/services/addressBook'
import { ADDRESS_PAGES } from '@/qv/address/services/pageNames'
import { useAddressBook } from '@/qv/address/services/useAddressBook'
import { LoadFailed } from '@/qv/common-components/common/common-error-view/LoadFailed'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { QVRadio } from '@/qv/common-components/common/QVRadio'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import { BottomButton } from '@/qv/stores/components/BottomButton'
import { PopupHeader } from '@/qv/stores/components/PopupHeader'
import {
  type AddressPickerProps,
  chooseAddress,
  experimentOf,
  handleNavigateToEdit,
  track,
} from './addressChoice'
import { LocationLine } from './parts/LocationLine'

/** Lets the customer pick one of their addresses, and keep the list in order. */
export default function AddressPicker(props: AddressPickerProps) {
  const { sortAddressId, hindrance } = props
  const selectedId = props.selectedAddressId || props.customerAddress?.id
  const { addressList, state, reload } = useAddressBook()
  const addresses = [...addressList].sort(
    (one, other) => Number(other.id === sortAddressId) - Number(one.id === sortAddressId),
  )

  // Each of these leads away from the list, so one lock serves them all.
  const run = useOneAtATime((step: () => unknown) => step())
  function gotoAddAddress() {
    track('newaddress', props)
    if (hasRoomForAddress()) return handleNavigateToEdit({ add: true }, props)
  }
  function edit(address: DeliveryAddress) {
    track('editaddress', props)
    return handleNavigateToEdit(editParams(address), props)
  }
  function close() {
    props.onClose()
    track('back', props, { type: '1', ...experimentOf(props) })
  }

  function withoutAddresses() {
    if (state === 'waiting') return <SkeletonRows count={3} />
    if (state === 'failed') return <LoadFailed text="地址没有加载出来" onRetry={reload} />
    return <Hint text="您还没有收货地址" action="去添加" onPress={() => run(gotoAddAddress)} />
  }

  return (
    <>
      <PopupHeader title="选择收货地址" onClose={close} />
      <LocationLine onTap={() => track('repositioning', props)} />
      <View style={styles.titleRow}>
        <Text style={styles.caption}>我的收货地址</Text>
        <Pressable
          role="button"
          style={styles.manage}
          onPress={() => run(() => nav.navigateTo(ADDRESS_PAGES.LIST))}
        >
          <Text style={styles.caption}>管理</Text>
          <QVIcon type="arrow-right" size={32} color={colors.textFaint} />
        </Pressable>
      </View>
      <ScrollView style={styles.list} showsVerticalScrollIndicator={false}>
        {addresses.length === 0 && withoutAddresses()}
        {addresses.map((address) => {
          const isSelected = address.id === selectedId
          return (
            <ExView
              key={address.id}
              style={styles.row}
              onClick={() => run(() => chooseAddress(address, props))}
            >
              <QVRadio
                isSelected={isSelected}
                disabled={address.inRange === false}
                radioStyle={styles.radio}
              />
              <SavedAddress
                address={address}
                isCurrent={isSelected && !hindrance}
                hindrance={isSelected ? hindrance : undefined}
              />
              <IconButton label="编辑" onPress={() => run(() => edit(address))}>
                <QVIcon type="edit" size={34} color={colors.textFaint} />
              </IconButton>
              <IconButton label="删除" onPress={() => handleDelete(address)}>
                <AddressIcon type="bin" />
              </IconButton>
            </ExView>
          )
        })}
      </ScrollView>
      <BottomButton title="新增收货地址" onPress={() => run(gotoAddAddress)} />
    </>
  )
}

const styles = StyleSheet.create({
  titleRow: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingLeft: rpx(32),
  },
  caption: { fontSize: rpx(26), color: colors.textFaint },
  manage: { flexDirection: 'row', alignItems: 'center', height: rpx(84), paddingHorizontal: rpx(24) },
  list: { flexGrow: 0, height: rpx(640) },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    marginLeft: rpx(32),
    paddingRight: rpx(16),
    paddingVertical: rpx(26),
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.line,
  },
  radio: { marginRight: rpx(20) },
})
