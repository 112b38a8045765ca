import { useLayoutEffect, useState } from 'react'
import { Image, Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { backHandler } from '@/platform/backHandler'
import { eventCenter } from '@/platform/events'
import { setStorage } from '@/platform/storage'
import { useLatest } from '@/platform/useLatest'
import { BannerDots } from '@/qv/common-components/advanced/BannerDots'
import { Carousel } from '@/qv/common-components/common/swiper/Carousel'
import { guideMark, isGuideDue } from './guideMark'

export interface GuidePicture {
  src: string
  title: string
  text: string
}

export function GuideScreen({ brand, imgList }: { brand: string; imgList: GuidePicture[] }) {
  const [show, setShow] = useState(() => isGuideDue(brand))
  const [current, setCurrent] = useState(0)
  function finish() {
    setStorage({ key: guideMark(brand), data: '1' }).catch((error) =>
      console.warn('The guide will show again.', error),
    )
    setShow(false)
    eventCenter.trigger('newbieGuideOver')
  }
  const latestFinish = useLatest(finish)
  useLayoutEffect(() => {
    if (!show) return
    function onBack() {
      latestFinish.current()
      return true
    }
    return backHandler.addEventListener('hardwareBackPress', onBack, { coversAll: true }).remove
  }, [show])
  if (!show) return null

  const isLast = current === imgList.length - 1
  const next = () => (isLast ? finish() : setCurrent(current + 1))
  const page = ({ src, title, text }: GuidePicture) => ({
    key: src,
    content: (
      <Pressable style={styles.page} onPress={next}>
        <View style={styles.card}>
          <Image aria-hidden source={{ uri: src }} style={styles.picture} />
          <Text style={styles.title}>{title}</Text>
          <Text style={styles.text}>{text}</Text>
        </View>
      </Pressable>
    ),
  })
  return (
    <View role="dialog" aria-label="新手引导" style={[StyleSheet.absoluteFill, styles.mask]}>
      <Carousel pages={imgList.map(page)} current={current} onChange={setCurrent} />
      <BannerDots
        index={current}
        total={imgList.length}
        dotsPosition="center"
        style={styles.dots}
        dotsStyle={styles.dot}
        dotsActiveStyle={styles.currentDot}
      />
      <Pressable role="button" style={[styles.next, isLast && current > 0 && styles.lowered]} onPress={next}>
        <Text style={styles.label}>{isLast ? '立即体验' : '下一步'}</Text>
      </Pressable>
      {!isLast && (
        <Pressable role="button" style={styles.skip} onPress={finish}>
          <Text style={styles.label}>跳过</Text>
        </Pressable>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  mask: { zIndex: 100000, backgroundColor: 'rgba(0, 0, 0, 0.65)' },
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingBottom: rpx(160) },
  card: {
    alignItems: 'center',
    padding: rpx(28),
    paddingBottom: rpx(44),
    borderRadius: rpx(32),
    backgroundColor: colors.surface,
  },
  picture: { width: rpx(560), height: rpx(420) },
  title: { marginTop: rpx(8), fontSize: rpx(40), fontWeight: '700', color: colors.text },
  text: { marginTop: rpx(16), fontSize: rpx(26), color: colors.textSoft },
  dots: { bottom: rpx(340) },
  dot: { backgroundColor: 'rgba(255, 255, 255, 0.3)' },
  currentDot: { backgroundColor: colors.surface },
  next: {
    position: 'absolute',
    bottom: rpx(230),
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    width: rpx(208),
    height: rpx(72),
    borderWidth: 1,
    borderColor: colors.surface,
    borderRadius: rpx(36),
    transitionProperty: 'transform',
    transitionDuration: '200ms',
  },
  lowered: { transform: [{ translateY: rpx(50) }] },
  skip: { position: 'absolute', bottom: rpx(140), alignSelf: 'center', padding: rpx(16) },
  label: { fontSize: rpx(28), color: colors.surface },
})
