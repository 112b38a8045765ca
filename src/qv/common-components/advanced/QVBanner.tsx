import { type ComponentProps, type ReactNode, useState } from 'react'
import {
  type GestureResponderEvent,
  type StyleProp,
  StyleSheet,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { QVNetImage } from '@/qv/common-components/common/net-image/QVNetImage'
import { Carousel } from '@/qv/common-components/common/swiper/Carousel'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import { BannerDots, type BannerDotsLook } from './BannerDots'
import { trackMenuClick } from './menu-card/menuCardHandlers'
import { exposureOf, type TrackingRecord } from './menu-card/menuCardTracking'

type Picture = ComponentProps<typeof QVNetImage>

interface Place {
  index: number
  total: number
}

interface QVBannerProps<Slide> extends BannerDotsLook {
  data?: Slide[]
  /** The field of a slide that holds the path of its picture. */
  keyIndex?: keyof Slide
  imgBaseUrl?: string
  /** Its size is that of every slide. */
  containerStyle?: StyleProp<ViewStyle>
  imageStyle?: Picture['style']
  imageMode?: Exclude<Picture['mode'], 'heightFix'>
  defaultSource?: Picture['defaultSource']
  autoplay?: boolean
  /** Milliseconds that a slide stays. */
  interval?: number
  circular?: boolean
  initialIndex?: number
  showDots?: boolean
  renderPagination?(index: number, total: number): ReactNode
  /** What the customer calls a slide. */
  labelOf?(slide: Slide): string | undefined
  /** Reported when a slide is seen and when it is tapped. */
  loggerParams?(slide: Slide, index: number): TrackingRecord
  /** Reported only when it is seen. */
  pureLoggerParams?(slide: Slide, index: number): object
  onClick?(slide: Slide, index: number): void
  onChange?(event: { detail: { current: number } }): void
  onTouchStartCapture?(event: GestureResponderEvent, place: Place): void
  /** Another slide has come to the front. */
  onMomentumScrollEnd?(place: Place): void
}

/** Pictures that take turns. With another number of them it begins anew. */
export function QVBanner<Slide>(props: QVBannerProps<Slide>) {
  return <Slides key={props.data?.length} {...props} />
}

function Slides<Slide>(props: QVBannerProps<Slide>) {
  const { data = [], keyIndex, imgBaseUrl = '', imageMode = 'scaleToFill', loggerParams } = props
  const { autoplay = true, interval = 5000, circular = true, showDots = true, renderPagination } = props
  const total = data.length
  const [index, setIndex] = useState(Math.max(0, Math.min(props.initialIndex ?? 0, total - 1)))

  function page(slide: Slide, at: number) {
    const path = keyIndex === undefined ? '' : String(slide[keyIndex] ?? '')
    const seen = (loggerParams ?? props.pureLoggerParams)?.(slide, at)
    const content = (
      <ExView expInfo={seen && exposureOf(seen)} style={styles.fill}>
        <TouchableOpacity
          role="button"
          aria-label={props.labelOf?.(slide)}
          activeOpacity={0.9}
          style={styles.slide}
          onPress={() => {
            trackMenuClick(loggerParams?.(slide, at))
            props.onClick?.(slide, at)
          }}
        >
          <QVNetImage
            newBgImage
            src={imgBaseUrl + path}
            mode={imageMode}
            defaultSource={props.defaultSource}
            style={[imageMode === 'widthFix' ? styles.wide : styles.fill, props.imageStyle]}
          />
        </TouchableOpacity>
      </ExView>
    )
    return { key: path + at, content }
  }

  function turnTo(current: number) {
    setIndex(current)
    props.onChange?.({ detail: { current } })
    props.onMomentumScrollEnd?.({ index: current, total })
  }

  return (
    <View
      style={[styles.box, props.containerStyle]}
      onTouchStart={(event) => props.onTouchStartCapture?.(event, { index, total })}
    >
      <Carousel
        pages={data.map(page)}
        current={index}
        autoplay={autoplay}
        interval={interval}
        circular={circular}
        onChange={turnTo}
      />
      {renderPagination
        ? renderPagination(index, total)
        : showDots && <BannerDots {...props} index={index} total={total} />}
    </View>
  )
}

const styles = StyleSheet.create({
  box: { width: '100%', height: rpx(200) },
  slide: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  fill: { width: '100%', height: '100%' },
  wide: { width: '100%' },
})
