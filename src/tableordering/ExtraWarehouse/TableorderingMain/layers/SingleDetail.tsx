/*
 * Publishes the handle of this page's dish layer in the shared singleDetailRef while the page is
 * visible. The handle is kept in state, not in a ref, so that its arrival runs the effect.
 */
import { useLayoutEffect, useState } from 'react'
import { usePageVisible } from '@/platform/navigation/PageContext'
import { SingleProductLayer } from '@/qv/product-detail/single-layer/SingleProductLayer'
import type { SingleLayerHandle } from '@/qv/product-detail/state/jumps'
import { singleDetailRef } from '@/tableordering/ExtraWarehouse/TableorderingMain/onProductDetailClick'

/** The layer with one dish; it belongs to the page that is on the screen. */
export function SingleDetail() {
  const [layer, setLayer] = useState<SingleLayerHandle | null>(null)
  const isSeen = usePageVisible()
  useLayoutEffect(() => {
    if (!isSeen) return
    singleDetailRef.current = layer
    return () => {
      // Another page may have put its own layer here already, so only this page's handle is
      // cleared.
      if (singleDetailRef.current === layer) singleDetailRef.current = null
    }
  }, [layer, isSeen])
  return <SingleProductLayer ref={setLayer} />
}
