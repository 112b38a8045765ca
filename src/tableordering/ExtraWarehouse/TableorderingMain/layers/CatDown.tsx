/*
 * Decides whether the skin's picture is shown over the menu today. When the skin names a picture,
 * the stored time of the last showing is read, and the picture waits for its popup turn if that
 * time is absent or falls on another day. MenuCatDownImage writes the time and reports the end
 * through setShown.
 */
import { TableStorage } from '@table/utils/storage'
import { useEffect, useState } from 'react'
import { usePopupTurn } from '@/common/base-components/popups/usePopupTurn'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { dayOf } from '@/common/base-core/utilities/clock'
import { CAT_DOWN_KEY, MenuCatDownImage } from './MenuCatDownImage'

/** The restaurant's picture over the menu, once a day. */
export default function CatDown() {
  const src = useAppSelector(({ menu }) => menu.dinnerSkin.menu_cat_down)
  const [isShown, setShown] = useState(false)
  useEffect(() => {
    if (!src) return
    void TableStorage.getStorage<string>(CAT_DOWN_KEY).then((last) =>
      setShown(!last || dayOf(last) !== dayOf(Date.now())),
    )
  }, [src])
  // False until storage has answered, so no turn is claimed too early.
  const isTurn = usePopupTurn(Boolean(src && isShown))
  return src && isTurn ? <MenuCatDownImage src={src} onClose={setShown} /> : null
}
