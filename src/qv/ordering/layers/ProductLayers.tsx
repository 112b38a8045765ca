import { useState } from 'react'
import type { PageType } from '@/qv/ordering/core/constants'
import { useGlobalCompRef } from '@/qv/ordering/core/layerHooks'
import { ComboViewHost } from '@/qv/product-detail/customise/ComboViewHost'
import { SingleProductLayer } from '@/qv/product-detail/single-layer/SingleProductLayer'
import type { ComboViewHandle, SingleLayerHandle } from '@/qv/product-detail/state/jumps'

/** The sheets in which a page shows a product, under the names by which adding finds those of the page on top. */
export function ProductLayers({ pageType }: { pageType: PageType }) {
  const [popup, setPopup] = useState<ComboViewHandle | null>(null)
  const [single, setSingle] = useState<SingleLayerHandle | null>(null)
  useGlobalCompRef(`COMBO_VIEW_IN_${pageType}`, popup)
  useGlobalCompRef(`SUPER_GROUP_IN_${pageType}`, popup)
  useGlobalCompRef(`GROUP_DETAIL_IN_${pageType}`, popup)
  useGlobalCompRef(`SINGLE_DETAIL_IN_${pageType}`, single)
  return (
    <>
      <ComboViewHost ref={setPopup} />
      <SingleProductLayer ref={setSingle} />
    </>
  )
}
