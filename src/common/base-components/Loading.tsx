import { useEffect } from 'react'
import type { ImageSourcePropType, ImageStyle, StyleProp } from 'react-native'
import { loadingCenter } from '@/common/base-core/layoutService'
import type { LoadingRecord } from '@/common/base-core/layoutService/loading'
import type { AnimationData } from '@/platform/components/LottieView'
import { mountOverlay, type Overlay } from '@/platform/overlay'
import { useLatest } from '@/platform/useLatest'
import { LoadingLayer } from './LoadingLayer'

export interface LoadingProps {
  /** "lottie": the animation, whatever the configuration says. */
  iconType?: string
  lottieUrl?: string
  localLottie?: AnimationData
  gifUrl?: string
  localGif?: ImageSourcePropType
  style?: StyleProp<ImageStyle>
  /** In design units. */
  width?: number
}

/** All loading views draw on one layer, so that the indicator passes from page to page without a gap. */
let layer: Overlay | undefined
let lastDrawing = 0

function draw(props: LoadingProps, { show, key }: LoadingRecord) {
  const drawing = ++lastDrawing
  queueMicrotask(() => {
    if (drawing !== lastDrawing) return
    const element = show && <LoadingLayer {...props} loadingKey={key} />
    if (layer) layer.update(element)
    else layer = mountOverlay(element)
  })
}

/** Shows the busy indicator that is asked for through the layout service; each page has one. */
export function Loading(props: LoadingProps) {
  const latest = useLatest(props)

  useEffect(() => {
    // No state of the component's own: the service still tells a view to hide that is just gone.
    let isLoading = false
    const follow = (record: LoadingRecord) => {
      if (Boolean(record.show) === isLoading) return
      isLoading = !isLoading
      draw(latest.current, record)
    }
    loadingCenter.on(follow)
    return () => loadingCenter.off(follow)
  }, [])

  return null
}
