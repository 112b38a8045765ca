import { useEffect, useRef, useState } from 'react'
import type { AnimationData } from '@/platform/components/LottieView'
import { useLatest } from '@/platform/useLatest'
import type { AnimationProps } from './AnimationStage'
import { unloadedAnimationControl } from './control'
import { downloadLottieAssets } from './downloadLottieAssets'
import { fetchJsonCached } from './fetchJsonCached'

/** Number `load` brought the animation that is shown. */
interface Shown {
  source: AnimationData
  load: number
}

/** Loads what a view's props name, anew when they name something else. */
export function useAnimationSource(
  props: AnimationProps,
  { sizeFirst, onLoaded }: { sizeFirst: boolean; onLoaded: (load: number) => void },
) {
  const { mediaPath, localData } = props
  const [shown, setShown] = useState<Shown>()
  const [ratio, setRatio] = useState<number>()
  const loads = useRef(0)
  const latest = useLatest({ props, onLoaded })

  function fail(error: unknown) {
    setShown(undefined)
    latest.current.props.onLottieError?.(error)
  }

  useEffect(() => {
    if (!localData && !mediaPath) return
    let cancelled = false
    const load = ++loads.current

    async function take(data: AnimationData) {
      if (cancelled) return
      if (!data?.w || !data.h) return fail(new Error('lottie data error'))
      const proportion = data.w / data.h
      if (sizeFirst) setRatio(proportion)
      const source = await downloadLottieAssets(data)
      if (cancelled) return
      setRatio(proportion)
      setShown({ source, load })
      latest.current.onLoaded(load)
      const { width, height, onCanvasHeightChange, onCanvasWidthChange } = latest.current.props
      if (width && width / proportion !== height) onCanvasHeightChange?.(width / proportion)
      if (height && height * proportion !== width) onCanvasWidthChange?.(height * proportion)
    }

    const asked = localData ? Promise.resolve(localData) : fetchJsonCached<AnimationData>(mediaPath!)
    asked.then(take, (error) => {
      if (cancelled) return
      fail(error)
      latest.current.props.getLottieRef?.(unloadedAnimationControl)
    })
    return () => {
      cancelled = true
    }
  }, [mediaPath, localData])

  return { shown, ratio, fail }
}
