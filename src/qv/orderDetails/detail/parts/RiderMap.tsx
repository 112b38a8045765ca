import { useContext, useMemo } from 'react'
import { Pressable, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { useBackAction } from '@/common/base-components/slideEvent'
import { getArea, rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { MapView } from '@/platform/components/map/MapView'
import type { MapMarker, MapPadding } from '@/platform/components/map/types'
import { whenLifted } from '@/platform/whenLifted'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import storePicture from '@/qv/orderDetails/components/store.svg'
import type { ShownOrder } from '@/qv/orderDetails/detail/useOrderDetail'
import type { MapData } from '@/qv/orderDetails/model/view'
import { ScrollViewControlContext } from '@/qv/orderDetails/refresh/contexts'
import { addDisableAttr } from '@/qv/orderDetails/refresh/touchClaim'
import riderPicture from './rider.svg'

const pictures = { rider: { uri: riderPicture }, store: { uri: storePicture } }

function markersOf({ showRider, storePos, customerPos, riderPos, distance }: MapData): MapMarker[] {
  const store: MapMarker = {
    ...storePos,
    id: 'store',
    title: '餐厅',
    anchor: 'middle',
    icon: <NetworkImage src={pictures.store} style={styles.store} />,
    bubble: showRider ? undefined : '餐厅正在备餐',
  }
  const customer: MapMarker = { ...customerPos, id: 'customer', title: '收货地址' }
  const rider: MapMarker = {
    ...riderPos,
    id: 'rider',
    title: '骑手',
    anchor: 'middle',
    icon: <NetworkImage src={pictures.rider} style={styles.rider} />,
    bubble: `骑手距您${distance}`,
    zIndex: 10,
  }
  return showRider ? [store, customer, rider] : [store, customer]
}

interface RouteProps {
  mapData: MapData
  padding: MapPadding
  isInPage?: boolean
  style: StyleProp<ViewStyle>
}

/** Framed by the two ends of the way, so that the map stands still while the rider moves. */
function Route({ mapData, padding, isInPage, style }: RouteProps) {
  const { showRider, storePos, customerPos, riderPos, mapCenter } = mapData
  const markers = useMemo(() => markersOf(mapData), [mapData])
  return (
    <MapView
      style={style}
      center={mapCenter}
      includePoints={[storePos, customerPos]}
      padding={padding}
      isInPage={isInPage}
      markers={markers}
      lines={[
        {
          points: [showRider ? riderPos : storePos, customerPos],
          color: colors.kitRed,
          width: 2,
          dashed: true,
        },
      ]}
    />
  )
}

function FullMapShowControl({ isFull, onPress }: { isFull?: boolean; onPress(): void }) {
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={[styles.control, isFull && { top: getArea().top + rpx(20) }]}
    >
      <Text style={styles.controlLabel}>{isFull ? '收起地图' : '查看大图'}</Text>
      <QVIcon type={isFull ? 'arrow-up' : 'arrow-right'} size={22} color={colors.surface} />
    </Pressable>
  )
}

export function RiderMap({ order: { mapData }, onFullMap }: { order: ShownOrder; onFullMap(): void }) {
  const { setEnableScrollY } = useContext(ScrollViewControlContext)
  if (!mapData.showMap) return null
  return (
    <View
      role="group"
      aria-label="配送地图"
      style={styles.card}
      onTouchStart={(touch) => {
        addDisableAttr(touch)
        setEnableScrollY(false)
        whenLifted(touch, () => setEnableScrollY(true))
      }}
    >
      <Route
        mapData={mapData}
        padding={{ top: 64, right: 64, bottom: 24, left: 64 }}
        isInPage
        style={styles.map}
      />
      <FullMapShowControl onPress={onFullMap} />
    </View>
  )
}

export function FullMap({ order: { mapData }, onClose }: { order: ShownOrder; onClose(): void }) {
  useBackAction(true, onClose)
  return (
    <View role="dialog" aria-label="配送地图" style={StyleSheet.absoluteFill}>
      <Route mapData={mapData} padding={{ top: 160, right: 64, bottom: 120, left: 64 }} style={styles.map} />
      <FullMapShowControl isFull onPress={onClose} />
    </View>
  )
}

const styles = StyleSheet.create({
  card: { height: rpx(440), borderRadius: rpx(24), overflow: 'hidden' },
  map: { flex: 1 },
  store: { width: 30, height: 30 },
  rider: { width: 40, height: 40 },
  control: {
    position: 'absolute',
    top: rpx(16),
    right: rpx(16),
    height: rpx(48),
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: rpx(20),
    paddingRight: rpx(12),
    borderRadius: rpx(24),
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
  },
  controlLabel: { color: colors.surface, fontSize: rpx(22) },
})
