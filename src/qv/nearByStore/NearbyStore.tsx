import { useMemo, useRef, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { Arrow } from '@/common/base-components/icons'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { colors } from '@/common/base-core/theme'
import { MapAppChooser } from '@/common/map-apps/MapAppChooser'
import { AbovePages } from '@/platform/AbovePages'
import { MapView } from '@/platform/components/map/MapView'
import { useOneAtATime } from '@/platform/oneAtATime'
import type { SlideUpLayerHandle } from '@/qv/common-components/common/modal-layer/SlideUpLayer'
import { StoreIcon } from '@/qv/stores/components/StoreIcon'
import { NEARBY_PAGES } from './config'
import { getNearInfoText } from './nearInfoText'
import { OpenMapDialog } from './OpenMapDialog'
import { StoreActions } from './StoreActions'
import { useChatCode } from './useChatCode'
import { useBanner, useCityNews } from './useNearbyStore'
import type { NearStoreRecord } from './wire'

interface NearbyStoreProps {
  store: NearStoreRecord
  /** The campaign whose chat code the store shows. */
  activityId?: string
  cityCode?: string
}

/** One store: its picture, what can be done with it, its chat group and where it is. */
export function NearbyStore({ store, activityId, cityCode }: NearbyStoreProps) {
  const { storeCode, storeName, address, lat, lng } = store
  const chooser = useRef<SlideUpLayerHandle>(null)
  const [mapUrl, setMapUrl] = useState('')
  const banner = useBanner(store)
  const { notice } = useCityNews(store.gbCityCode)
  const code = useChatCode(storeCode, activityId)
  const enlarge = useOneAtATime(() =>
    nav.navigateTo(NEARBY_PAGES.code, { storeCode, name: storeName, activityId }),
  )
  const guide = () => (chooser.current ? chooser.current.openAction() : oru.showToast('暂时不知道餐厅的位置'))

  return (
    <>
      <NetworkImage src={banner} mode="aspectFill" style={styles.banner} />
      <View style={[styles.card, styles.first]}>
        <Text accessibilityRole="header" numberOfLines={2} style={styles.name}>
          {storeName}
        </Text>
        <Text numberOfLines={2} style={styles.soft}>
          {address}
        </Text>
        <Text style={styles.soft}>{getNearInfoText(store)}</Text>
        <Rating store={store} />
        <StoreActions store={store} cityCode={cityCode} onGuide={guide} />
      </View>
      {Boolean(notice) && (
        <View style={[styles.card, styles.notice]}>
          <StoreIcon type="info" size={14} color="#b3701c" />
          <Text style={styles.noticeText}>{notice}</Text>
        </View>
      )}
      <View style={[styles.card, styles.chat]}>
        <View style={styles.texts}>
          <Text style={styles.heading}>餐厅福利群</Text>
          <Text style={styles.soft}>微信扫码进群，专享券先到先得</Text>
          <Text style={styles.link} role="button" onPress={enlarge}>
            放大二维码
          </Text>
        </View>
        <Pressable role="button" aria-label="查看福利群二维码" onPress={enlarge}>
          <NetworkImage src={code} mode="aspectFit" style={styles.code} />
        </Pressable>
      </View>
      {lat !== undefined && lng !== undefined && (
        <>
          <StoreMap latitude={lat} longitude={lng} name={storeName} address={address} onGuide={guide} />
          <MapAppChooser
            ref={chooser}
            storeInfo={{ latitude: lat, longitude: lng, storeAddress: address }}
            onChoose={(link) => {
              chooser.current?.closeAction()
              setMapUrl(link)
            }}
          />
        </>
      )}
      {mapUrl && (
        <AbovePages>
          <OpenMapDialog mapUrl={mapUrl} onClosed={() => setMapUrl('')} />
        </AbovePages>
      )}
    </>
  )
}

function Rating({ store: { storeCode, storeName, score, reviewCount = 0 } }: { store: NearStoreRecord }) {
  const open = useOneAtATime(() =>
    nav.navigateTo('@/common/storeEvaluationHistory/index', { storeCode, storeName }),
  )
  return (
    <Pressable role="link" onPress={open} style={styles.rating}>
      {score !== undefined && <Text style={styles.score}>{score.toFixed(1)}分</Text>}
      <Text style={styles.soft}>{reviewCount > 0 ? `${reviewCount}条评价` : '还没有评价'}</Text>
      <Arrow direction="right" size={10} lineWidth={12} color={colors.textFaint} accessibilityLabel="" />
    </Pressable>
  )
}

/** The card covers the map's lower half, so the store stands in the middle of the upper one. */
const underCard = 0.0014

interface StoreMapProps {
  latitude: number
  longitude: number
  name: string
  address: string
  onGuide(): unknown
}

function StoreMap({ latitude, longitude, name, address, onGuide }: StoreMapProps) {
  const markers = useMemo(
    () => [
      {
        id: 'store',
        title: '餐厅',
        latitude,
        longitude,
        icon: <StoreIcon type="store" size={28} color={colors.brand} />,
      },
    ],
    [latitude, longitude],
  )
  return (
    <MapView
      center={{ latitude: latitude - underCard, longitude }}
      zoom={16}
      markers={markers}
      style={styles.map}
    >
      <View style={styles.mapCard}>
        <View style={styles.texts}>
          <Text numberOfLines={1} style={styles.mapName}>
            {name}
          </Text>
          <Text numberOfLines={2} style={styles.mapAddress}>
            {address}
          </Text>
        </View>
        <Pressable role="button" aria-label={`导航到${name}`} onPress={onGuide} style={styles.go}>
          <Text style={styles.goText}>导航</Text>
        </Pressable>
      </View>
    </MapView>
  )
}

const styles = StyleSheet.create({
  banner: { width: ypx(375), height: ypx(180) },
  card: {
    marginTop: ypx(12),
    marginHorizontal: ypx(12),
    padding: ypx(16),
    borderRadius: ypx(12),
    backgroundColor: colors.surface,
  },
  // It lies over the foot of the banner.
  first: { marginTop: ypx(-24), gap: ypx(6) },
  name: { fontSize: ypx(18), lineHeight: ypx(25), fontWeight: '600', color: colors.text },
  soft: { fontSize: ypx(13), lineHeight: ypx(18), color: colors.textSoft },
  rating: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: ypx(6),
    height: ypx(24),
  },
  score: { fontSize: ypx(16), fontWeight: '600', color: '#ff7d0d' },
  notice: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: ypx(6),
    paddingVertical: ypx(10),
    backgroundColor: '#fff6e5',
  },
  noticeText: { flex: 1, fontSize: ypx(12), lineHeight: ypx(17), color: '#b3701c' },
  chat: { flexDirection: 'row', alignItems: 'center', gap: ypx(12) },
  texts: { flex: 1, gap: ypx(4) },
  heading: { fontSize: ypx(16), fontWeight: '500', color: colors.text },
  link: { alignSelf: 'flex-start', paddingVertical: ypx(4), fontSize: ypx(13), color: colors.brand },
  code: { width: ypx(88), height: ypx(88) },
  map: { height: ypx(280), marginTop: ypx(12), marginHorizontal: ypx(12), borderRadius: ypx(12) },
  mapCard: {
    position: 'absolute',
    // Above the map's own layers.
    zIndex: 1000,
    right: ypx(20),
    bottom: ypx(30),
    left: ypx(20),
    height: ypx(110),
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: ypx(16),
    borderRadius: ypx(12),
    backgroundColor: colors.surface,
  },
  mapName: { fontSize: ypx(16), fontWeight: '700', color: '#333' },
  mapAddress: { fontSize: ypx(14), color: colors.textSoft },
  go: { width: ypx(60), height: ypx(44), alignItems: 'center', justifyContent: 'center' },
  goText: { fontSize: ypx(14), fontWeight: '500', color: colors.brand },
})
