import type { Thunk } from '@/common/base-core/store/store'
import { newestOnly } from '@/platform/newestOnly'
import { aiRecommendKey } from '@/qv/common-components/menu-list/menuSection'
import { MENU_TYPE_STATE } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { orderingApi } from '@/qv/ordering/core/orderingApi'
import { dataOf } from '@/qv/ordering/core/replyData'
import { placeKey } from '@/qv/ordering/state/cart/placeKey'
import { readRememberedCart } from '@/qv/ordering/state/cart/rememberedCart'
import { cartState } from '@/qv/ordering/state/cart/slice'
import { initialData } from '@/qv/ordering/state/initial/slice'
import type { MenuParams, OrderingReply } from '@/qv/ordering/wire/calls'
import { MENU_FILTER_ID } from '@/qv/ordering/wire/codes'
import type {
  ClassBanner,
  MenuLabelReply,
  MenuReply,
  NoticeReply,
  Recommendation,
  SearchReply,
  WireMenuClass,
} from '@/qv/ordering/wire/menu'
import { formatMenuBannerList } from './banners'
import { formatFindData } from './findItem'
import { applyMenuLabels, formatZdkHorizontalFilters, tagIdsIn } from './labels'
import { resetMenuList, showMenu } from './listActions'
import {
  formatAiRecommendData,
  formatClassTipAndBanner,
  formatGuessYouLikeData,
  formatMenuList,
  formatSpecialPromotionList,
  renewAiRecommendData,
} from './menuClasses'
import type { MenuItem } from './records'
import { doUpdateMenuData, type MenuState, menuState, updateAiRecommendData } from './slice'

/** What was asked about one store's menu must not land on the next one's. */
const labelQuestions = newestOnly()
const boughtQuestions = newestOnly()
const noticeQuestions = newestOnly()
const renewals = newestOnly()

export function getInitMenuAndBanner(params: MenuParams = {}) {
  const cartItems = DataControl.getValue('canRememberShopCartProduct') ? readRememberedCart().cartItems : []
  const userId = initialData().userInfo?.id
  return orderingApi.getMenuList({
    ...params,
    newFilterLabelFlag: true,
    userId,
    ...(cartItems.length > 0 && { cartItems }),
  })
}

/** Applies the labels unless told not to. An overtaken reply comes back without them. */
export const doGetMenuLabelFilter =
  (apply = true): Thunk<Promise<OrderingReply<MenuLabelReply>>> =>
  async (dispatch) => {
    const isNewest = labelQuestions.ask()
    const reply = await orderingApi.getMenuLabelFilter({ userId: initialData().userInfo?.id })
    if (!isNewest()) return { ...reply, data: undefined }
    if (apply) dispatch(manipulationMenuLabelFilter(reply))
    return reply
  }

function labelled(
  sent: Partial<MenuLabelReply> | undefined,
  menu: Pick<ReturnType<typeof menuState>, 'originFormatList' | 'specialPromotionList' | 'menuFilterVos'>,
) {
  const labels = sent?.menuFilterLabelVoMap ?? {}
  const originFormatList = applyMenuLabels(labels, menu.originFormatList)
  const known = tagIdsIn(originFormatList)
  const tags = [
    ...(sent?.menuFilterVos ?? []),
    ...menu.menuFilterVos.filter((tag) => tag.isZdkHorizontalMenu),
  ]
  return {
    menuFilterLabelVoMap: labels,
    fVersion: sent?.fVersion,
    menuFilterVos: tags.filter(({ id }) => known.has(String(id))),
    originFormatList,
    specialPromotionList: menu.specialPromotionList.map((item) => ({
      ...item,
      promotionTip: labels[item.linkId]?.tipTitle || item.ownLabels?.promotionTip,
    })),
  }
}

/** The customer's filters and folds stay, but for a tag that no dish has any more. */
const showRenewed =
  (menu: ReturnType<typeof labelled> & Partial<MenuState>): Thunk<void> =>
  (dispatch) => {
    const [chosen = MENU_FILTER_ID.ALL] = DataControl.getValue('filterSelectedIds') ?? []
    const isThere = chosen === MENU_FILTER_ID.ALL || menu.menuFilterVos.some(({ id }) => id === chosen)
    dispatch(isThere ? showMenu(menu) : resetMenuList(menu))
  }

/** Puts the labels on the menu that is shown, or with `isNewMenu` on the one that is given, and shows that. */
export const manipulationMenuLabelFilter =
  (reply: OrderingReply<MenuLabelReply>, isNewMenu = false, menu?: MenuReply): Thunk<void> =>
  (dispatch) => {
    const labels = dataOf(reply)
    const state = menuState()
    if (!isNewMenu || !menu) {
      const areNew = labels && labels.menuFilterLabelVoMap !== state.menuFilterLabelVoMap
      if (areNew) dispatch(showRenewed(labelled(labels, state)))
      return
    }
    labelQuestions.forget()
    dispatch(
      resetMenuList({
        ...labelled(labels, {
          originFormatList: formatMenuList(menu.menuData ?? []),
          specialPromotionList: formatSpecialPromotionList(menu.specialPromotion),
          menuFilterVos: formatZdkHorizontalFilters(menu),
        }),
        showMenuClassList: [],
        aiRecommendData: {},
        newRetailTipList: menu.newRetailTipList ?? [],
        swiperBannerList: [
          ...state.swiperBannerList.filter(({ isCoupon }) => isCoupon),
          ...formatMenuBannerList(menu.bannerList),
        ],
      }),
    )
  }

/**
 * Renews what is shown, where the server has refused a dish or the customer's prices have changed. Filters and folds
 * stay, and a dish that has run out keeps its place: the customer has just tapped it.
 */
export const doRenewMenu = (): Thunk<Promise<void>> => async (dispatch) => {
  const isNewest = renewals.ask()
  const placeOf = () => placeKey(cartState().cartInfo ?? {})
  const place = placeOf()
  const menu = dataOf(
    await orderingApi.getMenuList({ newFilterLabelFlag: true, userId: initialData().userInfo?.id }),
  )
  const { originFormatList, menuStateType, aiRecommendData } = menuState()
  const isOver = !isNewest() || placeOf() !== place || menuStateType !== MENU_TYPE_STATE.NORMAL
  if (!menu?.menuData?.length || isOver) return

  labelQuestions.forget()
  const bought = originFormatList.filter(({ isGuessYouLike }) => isGuessYouLike)
  const offered = new Set(originFormatList.flatMap((each) => each.menuOriginList.map(({ linkId }) => linkId)))
  const classes = formatMenuList(menu.menuData, ({ linkId }) => offered.has(linkId)).map((each) => {
    const { tipInfo, bannerArr } = originFormatList.find(({ classId }) => classId === each.classId) ?? {}
    return { ...each, tipInfo, bannerArr }
  })
  const shown = {
    originFormatList: [...bought, ...classes],
    specialPromotionList: formatSpecialPromotionList(menu.specialPromotion),
    menuFilterVos: formatZdkHorizontalFilters(menu),
  }
  const renewed = labelled(menu.menuLabel, shown)
  const strips = renewAiRecommendData(aiRecommendData, renewed.originFormatList)
  dispatch(showRenewed({ ...renewed, aiRecommendData: strips }))
  if (bought.length) void dispatch(doGetYouLike(true))
}

export const doGetSpecialBanner = () => orderingApi.getSpecialBanner({})

export const manipulationSpecialBanner =
  (reply: OrderingReply<ClassBanner[]>): Thunk<Promise<ClassBanner[] | false>> =>
  async (dispatch) => {
    const data = dataOf(reply)
    if (!data) return false
    DataControl.setValues('lastGetSpecialBannerResponse', { code: reply.code, data })
    if (data.length)
      dispatch(showMenu({ originFormatList: formatClassTipAndBanner(data, menuState().originFormatList) }))
    return data
  }

/** Puts what the member has bought before in front of the menu that is shown. */
export const showBought =
  (menuData: WireMenuClass[]): Thunk<void> =>
  (dispatch) => {
    const { originFormatList, menuFilterLabelVoMap } = menuState()
    const others = originFormatList.filter(({ isGuessYouLike }) => !isGuessYouLike)
    if (!others.length || (!menuData.length && others.length === originFormatList.length)) return
    const bought = applyMenuLabels(menuFilterLabelVoMap, formatMenuList(formatGuessYouLikeData(menuData)))
    dispatch(showMenu({ originFormatList: [...bought, ...others] }))
  }

/** What the member has bought before; with `apply` it becomes the menu's first class. */
export const doGetYouLike =
  (apply = false, params: MenuParams = {}): Thunk<Promise<WireMenuClass[] | null | undefined>> =>
  async (dispatch) => {
    const isNewest = boughtQuestions.ask()
    const { userInfo } = initialData()
    if (!userInfo) return undefined
    const data = dataOf(await orderingApi.getYouLike({ ...params, userId: userInfo.id }))
    if (!data || !isNewest()) return null
    const { menuData = [] } = data
    DataControl.setValues('lastGetSceneMenuByStoreResponse', menuData)
    if (apply) dispatch(showBought(menuData))
    return menuData
  }

const formatNoticeData = (notices: NoticeReply['noticeList'] = []) => ({
  promotionNoticeDescVOList: notices,
  descVOTitle: notices.map(({ title }) => title).join('，'),
})

export const doGetNotice = (): Thunk<Promise<NoticeReply | false>> => async (dispatch) => {
  const isNewest = noticeQuestions.ask()
  const data = dataOf(await orderingApi.queryNotice({}))
  if (!data) return false
  const fields = {
    noticeInfo: formatNoticeData(data.noticeList),
    primeInfoList: data.userPrimeInfoList ?? [],
  }
  if (isNewest()) dispatch(doUpdateMenuData(fields))
  return data
}

/** The words that the search suggests. */
export const doGetWordLinks =
  (params: MenuParams = {}): Thunk<Promise<void>> =>
  async (dispatch) => {
    const wordLinks = dataOf(await orderingApi.getWordLinks(params))
    if (wordLinks) dispatch(doUpdateMenuData({ wordLinks }))
  }

export type SearchResult =
  | ({ resType: 'success'; findList: MenuItem[] } & Partial<Omit<SearchReply, 'menuList'>>)
  /** The service refused; nothing answered. */
  | { resType: 'error' | 'fail' }

export const doIntelligentSearch =
  (keyWord: string): Thunk<Promise<SearchResult>> =>
  async () => {
    const { code, data } = await orderingApi.intelligentSearch({ keyWord }, true, { hideTip: true })
    if (code !== 0) return { resType: code < 0 ? 'fail' : 'error' }
    const findList = formatFindData(data?.menuList ?? [], menuState().menuFilterLabelVoMap)
    return {
      resType: 'success',
      findList,
      resourceType: data?.resourceType,
      extraInfo: data?.extraInfo ?? {},
    }
  }

type Anchor = Pick<MenuItem, 'linkId' | 'classId' | 'secondClassId' | 'classIndex' | 'itemIndex'>

/** Puts a strip of recommended products under the one that was just added. */
export const doUpdateAiRecommendData =
  (anchor: Anchor | undefined, [recommendation]: Recommendation[] = []): Thunk<void> =>
  (dispatch) => {
    if (!anchor || !Array.isArray(recommendation?.list)) return
    const list = formatAiRecommendData(recommendation, menuState().originFormatList)
    const entry = { list, masterClassIndex: anchor.classIndex ?? 0, masterItemIndex: anchor.itemIndex ?? 0 }
    if (list.length) dispatch(updateAiRecommendData({ [aiRecommendKey(anchor)]: entry }))
  }

export function getMenuFlagByLinkId(linkId: string | number): string {
  const items = menuState().showMenuClassList.flatMap(({ data }) => data)
  return items.findLast((item) => String(item.linkId) === String(linkId))?.menuFlag ?? ''
}
