import { register } from '@/common/base-core/moduleRegistry'
import { bind, store, type Thunk } from '@/common/base-core/store/store'
import { pageJumpIndex } from '@/qv/ordering/core/appEntry'
import * as selfStorePager from '@/qv/ordering/services/selfStorePager'
import { doGetCouponSplitFlow } from '@/qv/ordering/services/start/entryIntents'
import { LbsPreloadService } from '@/qv/ordering/services/start/LbsPreloadService'
import { getStoreTrackType } from '@/qv/ordering/services/storeRecords'
import * as cartActions from '@/qv/ordering/state/cart/actions'
import * as appendActions from '@/qv/ordering/state/cart/appendActions'
import { dispatchCartInfo } from '@/qv/ordering/state/cart/formatCartData'
import * as offerActions from '@/qv/ordering/state/cart/offerActions'
import {
  doGetTimeoutReward,
  doQuerySettleData,
  updateTablewareAndThermalBag,
} from '@/qv/ordering/state/cart/settlementActions'
import * as cartSlice from '@/qv/ordering/state/cart/slice'
import * as smartOrderActions from '@/qv/ordering/state/cart/smartOrderActions'
import * as commonActions from '@/qv/ordering/state/common/actions'
import * as commonSlice from '@/qv/ordering/state/common/slice'
import * as dataConvert from '@/qv/ordering/state/initial/dataConvert'
import * as mealMethod from '@/qv/ordering/state/initial/mealMethod'
import * as session from '@/qv/ordering/state/initial/session'
import * as settings from '@/qv/ordering/state/initial/settings'
import * as initialSlice from '@/qv/ordering/state/initial/slice'
import * as startCalls from '@/qv/ordering/state/initial/startCalls'
import * as menuActions from '@/qv/ordering/state/menu/actions'
import * as listActions from '@/qv/ordering/state/menu/listActions'
import * as menuSlice from '@/qv/ordering/state/menu/slice'
import * as storeActions from '@/qv/ordering/state/store/actions'
import * as storeSlice from '@/qv/ordering/state/store/slice'
import * as asPublished from './sliceActions'

type Operation = (...given: unknown[]) => unknown

const isAction = (made: unknown): made is { type: string } =>
  typeof made === 'object' && made !== null && 'type' in made && 'payload' in made

/** Callers dispatch what an action makes, or call it with the store's dispatch. */
const asThunk =
  (operation: Operation): Operation =>
  (...given) => {
    const made = operation(...given)
    return isAction(made) ? (((dispatch) => dispatch(made)) satisfies Thunk) : made
  }

/** Some operations are plain functions, whose answers are not for the store. */
const dispatch = ((made: unknown) =>
  typeof made === 'function' ? store.dispatch(made as Thunk) : made) as typeof store.dispatch

/** Callers put an action's type together: the slice's name, a hyphen and its own. */
const typesOf = (slice: object) =>
  Object.fromEntries(
    Object.values(slice).flatMap(({ type }) => {
      const name = String(type ?? '').split('-')[1]
      return name ? [[name, name]] : []
    }),
  )

function publishSlice(
  name: string,
  { reducers, ...slice }: { reducers: Parameters<typeof store.injectReducer>[0] },
  operations: object,
) {
  const given = Object.entries({ ...slice, ...operations }).filter(([, each]) => typeof each === 'function')
  const actions = Object.fromEntries(given.map(([key, operation]) => [key, asThunk(operation as Operation)]))
  const inject = () => store.injectReducer(reducers)
  register(`qvOrderingRedux${name}`, {
    actions,
    bindActions: bind(actions, dispatch),
    store,
    [`inject${name}Reducer`]: inject,
  })
  register(`qvOrderingRedux${name}Actions`, actions)
  register(`qvOrderingRedux${name}Reducer`, { default: reducers })
  register(`qvOrderingRedux${name}Config`, {
    MODULE_NAME: `${name.toUpperCase()}_DATA`,
    TYPES: typesOf(slice),
  })
}

publishSlice('Cart', cartSlice, {
  ...cartActions,
  ...appendActions,
  ...offerActions,
  ...smartOrderActions,
  dispatchCartInfo,
  doGetTimeoutReward,
  doQuerySettleData,
  updateTablewareAndThermalBag,
  ...asPublished.cart,
})
publishSlice('Common', commonSlice, commonActions)
publishSlice('Initial', initialSlice, {
  ...session,
  ...settings,
  ...startCalls,
  ...mealMethod,
  doGetCouponSplitFlow,
  ...asPublished.initial,
})
publishSlice('Menu', menuSlice, { ...menuActions, ...listActions, ...asPublished.menu })
publishSlice('Store', storeSlice, { ...storeActions, ...asPublished.store })

register('qvOrderingReduxInitialPublicActions', {
  doUpdateInitialData: asThunk(initialSlice.doUpdateInitialData as Operation),
})
register('qvOrderingReduxInitialDataConvert', dataConvert)
register('qvOrderingCommonUtilsSelfStoreDetailPagination', selfStorePager)
register('qvOrderingCommonUtilsStoreTrackType', { getStoreTrackType })
register('qvOrderingCommonUtilsRouterservicePageJumpService', { pageJumpIndex })
register('qvOrderingCommonServiceLbsPreloadService', { default: LbsPreloadService })
