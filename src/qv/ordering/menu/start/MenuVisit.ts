import { store } from '@/common/base-core/store/store'
import { type AppEvents, eventCenter } from '@/platform/events'
import { setNavigationBarTitle } from '@/platform/navigation/pageTitle'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import { MENU_TYPE_STATE, NOTIFICATION_TYPES, PAGE_TYPE, PORTAL_TYPE } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import type { EntryParams } from '@/qv/ordering/core/flowValues'
import { topPageType } from '@/qv/ordering/core/productLayers'
import { jumpToClass, jumpToProduct, menuList } from '@/qv/ordering/menu/jumps'
import { allowsOnlyBooking, isBreakfastPortal, isGroupBuying } from '@/qv/ordering/menu/portals'
import { onEventTDMenuForRN } from '@/qv/ordering/menu/tracking'
import { brandOfFlow } from '@/qv/ordering/services/foodPages'
import { isSSToMenu, type MenuDataDone } from '@/qv/ordering/services/menuDataDone'
import { waitSelfStorePop } from '@/qv/ordering/services/selection/selfStores'
import { getCanRememberShopCartProduct, updateOrderByPre } from '@/qv/ordering/services/start/entryIntents'
import { initService } from '@/qv/ordering/services/start/initService'
import { rememberShopCartProduct } from '@/qv/ordering/services/start/lastCart'
import { setInitialParam } from '@/qv/ordering/services/start/setInitialParam'
import { getStoreConfig } from '@/qv/ordering/services/storeRecords'
import { cartState, doUpdateCartData } from '@/qv/ordering/state/cart/slice'
import { openCloseTipDown } from '@/qv/ordering/state/common/actions'
import { doCheckMealMethod } from '@/qv/ordering/state/initial/mealMethod'
import { initialData } from '@/qv/ordering/state/initial/slice'
import { doUpdateMenuData, menuState, updateAiCardShowTimeFn } from '@/qv/ordering/state/menu/slice'
import { storeData } from '@/qv/ordering/state/store/slice'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import { applyCouponsFromParams } from './entryCoupons'
import { loadExperiments } from './experiments'
import { handleStorePopup } from './storeQuestion'

const { ON_INIT_MENU_DATA_DONE, MEAL_METHOD_CLOSE, FIND_BACK_MENU, FIND_COUPON_BUBBLE_EVENT1 } =
  NOTIFICATION_TYPES

/** One stay on the menu page: its start, and what follows whenever a cart and its menu have come. */
export class MenuVisit {
  private readonly endings: (() => void)[] = []
  private hasEnded = false
  /** Under way or done. A second menu that comes meanwhile must not fill the cart a second time. */
  private orderInitialising?: Promise<void>
  private isMealMethodDue = false
  private rememberShopCartProductCallbackFn?: () => Promise<void>

  initPage(params: EntryParams) {
    // The company pages have begun the visit themselves.
    if (!params.isFromEnterprise) {
      const openMode = initService.hasMenu() && DataControl.getValue('saleMode')
      setInitialParam(params)
      DataControl.setValues('isCartOpen', openMode === DataControl.getValue('saleMode'))
    }
    eventCenter.trigger('commonComponentsBrand', brandOfFlow())
    ThemeColorManager.setBusinessType(1)
    this.on(ON_INIT_MENU_DATA_DONE, this.onInitMenuDataDone)
    this.on(MEAL_METHOD_CLOSE, this.onMealMethodClose)
    this.on(
      FIND_BACK_MENU,
      (classId?: string) => classId && jumpToClass(classId, 'running', `peppery${classId}`),
    )
    this.on(NOTIFICATION_TYPES.DRAWING_CLASS_TOP, (classId: string) => jumpToClass(classId, 'running'))
    this.askMealMethodAfterOtherChooser()
    void initService.menuComponentWillMount()
    void loadExperiments()
  }

  end() {
    this.hasEnded = true
    initService.menuComponentWillUnmount()
    for (const end of this.endings) end()
  }

  private on<Name extends keyof AppEvents & string>(
    name: Name,
    handler: (...told: AppEvents[Name]) => unknown,
  ) {
    this.endings.push(eventCenter.addEventListener(name, handler).remove)
  }

  private later(delay: number, action: () => unknown) {
    const timer = setTimeout(action, delay)
    this.endings.push(() => clearTimeout(timer))
  }

  private onInitMenuDataDone = (done: MenuDataDone) => {
    setPageTitle()
    openCloseTipDown()
    if (!(DataControl.isDeliveryBrand() && isSSToMenu(done))) this.onNewMenu(done)

    const { isInitStore, isBookingTime, linkIdSelfStore } = done
    if (isInitStore ? initialData().mealMethod.isFirstShow : !isBookingTime) void this.openMealMethodLayer()
    if (linkIdSelfStore) this.later(1000, () => jumpToProduct(linkIdSelfStore, 'proRunning'))
  }

  private onNewMenu(done: MenuDataDone) {
    const { menuStateType, isMenuOrderInit } = menuState()
    if (menuStateType === MENU_TYPE_STATE.NO_MENU && isBreakfastPortal()) menuErrorHandler()
    if (isMenuOrderInit) {
      menuList()?.backToTop()
      eventCenter.trigger(FIND_COUPON_BUBBLE_EVENT1)
    } else if (cartState().cartInfo?.id && menuState().menuStateType === MENU_TYPE_STATE.NORMAL) {
      this.orderInitialising ??= this.orderInit(done)
        .catch((error) => console.error('orderInit failed:', error))
        .finally(() => {
          this.orderInitialising = undefined
        })
    }
  }

  /** Once a visit: fills the first cart with what the customer came for, or with what they left last time. */
  private async orderInit(done: MenuDataDone) {
    onEventTDMenuForRN()
    const settled = settleStore(done)
    DataControl.setValues('storeSettled', settled)
    await settled
    if (this.hasEnded) return

    const isSecretary = DataControl.isOrderSecretary()
    const remembers = !isSecretary && getCanRememberShopCartProduct()
    addProductByParameters()
    if (!DataControl.isEnterprise() && !isSecretary) await updateOrderByPre()
    if (!remembers) store.dispatch(updateAiCardShowTimeFn({ closeCartTip: true, closeCart: true }))
    else if (this.isMealMethodDue) this.rememberShopCartProductCallbackFn = fillCart
    else await rememberShopCartProduct()

    // A coupon belongs to the cart that is still to come.
    if (!this.hasEnded && !this.rememberShopCartProductCallbackFn) await applyCouponsFromParams()
    if (this.hasEnded) return
    eventCenter.trigger(FIND_COUPON_BUBBLE_EVENT1)
    store.dispatch(doUpdateMenuData({ isMenuOrderInit: true }))
  }

  /** Asks a carry-out customer how the food is to be handed over, where the store offers a choice. */
  private async openMealMethodLayer() {
    if (DataControl.isDeliveryBrand() || cartState().appendInfo.isAppending) return
    const hasNoChoice = store.dispatch(doCheckMealMethod())
    if (hasNoChoice || initialData().mealMethod.isUserSelect || topPageType() !== PAGE_TYPE.MENU) return
    if (menuState().menuStateType !== MENU_TYPE_STATE.NORMAL) return
    this.isMealMethodDue = true
    await DataControl.getValue('storeSettled')
    const layer = DataControl.getLayer('mealMethodLayer')
    await layer?.openAction()
    if (!layer?.isVisible?.()) this.onMealMethodClose()
  }

  private askMealMethodAfterOtherChooser() {
    let before = initialData().mealMethod
    const unsubscribe = store.subscribe(() => {
      const now = initialData().mealMethod
      if (before.isFirstShow && before.isAutoOpenAddressOrBookingTime && !now.isFirstShow)
        this.later(700, () => this.openMealMethodLayer())
      before = now
    })
    this.endings.push(unsubscribe)
  }

  private onMealMethodClose = () => {
    const held = this.rememberShopCartProductCallbackFn
    this.isMealMethodDue = false
    this.rememberShopCartProductCallbackFn = undefined
    void held?.()
  }
}

async function fillCart() {
  await rememberShopCartProduct()
  await applyCouponsFromParams()
}

async function settleStore({ dataFromLbs }: MenuDataDone): Promise<boolean> {
  if (DataControl.isDeliveryBrand()) {
    store.dispatch(updateAiCardShowTimeFn({ closeAdress: true }))
    await waitSelfStorePop()
  } else if (dataFromLbs) {
    store.dispatch(updateAiCardShowTimeFn({ closeAdress: false }))
    const wasAsked = await handleStorePopup()
    store.dispatch(updateAiCardShowTimeFn({ closeAdress: true }))
    return wasAsked
  }
  return false
}

/** A link to a product adds it, or with another animation state only leads to it. */
function addProductByParameters() {
  const linkId = DataControl.getValue('url_includes_linkId')
  if (!linkId) return
  DataControl.setValues('url_includes_linkId', null)
  const onlyShows = DataControl.getValue('url_includes_animation') === 'proRunning'
  void jumpToProduct(linkId, onlyShows ? 'proRunning' : 'running')
}

/** A breakfast portal without a menu goes on as plain carry-out, if it may. */
function menuErrorHandler() {
  if (allowsOnlyBooking()) return toastInMiddle('餐厅未营业，暂不支持现在点餐')
  if (isGroupBuying()) return
  store.dispatch(doUpdateCartData({ cartInfo: null }))
  DataControl.setValues('portalType', PORTAL_TYPE.TAKEOUT)
  DataControl.setValues('breakfastCartParams', {})
}

function setPageTitle() {
  const defaultTitle = DataControl.isDeliveryBrand() ? 'TorvanelVelodash' : 'Torvanel外带'
  const { title } = getStoreConfig(storeData().currentStore, initialData().cmsData.newStoreConfig, {
    defaultTitle,
  })
  if (topPageType() === PAGE_TYPE.MENU)
    setNavigationBarTitle({ title: isGroupBuying() ? 'Torvanel社区团购' : title })
}
