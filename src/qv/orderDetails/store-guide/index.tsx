import { useMemo, useRef } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { BasePage } from '@/common/base-components/page/BasePage'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { MapAppChooser } from '@/common/map-apps/MapAppChooser'
import { MapView } from '@/platform/components/map/MapView'
import { Svg } from '@/platform/components/Svg'
import type { LatLng } from '@/platform/geo'
import { usePage } from '@/platform/navigation/PageContext'
import { useHasPassed } from '@/platform/useHasPassed'
import type { SlideUpLayerHandle } from '@/qv/common-components/common/modal-layer/SlideUpLayer'
import storePicture from '@/qv/orderDetails/components/store.svg'

const picture = { uri: storePicture }

/** The page slides in first; the map's work would make that stutter. */
const timeBeforeMap = 100

/** Where the store of an order is, and the way there. */
export default function StoreGuidePage() {
  const { name = '', address = '', ...route } = usePage<Record<string, string>>()?.options ?? {}
  const position = { latitude: Number(route.latitude) || 0, longitude: Number(route.longitude) || 0 }
  const chooser = useRef<SlideUpLayerHandle>(null)
  const showsMap = useHasPassed(timeBeforeMap)
  return (
    <BasePage
      title="位置"
      disableScroll
      renderModelContent={<MapAppChooser ref={chooser} storeInfo={{ ...position, storeAddress: address }} />}
    >
      {showsMap && <StoreMap {...position} />}
      <Pressable
        role="button"
        aria-label={`导航到${name}`}
        onPress={() => chooser.current?.openAction()}
        style={styles.panel}
      >
        <View style={styles.texts}>
          <Text numberOfLines={1} style={styles.name}>
            {name}
          </Text>
          <Text numberOfLines={2} style={styles.address}>
            {address}
          </Text>
        </View>
        <Svg width={ypx(40)} height={ypx(40)} viewBox="0 0 40 40">
          <circle cx="20" cy="20" r="20" fill={colors.kitRed} />
          <path d="M28 12L10 19.5l8 2.5 2.5 8z" fill="#ffffff" />
        </Svg>
      </Pressable>
    </BasePage>
  )
}

function StoreMap({ latitude, longitude }: LatLng) {
  const markers = useMemo(() => {
    const icon = <NetworkImage src={picture} mode="aspectFit" style={styles.marker} />
    return [{ id: 'store', title: '餐厅', latitude, longitude, icon }]
  }, [latitude, longitude])
  return <MapView center={{ latitude, longitude }} zoom={18} markers={markers} style={styles.map} />
}

const styles = StyleSheet.create({
  map: { flex: 1, marginBottom: ypx(104) },
  marker: { width: ypx(38), height: ypx(39.5) },
  panel: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: ypx(120),
    flexDirection: 'row',
    gap: ypx(20),
    padding: ypx(20),
    borderTopLeftRadius: ypx(16),
    borderTopRightRadius: ypx(16),
    backgroundColor: colors.surface,
    boxShadow: '0 -2px 8px rgba(0, 0, 0, 0.08)',
  },
  texts: { flex: 1 },
  name: { color: colors.text, fontSize: ypx(17), fontWeight: '500' },
  address: { marginTop: ypx(4), color: colors.textSoft, fontSize: ypx(13), lineHeight: ypx(18) },
})
