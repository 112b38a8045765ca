import { type ComponentType, type Ref, useEffect, useRef, useState } from 'react'
import { fetchAtRest } from '@/platform/atRest'
import { useLatest } from '@/platform/useLatest'
import type { Layer, LayerName } from '@/qv/ordering/core/flowValues'
import { useGlobalCompRef } from '@/qv/ordering/core/layerHooks'
import { toastInMiddle } from '@/qv/ordering-shared/toast'

interface LazyLayerProps<Options, Props> {
  /** Without it nobody can reach the layer for now. */
  name: LayerName | undefined
  /** The layer, which hands its `openAction` to `ref`. */
  load: () => Promise<{ default: ComponentType<Props & { ref?: Ref<Layer<Options>> }> }>
  props?: Props
}

/** Answers to a layer's name from the start; the layer comes when the page is at rest, or when it is first opened. */
export function LazyLayer<Options, Props extends object>({
  name,
  load,
  props,
}: LazyLayerProps<Options, Props>) {
  const layer = useRef<Layer<Options>>(null)
  const wanted = useRef<{ options?: Options }>(undefined)
  const [loaded, setLoaded] = useState<Awaited<ReturnType<typeof load>>>()
  const latestLoad = useLatest(load)
  useEffect(() => fetchAtRest(latestLoad.current), [])

  const [handle] = useState<Layer<Options>>(() => ({
    openAction(options) {
      if (layer.current) return layer.current.openAction(options)
      wanted.current = { options }
      return latestLoad.current().then(setLoaded, (error) => {
        wanted.current = undefined
        console.error(`The layer ${name} could not be fetched.`, error)
        toastInMiddle('加载失败，请稍后重试')
      })
    },
    closeAction() {
      wanted.current = undefined
      layer.current?.closeAction?.()
    },
    isVisible: () => Boolean(wanted.current || layer.current?.isVisible?.()),
  }))
  useGlobalCompRef(name, handle)

  useEffect(() => {
    if (loaded && wanted.current) layer.current?.openAction(wanted.current.options)
    if (loaded) wanted.current = undefined
  }, [loaded])

  return loaded ? <loaded.default {...(props as Props)} ref={layer} /> : null
}
