import { useCallback, useEffect, useState } from 'react'
import { useLatest } from '@/platform/useLatest'
import { DataControl } from './DataControl'
import type { LayerName } from './flowValues'

/** Lets others reach the handle through `DataControl.getLayer`, for as long as the component is there. */
export function useGlobalCompRef(name: LayerName | undefined, handle: object | null | undefined) {
  useEffect(() => {
    if (!name || !handle) return
    DataControl.setLayers({ [name]: handle })
    return () => {
      // A page that replaces this one may have published its own already.
      if (DataControl.getLayer(name) === handle) DataControl.setLayers({ [name]: undefined })
    }
  }, [name, handle])
}

/** Publishes one record for the component's life. The component fills it with its handlers at each render. */
export function useGlobalRef<Value extends object>(
  name: LayerName,
  select: (value: Value) => object = (value) => value,
): (value: Value | null) => void {
  const [handle] = useState({})
  const latestSelect = useLatest(select)
  useGlobalCompRef(name, handle)
  return useCallback(
    (value) => {
      if (value) Object.assign(handle, latestSelect.current(value))
    },
    [handle],
  )
}

interface FloatLayout<Args extends unknown[]> {
  open(...args: Args): void
  close(...args: unknown[]): void
}

/** Handlers that never change, for a float layout that is mounted later. */
export function useFloatLayoutRef<Args extends unknown[] = []>() {
  return useState(() => {
    let layout: FloatLayout<Args> | null = null
    return {
      onRef(instance: FloatLayout<Args> | null) {
        layout = instance
      },
      onOpen: (...args: Args) => layout?.open(...args),
      onClose: (...args: unknown[]) => layout?.close(...args),
    }
  })[0]
}
