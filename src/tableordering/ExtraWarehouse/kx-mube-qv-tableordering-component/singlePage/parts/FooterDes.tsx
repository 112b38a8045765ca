/*
 * Joins the wording of the current choice and its remembered favourite into one line; both are
 * worked out from page.state at each render, so they follow every change of the selection.
 */
import { wordsOf } from '@tableKit/singlePage/chosenFood'
import { rememberedAs } from '@tableKit/singlePage/singleState'
import type { SinglePageControl } from '@tableKit/singlePage/useSinglePage'
import { register } from '@/common/base-core/moduleRegistry'
import { FavouriteLine } from '@/qv/product-detail/sheet/FavouriteLine'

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

// Registered under a fixed string, independent of the function's name.
register('tableorderingExtraWarehouseKxmubeqvtableorderingcomponentSinglePageComponentsFooterDes', {
  default: FooterDes,
})
