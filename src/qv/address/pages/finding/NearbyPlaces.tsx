/*
 * Lists the places that usePlacesAround fetches for a centre and hands a tapped one to onSelect.
 * Nearing the end of the list asks for the next page. When a page fails, the footer turns into a
 * retry below the rows already there.
 */
import { FlatList, View } from 'react-native'
import { screen } from '@/common/base-core/metrics'
import type { LatLng } from '@/platform/geo'
import { Hint } from '@/qv/address/components/Hint'
import { SkeletonRows } from '@/qv/address/components/SkeletonRows'
import type { Place } from '@/qv/address/core/placeOf'
import { LoadFailed } from '@/qv/common-components/common/common-error-view/LoadFailed'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import { calculate_base_params } from '@/qv/common-components/common/tracker/tracker'
import { PlaceRow } from './PlaceRow'
import { usePlacesAround } from './usePlacesAround'

interface NearbyPlacesProps {
  /**
   * Pass the same object until the position changes: the hook compares it by identity and starts
   * over with a new one.
   */
  center: LatLng
  gbCityCode?: string
  onSelect(place: Place): void
}

/**
 * The index goes into positionId and counts from 0, so the third row reports
 * ordering_address_confirm_item_2.
 */
const exposureOf = ({ id, address }: Place, index: number) =>
  calculate_base_params({
    scene: 'view',
    original_params: { id, positionId: `ordering_address_confirm_item_${index}`, ext: { id, address } },
  })

const BottomSpacer = () => <View style={{ height: screen.isIPhoneX ? 20 : 0 }} />

/** The places around the map's pin; the nearest is marked. */
export function NearbyPlaces({ center, gbCityCode, onSelect }: NearbyPlacesProps) {
  const { addressList, failed, loadMore, retry } = usePlacesAround(center, gbCityCode)
  // Undefined is still loading; an empty array is an outcome, and goes on to the list's own hint
  // or retry.
  if (!addressList) return <SkeletonRows />
  const selectAddressId = addressList[0]?.id
  return (
    <FlatList
      data={addressList}
      keyExtractor={({ id }) => id}
      keyboardShouldPersistTaps="handled"
      renderItem={({ item, index }) => (
        <ExView
          expInfo={exposureOf(item, index)}
          threshold={0.5}
          duration={1000}
          onClick={() => onSelect(item)}
        >
          <PlaceRow place={item} isSelected={item.id === selectAddressId} />
        </ExView>
      )}
      onEndReached={loadMore}
      onEndReachedThreshold={0.5}
      ListEmptyComponent={failed ? null : <Hint text="附近没有找到地址，请移动地图或搜索" />}
      ListFooterComponent={
        failed ? <LoadFailed small text="附近的地址没有加载出来" onRetry={retry} /> : <BottomSpacer />
      }
    />
  )
}
