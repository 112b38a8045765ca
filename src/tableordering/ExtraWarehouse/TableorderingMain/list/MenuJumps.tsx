import { tablePages } from '@table/config/pages'
import { GlobalData } from '@table/globalData'
import { consumePendingOrderExclusiveBenefitActivityId } from '@table/location/orderExclusiveBenefit'
import { classOf, foodInClass, menuData } from '@table/menu/menuData'
import { diner } from '@table/state/global/slice'
import { exposeRegularOrder } from '@table/state/menu/loadMenu'
import { menuActions } from '@table/state/menu/slice'
import { getBannerCouponList } from '@table/state/offers/banners'
import { couponActions } from '@table/state/offers/couponSlice'
import type { CouponView } from '@table/state/offers/couponView'
import { updateOrderProps } from '@table/state/orders/placing'
import { showToast } from '@table/utils/dialogs'
import { handleClickLoginButton } from '@table/utils/login'
import { isDrainage } from '@tableKit/coupon/couponCard'
import { followDrainage, useCouponFlow } from '@tableKit/coupon/useCouponFlow'
import { useEffect, useRef, useState } from 'react'
import { nav } from '@/common/base-core/nav'
import { store } from '@/common/base-core/store/store'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { usePageVisible } from '@/platform/navigation/PageContext'
import { useLatest } from '@/platform/useLatest'
import { productDetailPlusClick } from '@/tableordering/ExtraWarehouse/TableorderingMain/productDetailPlusClick'
import type { MenuListControl } from './MenuListControl'
import { eventCreator, eventOff, type MenuHandlers } from './menuEvents'

const NOT_SOLD = '当前餐厅暂不供应该餐品'
/** Why a coupon cannot be used yet, when the cart is to blame. */
const LACKS_DISHES = ['433', '434']
/** Who has had more dishes than these sees a fold, which is reported elsewhere. */
const MOST_REPORTED = 3

/** Its class on the menu; the last one where several list it. */
const getClassId = (linkId: string) =>
  menuData.simpleClasses.findLast(({ keys }) => keys.some((key) => key.linkId === linkId))?.classId

interface Portal {
  classId?: string
  portalSource?: string
}

/** Whatever leads the menu's list somewhere: links, banners, coupons and other parts of the app. */
export function MenuJumps({ control }: { control: MenuListControl }) {
  const flow = useCouponFlow({
    texts: { used: '券已加入购物车' },
    onIdle: ({ used }) => showToast(used ? '券已加入购物车' : '抱歉！该优惠券暂不可用'),
    opensCart: true,
  })
  useBroughtCoupon(flow.use)
  const handlers = useLatest<MenuHandlers>({
    toItem: (linkId) => control.show({ linkId }) || showToast(NOT_SOLD),
    toClass({ type, classId }) {
      if (Number(type) === 1) control.show({ classId })
      if (Number(type) === 2) control.show({ childrenClassId: classId })
    },
    toCardBag: () => nav.navigateTo(tablePages.coupon),
    async toUseCoupon(couponCodes) {
      if (!diner().token) return handleClickLoginButton()
      const coupon = await getBannerCouponList(couponCodes)
      if (coupon === null) showToast('抱歉！暂无可用优惠券')
      return coupon && flow.use(coupon)
    },
    toAddCart(linkId) {
      const classId = getClassId(linkId)
      const product = classId && foodInClass(classId, linkId)
      return product ? productDetailPlusClick(product) : showToast(NOT_SOLD)
    },
  })
  useEffect(() => {
    const mine: MenuHandlers = {
      toItem: (linkId) => handlers.current.toItem(linkId),
      toClass: (target) => handlers.current.toClass(target),
      toCardBag: () => handlers.current.toCardBag(),
      toUseCoupon: (codes) => handlers.current.toUseCoupon(codes),
      toAddCart: (linkId) => handlers.current.toAddCart(linkId),
    }
    eventCreator(mine)
    return () => eventOff(mine)
  }, [])

  /** The order notes where its diner came from. */
  const follow = useLatest(({ classId, portalSource }: Portal) => {
    if (!classId || !portalSource || !classOf(classId)) return
    control.show({ classId })
    void updateOrderProps({ portalSource, updateType: 'PORTALSOURCE' }, { quiet: true })
  })
  // The table's code or link may name a class.
  const params: Portal | undefined = useAppSelector((state) => state.table_global.router?.params)
  useSoon(params, (portal = {}) => follow.current(portal))

  const drainage = useAppSelector(({ coupon }) => coupon.drainageCouponJump)
  useSoon(drainage, (portal) => {
    if (!portal.classId) return
    follow.current(portal)
    store.dispatch(couponActions.updateDrainageCouponJump({}))
  })

  const banner = useAppSelector(({ menu }) => menu.bannerJump)
  useSoon(banner, ({ classId, linkId }) => {
    if (!classId && !linkId) return
    if (!control.show({ classId, linkId })) showToast(NOT_SOLD)
    store.dispatch(menuActions.updateBannerJump({}))
  })

  const bought = useAppSelector(({ menu }) => menu.regularOrderInfo)
  useEffect(() => {
    const count = bought?.linkIds?.length ?? 0
    if (count > 0 && count <= MOST_REPORTED) exposeRegularOrder()
  }, [bought])

  return flow.chooser
}

/**
 * Whoever has scanned the table's code to use a coupon finds it on the order: at once, after the sign-in, or as soon as
 * there is enough in the cart for it.
 */
function useBroughtCoupon(use: (coupon: CouponView) => unknown) {
  const [activityId, setActivityId] = useState('')
  const isTold = useRef(false)
  const isMember = useAppSelector(({ table_global }) => Boolean(table_global.userInfo.token))
  const amount = useAppSelector(({ orders }) => orders.order?.totalAmount)
  const isSeen = usePageVisible()
  const bring = useLatest(async () => {
    // After the first time it is asked with each dish, which nobody waits for.
    const coupon = await getBannerCouponList(activityId, { isAwaited: !isTold.current })
    if (coupon === undefined) return
    if (coupon && isDrainage(coupon)) {
      setActivityId('')
      return followDrainage(coupon)
    }
    if (coupon && !coupon.used && !coupon.promotion?.available) {
      const isWaiting = LACKS_DISHES.includes(String(coupon.promotion?.unAvailableCode))
      if (!isTold.current) showToast((!isWaiting && coupon.msg) || '选好餐品后，就能用上这张优惠券')
      isTold.current = true
      return
    }
    setActivityId('')
    if (!coupon) showToast('抱歉！暂无可用优惠券')
    else if (!coupon.used) await use(coupon)
  })
  useEffect(() => {
    const brought = consumePendingOrderExclusiveBenefitActivityId(GlobalData)
    setActivityId(brought)
    if (brought && !diner().token) void handleClickLoginButton()
  }, [])
  useEffect(() => {
    if (activityId && isMember && (isSeen || isTold.current) && amount !== undefined) void bring.current()
  }, [activityId, isMember, isSeen, amount])
}

/** A jump may unfold the list at once, which it must not do while the page is being drawn. */
function useSoon<Wish>(wish: Wish, follow: (wish: Wish) => void) {
  const latest = useLatest(follow)
  useEffect(() => {
    const timer = setTimeout(() => latest.current(wish))
    return () => clearTimeout(timer)
  }, [wish])
}
