/*
 * Runs once on import and fills the module registry by name. Each of the five slices is gathered
 * from its action modules and registered three times: with bound actions and the store, as bare
 * actions, and as a config of its name and action types. Single services follow under names of
 * their own.
 */
import { register } from '@/common/base-core/moduleRegistry'
import { bind, store } from '@/common/base-core/store/store'
import { pageJumpIndex } from '@/qv/ordering/core/appEntry'
import * as selfStorePager from '@/qv/ordering/services/selfStorePager'
import { LbsPreloadService } from '@/qv/ordering/services/start/LbsPreloadService'
import { getStoreTrackType } from '@/qv/ordering/services/storeRecords'
import * as cartActions from './cart/actions'
import * as appendActions from './cart/appendActions'
import * as offerActions from './cart/offerActions'
import * as cartSlice from './cart/slice'
import * as commonActions from './common/actions'
import * as commonSlice from './common/slice'
import * as dataConvert from './initial/dataConvert'
import * as mealMethod from './initial/mealMethod'
import * as session from './initial/session'
import * as settings from './initial/settings'
import * as initialSlice from './initial/slice'
import * as startCalls from './initial/startCalls'
import * as menuActions from './menu/actions'
import * as listActions from './menu/listActions'
import * as menuSlice from './menu/slice'
import * as storeActions from './store/actions'
import * as storeSlice from './store/slice'

/** Publishes the state for code that finds modules by name. The flow itself imports what it needs. */

/** An action's type is its slice's name, a hyphen and its own. */
function typesOf(actions: object): Record<string, string> {
  // Module exports are mixed: thunk creators and `reducers` carry no string `type` and drop out
  // here.
  const types = Object.values(actions).flatMap(({ type }): string[] =>
    typeof type === 'string' ? [type] : [],
  )
  // `MENU_DATA-UPDATE_MENU_DATA` gives the key `UPDATE_MENU_DATA` with the full type as its value.
  // A second hyphen in a type would cut its key short.
  return Object.fromEntries(types.map((type) => [type.split('-')[1], type]))
}

/** Some actions are plain functions, whose answers are not for the store. */
const dispatch = ((made: { type?: string }) =>
  typeof made === 'function' || made?.type
    ? store.dispatch(made as { type: string })
    : made) as typeof store.dispatch

/**
 * Where two modules export the same name, the one spread later wins.
 */
const slices = {
  Cart: { ...cartSlice, ...cartActions, ...appendActions, ...offerActions },
  Common: { ...commonSlice, ...commonActions },
  Initial: { ...initialSlice, ...session, ...settings, ...startCalls, ...mealMethod },
  Menu: { ...menuSlice, ...menuActions, ...listActions },
  Store: { ...storeSlice, ...storeActions },
}

for (const [name, actions] of Object.entries(slices)) {
  // Binding uses the `dispatch` above and not the store's own, so a plain helper's answer goes
  // back to its caller.
  register(`qvOrderingRedux${name}`, { actions, bindActions: bind(actions, dispatch), store })
  register(`qvOrderingRedux${name}Actions`, actions)
  // `Menu` becomes `MENU_DATA`, the same prefix that the slice's action types carry.
  register(`qvOrderingRedux${name}Config`, {
    MODULE_NAME: `${name.toUpperCase()}_DATA`,
    TYPES: typesOf(actions),
  })
}
register('qvOrderingReduxInitialPublicActions', { doUpdateInitialData: initialSlice.doUpdateInitialData })
register('qvOrderingReduxInitialDataConvert', dataConvert)
register('qvOrderingCommonUtilsSelfStoreDetailPagination', selfStorePager)
register('qvOrderingCommonUtilsStoreTrackType', { getStoreTrackType })
register('qvOrderingCommonUtilsRouterservicePageJumpService', { pageJumpIndex })
// The service lies under `default`, while the pager above is registered as its whole namespace.
register('qvOrderingCommonServiceLbsPreloadService', { default: LbsPreloadService })
