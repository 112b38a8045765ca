import { menuActions } from '@table/state/menu/slice'
import { kitPictures } from '@tableKit/kit/pictures'
import type { View } from 'react-native'
import { store } from '@/common/base-core/store/store'
import { elementOf } from '@/platform/element'

const pictures = { god: kitPictures.money_icon, bank: kitPictures.card, vjin: kitPictures.VJ }

/** What could be saved flies from its row to the order's total. */
export function flyToTotal(row: View | null, kind: keyof typeof pictures) {
  const place = elementOf(row)?.getBoundingClientRect()
  if (!place) return
  const { left, top, width, height } = place
  store.dispatch(
    menuActions.updateBeans({
      pageX: left + width / 2,
      pageY: top + height / 2,
      addFoodImgUrl: pictures[kind].uri,
    }),
  )
}
