import { DataControl } from '@/qv/ordering/core/DataControl'
import type { MenuItem } from '@/qv/ordering/state/menu/records'
import { menuState } from '@/qv/ordering/state/menu/slice'

/** What is to be said about packaged goods. It is said once for a class, and once for a product. */
export function isShowNewRetailTip(product: Pick<MenuItem, 'linkId' | 'classId' | 'secondClassId'>) {
  const { linkId } = product
  const keyClass = product.secondClassId || product.classId
  const classes = DataControl.getValue('newRetailPromptedList') ?? []
  const products = DataControl.getValue('newRetailProductList') ?? []
  if ((keyClass && classes.includes(keyClass)) || products.includes(linkId)) return undefined

  const tip = menuState().newRetailTipList.findLast(({ linkedUrl }) => linkedUrl?.split(',').includes(linkId))
  if (!tip?.iconText || !tip.textCn) return undefined
  if (keyClass) DataControl.setValues('newRetailPromptedList', [...classes, keyClass])
  DataControl.setValues('newRetailProductList', [...products, linkId])
  return tip
}
