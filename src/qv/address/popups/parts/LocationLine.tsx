import { useEffect, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'
import { AddressIcon } from '@/qv/address/components/AddressIcon'
import { actions, getAddressState } from '@/qv/address/core'
import { addressLocation } from '@/qv/address/core/addressLocation'

const locating = '当前定位中…'
const failed = '定位失败，点击重新定位'

async function nameOfHere(): Promise<string> {
  const position = await addressLocation.getCurrentLatLon()
  if (!position) return failed
  const { latitude, longitude } = position
  const city = await actions.getCityInfo({ mylat: latitude, mylng: longitude })
  return (await actions.getCurrentLocationInfo(latitude, longitude, { gbCityCode: city?.gbCityCode ?? '' }))
    .name
}

/** Where the phone is; a tap locates it again. */
export function LocationLine({ onTap }: { onTap(): void }) {
  const [headerTitle, setHeaderTitle] = useState(getAddressState().currentLocationInfo?.name ?? locating)
  const onReposition = useOneAtATime(async (isClick: boolean) => {
    if (isClick) onTap()
    setHeaderTitle(locating)
    setHeaderTitle(await nameOfHere().catch(() => failed))
  })
  useEffect(() => {
    if (!getAddressState().currentLocationInfo) void onReposition(false)
  }, [])

  return (
    <Pressable role="button" style={styles.line} onPress={() => onReposition(true)}>
      <AddressIcon type="pin" size={32} color={colors.text} />
      <Text numberOfLines={1} style={styles.place}>
        {headerTitle}
      </Text>
      <View style={styles.again}>
        <AddressIcon type="locate" size={30} color={colors.brand} />
        {headerTitle !== failed && <Text style={styles.againText}>重新定位</Text>}
      </View>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: rpx(10),
    height: rpx(80),
    marginHorizontal: rpx(32),
    paddingHorizontal: rpx(20),
    borderRadius: rpx(16),
    backgroundColor: '#f7f7f7',
  },
  place: { flex: 1, fontSize: rpx(28), color: colors.text },
  again: { flexDirection: 'row', alignItems: 'center', gap: rpx(6) },
  againText: { fontSize: rpx(26), color: colors.brand },
})
