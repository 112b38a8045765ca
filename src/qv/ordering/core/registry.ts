/*
 * Builds a table of the core's services and hands each entry to the module registry as soon as
 * this module is imported. The entries are mostly the very functions and objects that direct
 * importers use, so what those modules remember is shared by both ways in. Some are adapted on the
 * way: throttle and debounce, for instance, get a wait of 1000 milliseconds when the caller names
 * none.
 */
import { register } from '@/common/base-core/moduleRegistry'
import { debounce, type Edges, throttle } from '@/platform/callLimits'
import * as priceCalculation from '@/qv/ordering-shared/priceCalculation'
import * as primeProtocol from '@/qv/ordering-shared/primeProtocol'
import { getAppEntryParams, pageJumpIndex, routerInit, setAppEntryParams } from './appEntry'
import { BaseSdk, TdSdk } from './BaseSdk'
import { PORTAL_TYPE } from './constants'
import { errorHandlerFalse, errorHandlerTrue } from './errorHandlers'
import { Lock } from './Lock'
import * as layerHooks from './layerHooks'
import { addLoadingType, createShowBusy, hideLoading, showLoading } from './loading/loadingService'
import { createSystemShowBusy, systemLoading } from './loading/systemLoading'
import { isDouyinChannel, isMemberWeapp, isQVBrand, isZDKBrand } from './platformAnswers'
import { fetchPrimeCardUserProtocol } from './primeProtocol'
import { RiskControl } from './RiskControl'
import { askHostPage, hostPage } from './secretary'
import { buildShareRecord, shareDecorator } from './share'
import { orderingToast } from './toastService'

/** Publishes the core for code that finds modules by name. The flow itself imports what it needs. */

const withUsualWait =
  (limit: typeof throttle) =>
  (action: (...args: unknown[]) => unknown, wait = 1000, edges?: Edges) =>
    limit(action, wait, edges)

/**
 * Used twice below, as part of one module's default and as a whole module. Under dealEntryParams
 * callers receive what routerInit returns.
 */
const entryParams = { dealEntryParams: routerInit, getAppEntryParams, setAppEntryParams }

/**
 * A key is the end of the registered name: UtilsLock is found as qvOrderingCommonUtilsLock.
 * Renaming one breaks lookups by that string without a type error. The value stands for the
 * module's whole exports, hence the nested default keys.
 */
const modules = {
  Infopreload: {
    default: { body: { portalSource: 'QVHS_RN6.5.0_preload', portalType: PORTAL_TYPE.PRELOAD } },
  },
  UtilsRouterservice: {
    default: {
      // Here void drops the result, so a caller gets undefined and cannot wait for the work.
      routerInit: (entry: Parameters<typeof routerInit>[0]) => void routerInit(entry),
      pageJumpIndex,
      ...entryParams,
    },
  },
  UtilsRouterserviceUrlParamService: entryParams,
  ApiRiskControl: { default: RiskControl, ...RiskControl },
  ApiServiceErrorHandler: { errorHandlerTrue, errorHandlerFalse },
  ApiServicePrimeProtocol: { ...primeProtocol, fetchPrimeCardUserProtocol },
  ApiUtils: { throttle: withUsualWait(throttle), debounce: withUsualWait(debounce) },
  Showloading: { default: createShowBusy },
  ShowloadingRn: { default: createShowBusy },
  ShowloadingLoadingService: { default: { showLoading, hideLoading, addLoadingType } },
  ShowloadingWeapp: { default: createSystemShowBusy },
  ShowloadingWeappLoadingService: { default: systemLoading },
  UtilsLock: { default: Lock },
  UtilsMemberWeapp: { isMemberWeapp },
  UtilsIsDouyinChannel: { isDouyinChannel },
  UtilsBrandHelper: { isQVBrand, isZDKBrand, setTenantBrand: () => {} },
  UtilsBaseSdk: { default: BaseSdk },
  UtilsTdsdkIndexrn: { default: TdSdk },
  UtilsToastService: { default: orderingToast },
  UtilsPostmessage: hostPage,
  UtilsPostmessageMessage: { default: askHostPage },
  Sharedecorator: { default: shareDecorator },
  SharedecoratorUtils: { default: buildShareRecord },
  UtilsPriceCalculate: priceCalculation,
  Hooks: layerHooks,
}

for (const [name, exports] of Object.entries(modules)) register(`qvOrderingCommon${name}`, exports)
// Code that reads a global baseSdk gets the same object as the default of UtilsBaseSdk.
Object.assign(globalThis, { baseSdk: BaseSdk })
