/*
 * Shows the customer's community addresses as cards on which one can be chosen, edited, deleted or
 * given another restaurant. The list comes from the store through useCommunityAddresses, and the
 * changes go through communityAddresses and RestaurantPicker, so the page holds no copy to keep in
 * step. Its own state is only whether contact details are hidden and which address the restaurant
 * sheet is about.
 */
import { useRef, useState } from 'react'
import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { ypx } from '@/common/base-core/metrics'
import { oru } from '@/common/base-core/oru'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'
import { LoadFailed } from '@/qv/common-components/common/common-error-view/LoadFailed'
import type { SlideLayerHandle } from '@/qv/common-components/common/modal-layer/SlideLayer'
import type { TrialAddress } from '@/qv/enterprise/api/wire'
import { ListEmpty } from '@/qv/stores/components/ListEmpty'
import { AddressHeader } from './community/AddressHeader'
import { AddressRow } from './community/AddressRow'
import {
  chooseCommunityAddress,
  deleteCommunityAddress,
  editCommunityAddress,
} from './community/communityAddresses'
import { RestaurantPicker } from './community/RestaurantPicker'
import { useCommunityAddresses } from './community/useCommunityAddresses'

/**
 * Checked only here, before the form opens: with 9 addresses add leads to the form, with 10 it
 * shows the toast.
 */
const mostAddresses = 10

/** "地址管理": where the customer has food brought in the community, and by which restaurant. */
export default function CommunityAddressPage() {
  const { addresses, selectedAddress, state, reload, signIn } = useCommunityAddresses()
  const [masked, setMasked] = useState(true)
  // The record as it was when pressed. It stays after the sheet has closed, and the next press
  // replaces it with the one then in the list.
  const [changed, setChanged] = useState<TrialAddress>()
  const restaurants = useRef<SlideLayerHandle>(null)
  const edit = useOneAtATime(editCommunityAddress)
  // Calls edit without an address, which editCommunityAddress takes as a new one. It accepts no
  // arguments itself, so nothing a button passes along can be mistaken for an address to edit.
  const add = () =>
    addresses.length < mostAddresses
      ? edit()
      : void oru.showToast(`最多保存${mostAddresses}个地址，请先删除不用的地址`)
  // The question whether to delete is asked inside deleteCommunityAddress, so the button may call
  // this directly.
  const remove = useOneAtATime(deleteCommunityAddress)
  // The result is not needed here: there is no sheet to close, and a failure has already been told
  // in a toast.
  const choose = useOneAtATime(chooseCommunityAddress)

  // One view for each state of the hook, used only while the list is empty. Addresses already in
  // the store are shown even when the state is 'waiting' or 'failed'. 'there' with an empty list
  // means that the answer came and held no address.
  const withoutAddresses = {
    waiting: <ActivityIndicator color={colors.brand} />,
    guest: <ListEmpty texts="登录后管理社区地址" action="去登录" onPress={signIn} />,
    failed: <LoadFailed text="地址没有取到" onRetry={reload} />,
    there: <ListEmpty iconIdx={999} texts="还没有社区地址" action="新增地址" onPress={add} />,
  }
  return (
    <BasePage
      title="地址管理"
      backgroundColor="#F5F5F5"
      renderModelContent={<RestaurantPicker ref={restaurants} address={changed} />}
    >
      {addresses.length === 0 ? (
        <View style={styles.instead}>{withoutAddresses[state]}</View>
      ) : (
        <View style={styles.column}>
          <AddressHeader
            title="我的地址"
            masked={masked}
            onMask={setMasked}
            adds
            action="新增地址"
            onAction={add}
          />
          {addresses.map((address) => (
            <View key={address.addressId} style={styles.card}>
              <AddressRow
                address={address}
                masked={masked}
                isChosen={address.addressId === selectedAddress?.addressId}
                onPress={() => choose(address)}
              />
              <View style={styles.actions}>
                <Pressable
                  role="button"
                  aria-label={`更换餐厅，${address.storeName || '最近的餐厅'}`}
                  style={styles.restaurant}
                  onPress={() => {
                    // The sheet gets its address from this state, so it has to be set along with
                    // opening; otherwise the sheet would show the address of the press before, or
                    // none at all.
                    setChanged(address)
                    restaurants.current?.openAction()
                  }}
                >
                  <Text numberOfLines={1} style={styles.restaurantText}>
                    {address.storeName || '最近的餐厅'}
                  </Text>
                  <Text style={styles.change}>更换</Text>
                </Pressable>
                <Action name="编辑" of={address} onPress={edit} />
                <Action name="删除" of={address} onPress={remove} />
              </View>
            </View>
          ))}
        </View>
      )}
    </BasePage>
  )
}

interface ActionProps {
  name: string
  of: TrialAddress
  onPress(address: TrialAddress): void
}

/**
 * The label joins the name with the address, because the same two buttons stand on every card and
 * would sound alike to a screen reader. onPress gets the whole record, not the press event.
 */
const Action = ({ name, of, onPress }: ActionProps) => (
  <Pressable role="button" aria-label={`${name}${of.mainAddress}`} onPress={() => onPress(of)}>
    <Text style={styles.action}>{name}</Text>
  </Pressable>
)

/**
 * A card is 144 high, 100 for the address row and 44 for the actions.
 */
const styles = StyleSheet.create({
  instead: { justifyContent: 'center', minHeight: ypx(420) },
  column: { paddingHorizontal: ypx(16), paddingBottom: ypx(24) },
  card: {
    marginBottom: ypx(10),
    paddingHorizontal: ypx(12),
    borderRadius: ypx(10),
    backgroundColor: colors.surface,
  },
  actions: { flexDirection: 'row', alignItems: 'center', gap: ypx(16), height: ypx(44) },
  restaurant: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: ypx(6) },
  restaurantText: { flexShrink: 1, fontSize: ypx(13), color: colors.textSoft },
  change: { fontSize: ypx(13), color: colors.kitRed },
  action: { fontSize: ypx(13), color: colors.textSoft },
})
