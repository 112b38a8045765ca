/*
 * Lets the banners take turns in a circular swiper and decides when the turning has to wait for
 * something that plays. Slides report through handlePlay: what plays inside is remembered by its
 * index, while an accepted request for outside puts OutsidePlay over the whole swiper. When that
 * layer ends, the banner's id goes into played and returns to its slide as currentStatus 1, which
 * playsOnArrival in bannerItem reads so that it does not play there again.
 */
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { useLatest } from '@/platform/useLatest'
import { QVSwiper } from '@/qv/common-components/common/swiper/QVSwiper'
import { BannerAnimation } from './BannerAnimation'
import { BannerFilm } from './BannerFilm'
import { BannerPicture } from './BannerPicture'
import type { Banner, BannerItemProps, PlayRequest } from './bannerItem'
import { OutsidePlay } from './OutsidePlay'

interface MediaBannerSwiperProps {
  banners: Banner[]
  /** In points of the design. */
  width: number
  height: number
  /** In screen points. */
  indicatorTop: number
  retryPosition?: BannerItemProps['retryPosition']
  onShown(banner: Banner): void
  onPress(banner: Banner): void
}

/** Pictures, animations and films that take turns at the top of a page. */
export function MediaBannerSwiper({
  banners,
  width,
  height,
  indicatorTop,
  retryPosition,
  ...told
}: MediaBannerSwiperProps) {
  const [current, setCurrent] = useState(0)
  /** The slide that plays inside: it is not turned away meanwhile. */
  const [playing, setPlaying] = useState<number>()
  const [outside, setOutside] = useState<Extract<PlayRequest, { position: 'outside' }>>()
  const [played, setPlayed] = useState<string[]>([])

  // A request for outside from slide 2 while slide 0 is in front is dropped, not queued, so the
  // slide has to ask again on its turn. An animation is also turned down until its lottieData has
  // come; a film needs no such data.
  function handlePlay(request: PlayRequest) {
    if (request.position === 'inside') return setPlaying(request.index)
    // A slide asks as soon as its file is there; its turn may still be to come.
    const isReady = request.mediaType === 'video' || request.lottieData
    if (request.index === current && isReady) setOutside(request)
  }
  // The end, a failure and the skip button all arrive here. played is only searched with includes,
  // so an id entered twice changes nothing.
  function endOutside() {
    if (outside) setPlayed((before) => [...before, outside.data.id])
    setOutside(undefined)
  }

  // With playing 2 and current 2 the swiper stands still; after a swipe to 3 it turns again, even
  // if slide 2 has not reported its end. onPlayEnd clears playing only for its own index, so a
  // late end from slide 2 leaves slide 3 playing undisturbed.
  return (
    <View style={{ width: ypx(width), height: ypx(height) }}>
      <QVSwiper
        dataArr={banners}
        circular
        autoplay={playing !== current && !outside}
        interval={5000}
        swiperStyle={StyleSheet.absoluteFill}
        onChangeIndex={setCurrent}
        renderSwiperItem={(data, index) => (
          <BannerItem
            data={data}
            index={index}
            mediaType={data.mediaType}
            mode={data.mode ?? 'inside'}
            appeared={index === current}
            currentStatus={played.includes(data.id) ? 1 : 0}
            width={width}
            height={height}
            retryPosition={retryPosition}
            onShown={told.onShown}
            onPress={told.onPress}
            onPlay={handlePlay}
            onPlayEnd={() => setPlaying((before) => (before === index ? undefined : before))}
          />
        )}
        renderPagination={(index) => (
          <View style={[styles.indicators, { top: indicatorTop }]}>
            {banners.map(({ id }, place) => (
              <View key={id} style={[styles.bar, place === index && styles.current]} />
            ))}
          </View>
        )}
      />
      {outside && <OutsidePlay request={outside} onEnd={endOutside} />}
    </View>
  )
}

const items = { img: BannerPicture, lottie: BannerAnimation, video: BannerFilm }

/**
 * Calls onShown once per mount, not each time the slide comes to the front. A mediaType without an
 * entry in items is still reported but draws nothing.
 */
function BannerItem({ onShown, ...props }: BannerItemProps & { onShown(banner: Banner): void }) {
  const latest = useLatest(() => onShown(props.data))
  useEffect(() => latest.current(), [])
  const Item = items[props.mediaType]
  return Item ? <Item {...props} /> : null
}

const styles = StyleSheet.create({
  indicators: {
    position: 'absolute',
    right: ypx(20),
    flexDirection: 'row',
    height: ypx(2),
    pointerEvents: 'none',
  },
  bar: {
    width: ypx(14),
    height: ypx(2),
    marginHorizontal: ypx(4),
    borderRadius: ypx(1),
    backgroundColor: '#999',
  },
  current: { backgroundColor: colors.surface },
})
