import { useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { useBackAction } from '@/common/base-components/slideEvent'
import { env } from '@/common/base-core/env'
import { rpx, ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { AbovePages } from '@/platform/AbovePages'
import { LinearGradient } from '@/platform/components/LinearGradient'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { QVNetImage } from '@/qv/common-components/common/net-image/QVNetImage'
import { QVSwiper } from '@/qv/common-components/common/swiper/QVSwiper'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import { calculate_base_params } from '@/qv/common-components/common/tracker/tracker'

const fade = [
  { offset: 0, color: '#000000', opacity: 0 },
  { offset: 0.97, color: '#000000', opacity: 1 },
]

function renderPagination(index: number, total: number) {
  if (total < 2) return null
  return (
    <View style={styles.dots}>
      <LinearGradient stops={fade} axis={{ x2: 0, y2: 1 }} style={styles.fade} />
      {Array.from({ length: total }, (_, place) => (
        <View key={place} style={[styles.dot, place === index && styles.activeDot]} />
      ))}
    </View>
  )
}

const exposureOf = (index: number) =>
  calculate_base_params({
    scene: 'view',
    original_params: {
      eventId: 'orderdetails_picture',
      params: { sortnum: index },
      options: { id: index, bl: env.configs.bl },
    },
  })

/** What the store looks like, for a customer who has to find it. */
export function StorePictures({ pictures }: { pictures?: string[] }) {
  const [isFull, setFull] = useState(false)
  // They keep their place until they come: the dishes are being read by then.
  if (!pictures) return <View style={[styles.frame, styles.small, styles.awaited]} />
  if (pictures.length === 0) return null
  const renderSwiperItem = (url: string, index: number) => (
    <ExView expInfo={exposureOf(index)} accessibilityLabel="查看餐厅照片" onClick={() => setFull(true)}>
      <QVNetImage newBgImage src={url} mode="aspectFill" style={styles.small} />
    </ExView>
  )
  return (
    <View style={styles.frame}>
      <QVSwiper
        dataArr={pictures}
        swiperStyle={styles.small}
        renderSwiperItem={renderSwiperItem}
        renderPagination={renderPagination}
      />
      {isFull && <StoreImageModal dataArray={pictures} onClose={() => setFull(false)} />}
    </View>
  )
}

function StoreImageModal({ dataArray, onClose }: { dataArray: string[]; onClose(): void }) {
  useBackAction(true, onClose)
  return (
    <AbovePages>
      <View role="dialog" aria-label="餐厅照片" style={styles.modal}>
        <QVSwiper
          dataArr={dataArray}
          autoplay
          interval={2500}
          circular
          swiperStyle={styles.large}
          renderSwiperItem={(url) => (
            <QVNetImage newBgImage src={url} mode="aspectFill" style={styles.large} />
          )}
          renderPagination={renderPagination}
        />
        <Pressable role="button" aria-label="关闭" onPress={onClose} style={styles.close}>
          <QVIcon type="close" size={64} color={colors.surface} />
        </Pressable>
      </View>
    </AbovePages>
  )
}

const styles = StyleSheet.create({
  frame: { alignSelf: 'center', marginBottom: rpx(28), borderRadius: rpx(16), overflow: 'hidden' },
  small: { width: rpx(622), height: rpx(180) },
  awaited: { backgroundColor: colors.page },
  large: { width: ypx(375), height: ypx(282) },
  dots: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: rpx(40),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: rpx(8),
    pointerEvents: 'none',
  },
  fade: { position: 'absolute', inset: 0 },
  dot: { width: rpx(8), height: rpx(8), borderRadius: rpx(4), backgroundColor: 'rgba(255, 255, 255, 0.5)' },
  activeDot: { width: rpx(24), backgroundColor: colors.surface },
  modal: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.mask,
    pointerEvents: 'auto',
  },
  close: { marginTop: rpx(56), borderWidth: 1.5, borderColor: colors.surface, borderRadius: rpx(40) },
})
