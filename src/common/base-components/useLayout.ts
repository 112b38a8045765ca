import { useCallback, useId, useRef } from 'react'
import type { View } from 'react-native'
import { sleep } from '@/common/base-core/utilities/async'
import { measureNode, type NodeLayout } from '@/platform/measure'

interface Patience {
  retryCount?: number
  /** In milliseconds. */
  retryInterval?: number
}

/** Measures one view of a component: the one that gets the `ref`. It may also get `domId` as its `id`. */
export function useLayout() {
  const ref = useRef<View>(null)
  /** Waits until the view has a size, and fails when it gets none. */
  const getLayout = useCallback(async (patience: Patience = {}): Promise<NodeLayout> => {
    const { retryCount = 20, retryInterval = 10 } = patience
    for (let retries = 0; ; retries++) {
      const layout = ref.current && measureNode(ref.current)
      if (layout && (layout.width > 0 || layout.height > 0)) return layout
      if (retries >= retryCount) throw new Error('The view is not on the screen.')
      await sleep(retryInterval)
    }
  }, [])
  return { ref, domId: useId(), getLayout }
}
