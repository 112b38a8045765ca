/*
 * Offers the restaurants near an address in a sheet and saves the address again with the one that
 * is picked. The outer component only holds the sheet; the loading and choosing happen in
 * Restaurants, which is mounted once there is an address. After a successful save the list of
 * addresses in the store is refreshed, and then the sheet closes through ref.
 */
import { type RefObject, useCallback } from 'react'
import { ActivityIndicator, Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { useAnswer } from '@/common/base-core/hooks/useAnswer'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'
import { SlideLayer, type SlideLayerHandle } from '@/qv/common-components/common/modal-layer/SlideLayer'
import { SafeArea } from '@/qv/common-components/common/SafeArea'
import type { TrialAddress } from '@/qv/enterprise/api/wire'
import { loadRestaurants } from '@/qv/enterprise/other/othersApi'
import type { Restaurant } from '@/qv/enterprise/other/wire'
import { bindActions, saveTrialAddress } from '@/qv/enterprise/state/actions'

interface RestaurantPickerProps {
  ref: RefObject<SlideLayerHandle | null>
  /**
   * Undefined until the owner has picked an address; the sheet then has no content but the safe
   * area.
   */
  address?: TrialAddress
}

/** Which of the restaurants that deliver to an address is to bring the food there. */
export function RestaurantPicker({ ref, address }: RestaurantPickerProps) {
  return (
    <SlideLayer ref={ref}>
      <View role="dialog" aria-label="更换餐厅" style={styles.sheet}>
        {address && <Restaurants address={address} close={() => ref.current?.closeAction()} />}
        <SafeArea />
      </View>
    </SlideLayer>
  )
}

/**
 * Has no key, so it stays mounted when the owner passes another address and has to follow the new
 * values by its props.
 */
function Restaurants({ address, close }: { address: TrialAddress; close(): void }) {
  const { lng: mylng, lat: mylat, storeCode, mainAddress, supplementalAddress = '' } = address
  // Stays the same function as long as the coordinates do. A new storeCode on the same address
  // therefore does not make a new load, while another place does.
  const load = useCallback(() => loadRestaurants({ mylng, mylat }), [mylng, mylat])
  const { state, value: restaurants = [], retry } = useAnswer(load)
  const choose = useOneAtATime(async (restaurant: Restaurant) => {
    // The restaurant is spread last, so its storeCode and storeName replace those of the address:
    // an address with store A saved with restaurant B goes out with B. When saving fails the sheet
    // stays open, and nothing is refreshed.
    if (!(await saveTrialAddress({ ...address, ...restaurant }))) return
    // Awaited before closing, so that the page beneath does not come back into view before its
    // list has been asked for anew.
    await bindActions.refreshTrialAddressList(true, true)
    close()
  })
  // The current restaurant has its own line at the top and is left out below: of A, B and C with
  // storeCode B, the list offers A and C. The spinner shows only while there is nothing to list
  // yet.
  return (
    <>
      <Text numberOfLines={1} style={styles.current}>
        {mainAddress + supplementalAddress}
      </Text>
      <View style={styles.now}>
        <Text style={styles.label}>当前餐厅</Text>
        <Text numberOfLines={1} style={styles.name}>
          {address.storeName || '离地址最近的餐厅'}
        </Text>
      </View>
      <Text style={styles.caption}>也送到这里的餐厅</Text>
      <ScrollView style={styles.list}>
        {state === 'waiting' && restaurants.length === 0 && <ActivityIndicator color={colors.brand} />}
        {state === 'failed' && (
          <Pressable role="button" style={styles.item} onPress={retry}>
            <Text style={styles.name}>餐厅没有取到，点击重试</Text>
          </Pressable>
        )}
        {restaurants
          .filter((each) => each.storeCode !== storeCode)
          .map((restaurant) => (
            <Pressable
              key={restaurant.storeCode}
              role="button"
              style={styles.item}
              onPress={() => choose(restaurant)}
            >
              <Text numberOfLines={1} style={styles.name}>
                {restaurant.storeName}
              </Text>
            </Pressable>
          ))}
      </ScrollView>
    </>
  )
}

/**
 * Items are 40 high, so the list keeps room for two at least and scrolls after six. The lower
 * bound also gives the spinner its place.
 */
const styles = StyleSheet.create({
  sheet: {
    width: ypx(375),
    paddingBottom: ypx(12),
    borderTopLeftRadius: ypx(12),
    borderTopRightRadius: ypx(12),
    backgroundColor: colors.surface,
  },
  current: { paddingHorizontal: ypx(12), fontSize: ypx(14), lineHeight: ypx(50), color: '#333333' },
  now: {
    flexDirection: 'row',
    alignItems: 'center',
    height: ypx(50),
    paddingHorizontal: ypx(12),
    backgroundColor: '#f5f5f5',
  },
  label: { marginRight: ypx(4), fontSize: ypx(14), color: '#333' },
  name: { flexShrink: 1, fontSize: ypx(14), fontWeight: '700', color: '#333333' },
  caption: {
    marginTop: ypx(16),
    marginBottom: ypx(12),
    marginLeft: ypx(12),
    fontSize: ypx(14),
    color: colors.textFaint,
  },
  list: { minHeight: ypx(80), maxHeight: ypx(240) },
  item: { justifyContent: 'center', height: ypx(40), paddingHorizontal: ypx(12) },
})
