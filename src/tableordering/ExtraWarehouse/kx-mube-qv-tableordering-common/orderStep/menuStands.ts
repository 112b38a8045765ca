import { store } from '@/common/base-core/store/store'
import { menuState } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/menu/slice'

/** In ms: after this the others' news matter more than the menu. */
const patience = 5000
/** The menu is drawn in the meantime. */
const drawing = 300

/** Settles when the menu can be seen, or does not come. */
export const menuStands = () =>
  new Promise<void>((resolve) => {
    const isWaiting = () => menuState().loading === 'waiting'
    const done = (delay: number) => {
      unsubscribe()
      clearTimeout(late)
      setTimeout(resolve, delay)
    }
    const late = setTimeout(() => done(0), patience)
    const unsubscribe = store.subscribe(() => {
      if (!isWaiting()) done(drawing)
    })
    if (!isWaiting()) done(drawing)
  })
