import { classOf } from '@table/menu/menuData'
import { pressFood } from '@table/state/menu/pressFood'
import type { FingerPoint } from '@table/state/menu/slice'
import { miscState } from '@table/state/misc/slice'
import { tell } from '@table/utils/dialogs'
import type { TableMenuItem } from '@table/wire/menuItem'

/** Classes whose tip the diner has read since the app was started. */
const retail = new Set<string>()

const tipFor = ({ linkId }: TableMenuItem) =>
  miscState().productTips.find(({ activeKey }) => activeKey?.split(',').includes(linkId))

/** The part of its class that the dish lies in, where the class is divided. */
const partOf = ({ classId = '', linkId }: TableMenuItem) =>
  classOf(classId)?.keys.find((row) => row.linkId === linkId)?.childrenClassId || classId

/** A plus on the menu page. Some dishes have a tip, which the diner reads first, once for each class. */
export async function productDetailPlusClick(
  product: TableMenuItem,
  fingerPoint?: FingerPoint,
): Promise<boolean> {
  const classId = partOf(product)
  const tip = tipFor(product)
  if (!tip || retail.has(classId)) return pressFood(product, fingerPoint)
  return new Promise((resolve) =>
    tell(tip.content ?? '', {
      title: tip.title,
      text: '我知道了',
      onClick() {
        retail.add(classId)
        resolve(pressFood(product, fingerPoint))
      },
    }),
  )
}
