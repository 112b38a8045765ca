import { memo } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { Svg } from '@/platform/components/Svg'
import { useOneAtATime } from '@/platform/oneAtATime'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import { defaultTitleHeight } from '@/qv/common-components/menu-list/HeaderMotion'
import { MENU_TYPE_STATE } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { changeServingStore, onBookClick, onChangeAddress, takeWay } from '@/qv/ordering/menu/placeActions'
import { formatAddressInfo } from './headerTexts'

/** Where the order goes or is fetched, and when. Below a marketing cube it is a taller panel. */
export const MenuHeader = memo(function MenuHeader({ isPanel = false }: { isPanel?: boolean }) {
  const state = useAppSelector(({ menu_data }) => menu_data.menuStateType)
  const place = useAppSelector(({ store_data }) => store_data)
  const cmsData = useAppSelector(({ initial_data }) => initial_data.cmsData)
  const lightTakeType = useAppSelector(({ cart_data }) => cart_data.cartInfo?.orderExtraInfo?.lightTakeType)
  const isAppending = useAppSelector(({ cart_data }) => cart_data.appendInfo.isAppending)

  // A link may open another menu over this one, and over what still waits here for an answer.
  const changeStore = useOneAtATime(changeServingStore)

  const isDelivery = DataControl.isDeliveryBrand()
  const texts = formatAddressInfo({ ...place, state, isDelivery, cmsData, lightTakeType })
  const isFixed = isAppending || DataControl.isOrderSecretary()
  const hasStore = state === MENU_TYPE_STATE.NORMAL || state === MENU_TYPE_STATE.STORE_CLOSING
  const hasOtherStores = isDelivery && hasStore && (place.selfStores > 1 || place.hasTowTypeStore)
  // The store's name, its label and a booked time leave no room for more.
  const isBooked = place.bookingTime > 0
  const isFull = isBooked && Boolean(texts.storeTypeLabel)
  const color = ThemeColorManager.getPrimaryColor()
  const backgroundColor = ThemeColorManager.getMenuBGColor(colors.surface)
  // Closes the seam through which the list would show where a point is no whole number of pixels.
  const boxShadow = `0 1px ${backgroundColor}`
  return (
    <View
      style={[
        styles.header,
        { height: defaultTitleHeight(), backgroundColor, boxShadow },
        isPanel && styles.panel,
      ]}
    >
      <View style={[styles.place, isPanel && styles.panelLeft]}>
        <Pressable
          role="button"
          aria-label={`${isDelivery ? '切换地址' : '切换餐厅'} ${texts.address}`}
          style={styles.line}
          onPress={() => onChangeAddress(texts.popupMode)}
        >
          <Pin color={color} />
          <Text numberOfLines={1} style={styles.address}>
            {texts.address || (isDelivery ? '请选择地址' : '请选择餐厅')}
          </Text>
          {!isFixed && <QVIcon type="arrow-right" size={28} color={colors.text} />}
        </Pressable>
        <View style={[styles.line, styles.indented]}>
          {!!texts.storeTypeLabel && (
            <Pressable role="button" onPress={() => takeWay(() => changeStore('label'))}>
              <Text style={[styles.tag, { color, borderColor: color }]}>{texts.storeTypeLabel}</Text>
            </Pressable>
          )}
          <Subtitle text={texts.subtitle} />
          {texts.showLightningTakeTag && <Text style={[styles.tag, styles.lightning]}>闪电取</Text>}
          {hasOtherStores && !isFixed && !DataControl.isEnterprise() && (
            <Pressable
              role="button"
              aria-label="切换配送餐厅"
              style={styles.line}
              onPress={() => takeWay(() => changeStore('icon'))}
            >
              <QVIcon type="changeStore" size={22} color={color} />
              {!isFull && <Text style={[styles.subtitle, { color }]}>换店</Text>}
            </Pressable>
          )}
        </View>
      </View>
      {hasStore && !isAppending && (
        <Pressable
          role="button"
          style={[styles.booking, isPanel && styles.panelBooking]}
          onPress={() => onBookClick()}
        >
          {!isFull && <QVIcon type="clock" size={28} color={colors.text} />}
          <Text style={styles.bookingText}>{isBooked ? '改时间' : '预约'}</Text>
        </Pressable>
      )}
    </View>
  )
})

/** A long store name gives way, so that the time after it can be read. */
function Subtitle({ text }: { text: string }) {
  const cut = text.lastIndexOf(' · ')
  return (
    <View style={styles.subtitles}>
      {cut > 0 && (
        <Text numberOfLines={1} style={styles.subtitle}>
          {text.slice(0, cut)}
        </Text>
      )}
      <Text numberOfLines={1} style={[styles.subtitle, styles.time]}>
        {text.slice(cut + 1)}
      </Text>
    </View>
  )
}

function Pin({ color }: { color: string }) {
  return (
    <Svg width={rpx(30)} height={rpx(30)} viewBox="0 0 24 24">
      <path fill={color} d="M12 1a9 9 0 0 0-9 9c0 6 9 13 9 13s9-7 9-13a9 9 0 0 0-9-9z" />
      <circle cx="12" cy="10" r="3.4" fill="#fff" />
    </Svg>
  )
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: rpx(20), paddingHorizontal: rpx(24) },
  place: { flex: 1, alignItems: 'flex-start' },
  line: { flexDirection: 'row', alignItems: 'center', gap: rpx(8), maxWidth: '100%' },
  indented: { paddingLeft: rpx(38) },
  address: { flexShrink: 1, fontSize: rpx(31), lineHeight: rpx(46), fontWeight: '600', color: colors.text },
  subtitle: { flexShrink: 1, fontSize: rpx(22), lineHeight: rpx(32), color: colors.textSoft },
  subtitles: { flexShrink: 1, flexDirection: 'row', gap: rpx(6) },
  time: { flexShrink: 0, maxWidth: '100%' },
  tag: {
    paddingHorizontal: rpx(6),
    borderWidth: 1,
    borderRadius: rpx(6),
    fontSize: rpx(18),
    lineHeight: rpx(24),
  },
  lightning: { flexShrink: 0, borderColor: '#F08200', color: '#F08200' },
  booking: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: rpx(6),
    height: rpx(56),
    paddingHorizontal: rpx(20),
    borderWidth: 1,
    borderColor: '#dddddd',
    borderRadius: rpx(28),
  },
  panel: { height: rpx(128), backgroundColor: 'transparent', boxShadow: 'none' },
  panelLeft: { maxWidth: rpx(586 - 24), paddingTop: rpx(24) },
  panelBooking: {
    position: 'absolute',
    top: rpx(48),
    left: rpx(586 + 24),
    justifyContent: 'center',
    width: rpx(124),
    paddingHorizontal: 0,
  },
  bookingText: { fontSize: rpx(24), color: colors.text },
})
