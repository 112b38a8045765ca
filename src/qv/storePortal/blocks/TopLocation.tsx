import { useCallback, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { Arrow } from '@/common/base-components/icons'
import { useAnswer } from '@/common/base-core/hooks/useAnswer'
import { layoutService } from '@/common/base-core/layoutService'
import { ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { LOCATION, openPermissionSetting } from '@/common/base-core/permissions'
import { colors } from '@/common/base-core/theme'
import { nearestStore } from '@/common/stores-core/nearestStore'
import { useEvent } from '@/platform/events'
import { useOneAtATime } from '@/platform/oneAtATime'
import { AddressIcon } from '@/qv/address/components/AddressIcon'
import { eventNames } from '@/qv/storePortal/config'
import { usePortal } from '@/qv/storePortal/PortalControl'
import { calcUtils } from '@/qv/stores/utils/calcUtils'

/** The store whose code was scanned, or else the nearest, and the way to the page about it. */
export function TopLocation() {
  const { storeCode } = usePortal().values
  const [looks, setLooks] = useState(0)
  const look = useCallback(async () => ({ ...(await nearestStore(storeCode)), looks }), [storeCode, looks])
  const { value, state } = useAnswer(look)
  const again = () => setLooks((count) => count + 1)
  useEvent(eventNames.REFRESH_LOCATION, again)

  const open = useOneAtATime(async () => {
    const { lat, lng, status, storename, stype: storeType } = (storeCode && value?.store) || {}
    await nav.navigateTo('@/qv/nearByStore/index', { lat, lng, storeType })
    if (status === 3) layoutService.toast(`${storename}暂停营业，看看附近的餐厅`)
  })
  const allow = useOneAtATime(async () => {
    await openPermissionSetting(LOCATION)
    again()
  })
  const store = value?.store
  const isLost = value && !value.here && !store && state !== 'waiting'
  const words = store?.storename ?? (isLost ? '没有获取到你的位置' : value ? '查看附近餐厅' : '正在定位…')
  return (
    <View style={styles.bar}>
      <Pressable role="link" aria-label={`附近餐厅：${words}`} onPress={open} style={styles.store}>
        <AddressIcon type="pin" size={32} color={colors.text} />
        <Text numberOfLines={1} style={styles.name}>
          {words}
        </Text>
        {store?.status === 3 && <Text style={styles.paused}>暂停营业</Text>}
        {store?.distance !== undefined && (
          <Text style={styles.distance}>{calcUtils.distanceInHans(store.distance)}</Text>
        )}
        <Arrow direction="right" size={10} lineWidth={12} color={colors.textFaint} accessibilityLabel="" />
      </Pressable>
      {isLost && (
        <Pressable role="button" onPress={allow} style={styles.allow}>
          <Text style={styles.allowText}>开启定位</Text>
        </Pressable>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  bar: { width: ypx(351), height: ypx(32), flexDirection: 'row', alignItems: 'center', gap: ypx(12) },
  store: { flexShrink: 1, height: '100%', flexDirection: 'row', alignItems: 'center', gap: ypx(4) },
  name: { flexShrink: 1, fontSize: ypx(14), fontWeight: '500', color: colors.text },
  paused: { fontSize: ypx(12), color: colors.brand },
  distance: { fontSize: ypx(12), color: colors.textFaint },
  allow: {
    height: ypx(24),
    marginLeft: 'auto',
    paddingHorizontal: ypx(10),
    justifyContent: 'center',
    borderRadius: ypx(12),
    backgroundColor: colors.brandPale,
  },
  allowText: { fontSize: ypx(12), color: colors.brand },
})
