import { LazyLayer } from '@/qv/ordering/layers/LazyLayer'

/** A page's dialog about what the server has changed in the cart. The cart opens the one of the page on top. */
export function InvalidItemModal({ page }: { page: string }) {
  return <LazyLayer name={`${page}_invalid_modal_tip`} load={() => import('./InvalidItemDialog')} />
}
