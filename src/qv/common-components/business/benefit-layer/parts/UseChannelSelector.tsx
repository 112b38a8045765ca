/*
 * Shows a sheet that slides up with the ways in which a coupon can be used, one pressable picture
 * for each. The parent owns the visibility: an effect turns the prop into open and close calls on
 * the layer's handle, and a choice is reported without closing anything here. The last channels
 * offered are kept in state while the sheet leaves.
 */
import { useEffect, useRef, useState } from 'react'
import { Image, Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import type { ChannelOption } from '@/qv/common-components/business/benefit/constants'
import { SlideLayer, type SlideLayerHandle } from '@/qv/common-components/common/modal-layer/SlideLayer'
import { QVTitleView } from '@/qv/common-components/common/QVTitleView'
import { SafeArea } from '@/qv/common-components/common/SafeArea'
import carryOut from './carryOut.svg'
import delivery from './delivery.svg'
import dineIn from './dineIn.svg'

interface UseChannelSelectorProps {
  visible: boolean
  /**
   * May become undefined together with the closing, as the list shown comes from the kept copy.
   */
  channels?: ChannelOption[]
  needSafeArea?: boolean
  /** The sheet stays until `visible` is turned off. */
  onSelect(option: ChannelOption): void
  /** The customer has closed it. */
  onClose(): void
}

/**
 * Keyed by the channel of an option. A further channel needs its picture here, or its image has no
 * source.
 */
const CHANNEL_ICON_MAP = { Delivery: delivery, CarryOut: carryOut, PreOrder: dineIn }

/** Asks in which way a coupon is to be used. */
export function UseChannelSelector({
  visible,
  channels,
  needSafeArea = true,
  onSelect,
  onClose,
}: UseChannelSelectorProps) {
  const layer = useRef<SlideLayerHandle>(null)
  // Kept, so that the sheet does not slide away empty.
  const [offered, setOffered] = useState(channels)
  // Setting state while rendering makes React render again at once with the same props. The two
  // are then equal, so it ends after one extra pass, even if the parent passes a fresh array.
  if (channels && channels !== offered) setOffered(channels)

  // Runs after mounting, when the handle is set, so a sheet that is visible from the start opens
  // too.
  useEffect(() => {
    if (visible) layer.current?.openAction()
    else layer.current?.closeAction()
  }, [visible])

  // The title's button closes the layer while visible is still true, so the parent is told. If the
  // parent turned visible off itself, the guard keeps that closing from being reported back as the
  // customer's.
  return (
    <SlideLayer ref={layer} layerType="SLIDE_DOWN_UP" onClose={() => visible && onClose()}>
      <View style={styles.panel}>
        <QVTitleView title="请选择您的点餐方式" handleRight={() => layer.current?.closeAction()} />
        <View style={styles.strip}>
          {offered?.map((option) => (
            <Pressable
              key={option.channel}
              role="button"
              style={styles.channel}
              onPress={() => onSelect(option)}
            >
              <Image
                source={{ uri: CHANNEL_ICON_MAP[option.channel] }}
                resizeMode="contain"
                style={styles.icon}
              />
              <Text style={styles.name}>{option.channelName}</Text>
            </Pressable>
          ))}
        </View>
        {needSafeArea && <SafeArea />}
      </View>
    </SlideLayer>
  )
}

const styles = StyleSheet.create({
  panel: { borderTopLeftRadius: rpx(24), borderTopRightRadius: rpx(24), backgroundColor: colors.surface },
  strip: {
    flexDirection: 'row',
    margin: rpx(24),
    marginTop: rpx(8),
    borderRadius: rpx(16),
    backgroundColor: '#F7F7F7',
  },
  channel: { flex: 1, alignItems: 'center', gap: rpx(8), paddingVertical: rpx(32) },
  icon: { width: rpx(150), height: rpx(150) },
  name: { fontSize: rpx(28), fontWeight: '500', color: '#111111' },
})
