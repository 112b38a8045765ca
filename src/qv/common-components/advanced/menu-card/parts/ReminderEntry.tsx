import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { Svg } from '@/platform/components/Svg'
import {
  canOpenArrivalReminderSingleDetail,
  getArrivalReminderEntryState,
} from '@/qv/common-components/advanced/menu-card/menuCardState'
import {
  getArrivalReminderExposureTracking,
  getMenuExposureProps,
} from '@/qv/common-components/advanced/menu-card/menuCardTracking'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import { type CardLook, PICTURE, pictureInset } from './cardLook'

const BAND_HEIGHT = PICTURE.height / 2
const BUTTON_TOP = 138

const bell =
  'M12 2.5A6.5 6.5 0 0 0 5.5 9V13.5L3.5 17.5H20.5L18.5 13.5V9A6.5 6.5 0 0 0 12 2.5ZM9.2 19.2A2.8 2.8 0 0 0 14.8 19.2Z'

/** Lies over a sold-out product's picture. Where there is a detail page, the upper half still leads to it. */
export function ReminderEntry({ card }: { card: CardLook }) {
  const { item, isDirect, primaryColor: color, taps } = card
  const entry = getArrivalReminderEntryState(item.arrivalReminder)
  if (!entry) return null
  const isSplit = canOpenArrivalReminderSingleDetail(item, isDirect)
  const top = isSplit ? PICTURE.top + BAND_HEIGHT : 0
  return (
    <ExView
      {...getMenuExposureProps(card, getArrivalReminderExposureTracking(card))}
      style={[styles.area, { left: rpx(pictureInset(card)) }]}
    >
      {isSplit && (
        <Pressable
          role="button"
          aria-label="餐品详情"
          style={[styles.band, { top: rpx(PICTURE.top) }]}
          onPress={taps.onArrivalReminderDetailPress}
        />
      )}
      <Pressable
        role="button"
        aria-disabled={entry.disabled}
        style={[styles.band, { top: rpx(top) }, !isSplit && styles.whole]}
        onPress={taps.onArrivalReminderPress}
      >
        <View
          style={[
            styles.button,
            { top: rpx(BUTTON_TOP - top) },
            entry.subscribed ? [styles.subscribed, { borderColor: color }] : { backgroundColor: color },
            !entry.subscribed && !entry.centerContent && styles.fromLeft,
            entry.pending && styles.pending,
          ]}
        >
          {entry.subscribed && (
            <View
              style={[
                StyleSheet.absoluteFill,
                { backgroundColor: ThemeColorManager.getSecondaryColor(0.062196) },
              ]}
            />
          )}
          {entry.showIcon && (
            <Svg width={rpx(24)} height={rpx(24)} viewBox="0 0 24 24">
              <path d={bell} fill="#fff" />
            </Svg>
          )}
          <Text numberOfLines={1} style={[styles.text, entry.subscribed && { color }]}>
            {entry.buttonText}
          </Text>
        </View>
      </Pressable>
    </ExView>
  )
}

const styles = StyleSheet.create({
  area: { position: 'absolute', top: 0, width: rpx(PICTURE.width), height: rpx(PICTURE.height) },
  band: { position: 'absolute', left: 0, right: 0, height: rpx(BAND_HEIGHT) },
  whole: { height: rpx(PICTURE.height) },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: rpx(4),
    left: rpx(85),
    width: rpx(148),
    height: rpx(40),
    borderRadius: rpx(20),
    overflow: 'hidden',
  },
  pending: { opacity: 0.7 },
  fromLeft: { justifyContent: 'flex-start', paddingLeft: rpx(16) },
  subscribed: { borderWidth: rpx(1), backgroundColor: colors.surface },
  text: { fontSize: rpx(22), fontWeight: '600', color: colors.surface },
})
