import { getStorageData } from '@/common/base-core/i18n/storageData'
import { register } from '@/common/base-core/moduleRegistry'
import { getAppEntryParams } from '@/qv/ordering/core/appEntry'
import type { PortalIdentity } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { FetchUtil, type Request } from '@/qv/ordering/core/FetchUtil'
import { isDouyinChannel, isWebviewInWeapp, webViewSource } from '@/qv/ordering/core/platformAnswers'
import { getSecretaryParams, hostPage } from '@/qv/ordering/core/secretary'
import { setThirdUserIdToOrderList } from '@/qv/ordering/slots/account'
import type { WireBanner } from '@/qv/ordering/wire/menu'

/** What callers outside know in another form than the app, or know alone. */
const agreed = {
  apiCommonParams: (
    userIds = false,
    portalSource = false,
    portalType = false,
    channel?: Pick<PortalIdentity, 'channelId' | 'channelName'>,
  ) => DataControl.apiCommonParams({ userIds, portalSource, portalType, channel }),

  combineImageUrl: (path?: string, kind?: 'menu' | 'lx' | 'sp', slash?: boolean) =>
    DataControl.combineImageUrl(path, { kind, slash }),

  setThirdUserIdToOrderList,
  getUserInPostMessage: hostPage.getUser,
  smartmobileStorageReadProperty: async ({ key }: { key: string }) => (await getStorageData(key, true)).data,

  /** Where a mini-program says that the customer is, or that they did not want to say it. */
  setAndGetWlmEntryInfo() {
    const names = ['lat', 'lon', 'refuseLocationFlag'] as const
    const found = DataControl.getParamsFromInitProps(names, getAppEntryParams())
    const info = Object.fromEntries(Object.entries(found).map(([name, { value }]) => [name, value]))
    DataControl.setValues('initParams', { ...DataControl.getValue('initParams'), ...info })
    return info
  },
}

const control = new Proxy(DataControl, {
  get: (own, name) => Reflect.get(Object.hasOwn(agreed, name) ? agreed : own, name),
  has: (own, name) => Object.hasOwn(agreed, name) || name in own,
})

const exec = (options: Request, _parser?: null, loadingType?: number | null | false, hideTip = false) =>
  FetchUtil.exec({ ...options, loading: Boolean(loadingType), hideTip })

/** For trying the menu's banner of a points activity where none runs. */
const DEBUG_MENU_POINTS_ACTIVITY_BANNER: boolean = false
const MOCK_MENU_POINTS_ACTIVITY_SCENE_BANNER: WireBanner = {
  titleCn: '积分活动',
  pageTitle: '积分活动',
  menuBannerImg: '/banner/points.png',
  headBannerImg: '/banner/points.png',
  ruleText: '活动规则',
}

const prependMenuPointsActivityBannerMock = (list: WireBanner[] = []) =>
  DEBUG_MENU_POINTS_ACTIVITY_BANNER && !isDouyinChannel()
    ? [MOCK_MENU_POINTS_ACTIVITY_SCENE_BANNER, ...list]
    : list

register('qvOrderingCommonDatacontrolDataControlrn', { default: control })
register('qvOrderingSlotKexanHui', {
  DataControl: control,
  getSecretaryParams,
  isWebviewInWeapp,
  webViewSource,
})
register('qvOrderingCommonApiFetchUtil', { default: { exec } })
register('qvOrderingCommonUtilsMenuPointsActivityBanner', { prependMenuPointsActivityBannerMock })
register('qvOrderingCommonUtilsMenuPointsActivityBannerDebug', { DEBUG_MENU_POINTS_ACTIVITY_BANNER })
register('qvOrderingReduxTest', { testRedux: () => console.log('testRedux') })
