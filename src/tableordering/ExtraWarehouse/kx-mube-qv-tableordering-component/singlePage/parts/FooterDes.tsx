import { register } from '@/common/base-core/moduleRegistry'
import { FavouriteLine } from '@/qv/product-detail/sheet/FavouriteLine'
import { wordsOf } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-component/singlePage/chosenFood'
import { rememberedAs } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-component/singlePage/singleState'
import type { SinglePageControl } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-component/singlePage/useSinglePage'

/** The choice in words above the button, with the heart that remembers it. */
export function FooterDes({ page }: { page: SinglePageControl }) {
  return (
    <FavouriteLine
      text={wordsOf(page.state)}
      remembered={rememberedAs(page.state)}
      onCollectClick={page.toggleFavourite}
    />
  )
}

register('tableorderingExtraWarehouseKxmubeqvtableorderingcomponentSinglePageComponentsFooterDes', {
  default: FooterDes,
})
