import { getDeviceId } from '@/common/base-core/deviceIdentity'
import { env } from '@/common/base-core/env'
import { nav } from '@/common/base-core/nav'
import { store } from '@/common/base-core/store/store'
import { productPictureHost } from '@/common/network/deployment'
import { fetchAtRest } from '@/platform/atRest'
import { SALE_MODE, type SaleMode } from '@/qv/ordering/wire/codes'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import { clientVersionOf } from './clientVersion'
import {
  ENTRY_SCENE_TYPE,
  ORDERING_PAGES,
  PORTAL_TYPE,
  PORTAL_TYPE_MAP,
  type PortalIdentity,
  SCREEN,
  type Screen,
} from './constants'
import type { EntryParams, FlowValues, LayerName, NamedLayers } from './flowValues'
import { secretaryParamsOf } from './secretaryParams'
import type { FlowTip } from './tipDialog'

interface CommonParamsWanted {
  /** The ids by which the login services know the app. */
  userIds?: boolean
  portalSource?: boolean
  portalType?: boolean
  /** The partner's channel of an order on behalf of a customer, when it is not the entry's. */
  channel?: Pick<PortalIdentity, 'channelId' | 'channelName'>
}

const loadTipDialog = () => import('./tipDialog')
// It often has to speak when the network is gone.
fetchAtRest(loadTipDialog)

const identities = new Map<string, PortalIdentity>(Object.entries(PORTAL_TYPE_MAP))

/** What the ordering flow knows and no screen draws: its values, and the layers that anybody may open. */
class FlowControl {
  readonly Keys = { ProductFromPrime: 'productFromPrime' } as const
  /** What the server says that pictures' paths begin with. */
  readonly globalData: { imageHostUrl?: string; imageExtraPath?: string } = {}

  private values: Partial<FlowValues> = {}
  private readonly layers: Partial<Record<LayerName, unknown>> = {}
  private deviceId = ''

  getValue<Key extends keyof FlowValues>(key: Key): FlowValues[Key] | undefined {
    return this.values[key]
  }

  setValues<Key extends keyof FlowValues>(key: Key, value: FlowValues[Key] | undefined) {
    this.values[key] = value
  }

  /** Forgets the visit. What the app was opened with stays. */
  resetStoreValues() {
    this.values = { URL_ENTRY_PARAMS: this.values.URL_ENTRY_PARAMS }
  }

  routerParamsMerge(params: EntryParams) {
    this.values.routerParams = { ...this.values.routerParams, ...params }
  }

  /** Picks parameters however their names are spelt: links write both "storeCode" and "storecode". */
  getParamsFromInitProps<Name extends string, Value>(names: readonly Name[], props?: Record<string, Value>) {
    const entries = Object.entries(props ?? {})
    const picked: Partial<Record<Name, { key: string; value: Value }>> = {}
    for (const name of names) {
      const found = entries.find(([key]) => key.toLowerCase() === name.toLowerCase())
      if (found) picked[name] = { key: found[0], value: found[1] }
    }
    return picked
  }

  // Layers

  getLayer<Name extends LayerName>(name: Name): NamedLayers[Name] | undefined {
    return this.layers[name] as NamedLayers[Name] | undefined
  }

  setLayers(layers: Partial<Record<LayerName, unknown>>) {
    Object.assign(this.layers, layers)
  }

  /** The flow's dialog, over whichever page is on top; `withOutLayer` runs when it cannot be shown. */
  async openTipLayer({ withOutLayer, ...content }: FlowTip & { withOutLayer?: () => void }) {
    try {
      const { openTipDialog } = await loadTipDialog()
      openTipDialog(content)
    } catch (error) {
      console.error('The dialog could not be shown.', error)
      if (withOutLayer) withOutLayer()
      else toastInMiddle('加载失败，请稍后重试')
    }
  }

  openShopCartLayer(screen: Screen) {
    this.getLayer(screen === SCREEN.FIND ? 'findShoppingCartLayer' : 'shoppingCartLayer')?.openAction()
  }

  // Pages

  navigateBackToPage(page: string) {
    return nav.navigateBackToPage(page)
  }

  /** Begins the flow anew, in place of the menu that may be in the stack. */
  resetRouteAndGoPage(page: string, params?: EntryParams) {
    // A private order is no company's because the app was once opened for one.
    const forgotten = this.values.URL_ENTRY_PARAMS?.sceneType === ENTRY_SCENE_TYPE.ENTERPRISE && {
      sceneType: '',
    }
    return nav.reLaunch(page, {
      replaceRoute: true,
      replaceRouteName: ORDERING_PAGES.MENU,
      ...forgotten,
      ...params,
    })
  }

  // The channel

  private saleMode(): SaleMode {
    const { saleMode, portalType } = this.values
    if (saleMode) return saleMode
    if (env.configs.labelName === 'takeout') return SALE_MODE.TAKEOUT
    const delivers =
      env.configs.labelName === 'delivery' || !portalType || portalType.includes(PORTAL_TYPE.DELIVERY)
    return delivers ? SALE_MODE.DELIVERY : SALE_MODE.TAKEOUT
  }

  isDeliveryBrand(): boolean {
    return this.saleMode() !== SALE_MODE.TAKEOUT
  }

  /** The visit tells; what the app was opened with counts only until there is one. */
  isEnterprise(): boolean {
    const { routerParams, initParams, URL_ENTRY_PARAMS } = this.values
    return (routerParams ?? initParams ?? URL_ENTRY_PARAMS)?.sceneType === ENTRY_SCENE_TYPE.ENTERPRISE
  }

  /** An operator orders for a customer, inside a partner's web page. */
  isOrderSecretary(): boolean {
    return secretaryParamsOf(this.values.URL_ENTRY_PARAMS) !== false
  }

  getChannelInfo(): { pureBl: 'delivery' | 'takeout'; businessLine?: 'enterprise' } {
    this.values.saleMode = this.saleMode()
    const pureBl = this.isDeliveryBrand() ? 'delivery' : 'takeout'
    return this.isEnterprise() ? { pureBl, businessLine: 'enterprise' } : { pureBl }
  }

  private ownPortalType() {
    return this.isDeliveryBrand() ? PORTAL_TYPE.DELIVERY : PORTAL_TYPE.TAKEOUT
  }

  getPortalType(): string {
    return this.values.portalType || this.ownPortalType()
  }

  getChannelId(): string | undefined {
    return this.values.channelId
  }

  // Who asks

  /** Asks the phone for its id, which `getDeviceId` answers from then on. */
  async loadDeviceId() {
    this.deviceId ||= (await getDeviceId()) ?? ''
  }

  getDeviceId(): string {
    return this.deviceId
  }

  getOpenId(): string {
    return store.getState().initial_data?.openId ?? ''
  }

  getFVersion(): string {
    return this.getClientVersion().replace(/^v|\(.*$/g, '')
  }

  getClientVersion(): string {
    try {
      this.values.clientVersion ||= clientVersionOf(env.gitInfo)
      return this.values.clientVersion
    } catch (error) {
      console.log('version版本信息获取失败：', error)
      return 'v0.0'
    }
  }

  /** What every ordering request carries. A portal that nobody knows counts as the sale mode's own. */
  apiCommonParams(wanted: CommonParamsWanted = {}) {
    const { common_data, initial_data } = store.getState()
    const portalType = this.getPortalType()
    const identity = identities.get(portalType) ?? PORTAL_TYPE_MAP[this.ownPortalType()]
    const { brand, business, userChannelId, sysAppId, loginAppId } = identity
    const partner = secretaryParamsOf(this.values.URL_ENTRY_PARAMS)
    const channel = partner ? (wanted.channel ?? partner) : identity
    const token = initial_data?.userInfo?.token ?? ''
    return {
      brand,
      deviceId: this.deviceId,
      channelId: this.getChannelId() || channel.channelId,
      channelName: channel.channelName,
      clientVersion: this.getClientVersion(),
      fversion: this.getFVersion(),
      ...(wanted.portalSource && { portalSource: this.values.portalSource }),
      ...(wanted.portalType && { portalType }),
      sessionId: initial_data?.sessionId,
      env: common_data?.env,
      ticket: token,
      token,
      openId: this.getOpenId(),
      ...(business ? { business } : {}),
      ...(initial_data?.bucketId ? { bucketId: initial_data.bucketId } : {}),
      ...(wanted.userIds && { userChannelId, sysAppId, loginAppId }),
    }
  }

  /** A picture's address from the path that the server stores. */
  combineImageUrl(
    path: string | null | undefined,
    { kind = 'menu', slash = false }: { kind?: 'menu' | 'lx' | 'sp'; slash?: boolean } = {},
  ): string {
    if (!path) return ''
    if (kind === 'sp') return productPictureHost + path
    if (kind === 'lx') return (this.globalData.imageExtraPath ?? '') + path
    return `${this.globalData.imageHostUrl ?? ''}${slash && !path.startsWith('/') ? '/' : ''}${path}`
  }
}

export const DataControl = new FlowControl()
