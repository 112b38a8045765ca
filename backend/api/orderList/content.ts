/*
 * Serves the order list's settings as JSON from a table built in memory, and a help page at one
 * further address. A request path is cut down to a file name, which is looked up among the entries
 * that filesAt puts together. The files for single channels are made once at load, while the rest
 * are made anew for each request, because one link carries the origin taken from the request's
 * headers. A name that is not in the table gets no response from this site.
 */
import type { AppendFile, ButtonRecord, TabFile, TabRecord } from '@/qv/newOrderList/wire'
import { json, originOf, type Site } from '../../http'
import { timeToAppend } from '../../model/orders'
import { helpCentre } from '../helpCentre'
import { storeTypes } from '../storeRecords'

const delivery = 'qvapplinkurl://t1/qv_mube_newinfra'

const tabs = {
  qvdelivery: { tabName: '外送', tabType: 1, brand: 'QVHS', ignoreChannelId: '83' },
  qvtakeout: { tabName: '外带', tabType: 2, brand: 'QVDI_CO', ignoreChannelId: '83' },
  qvscan: { tabName: '堂食', tabType: 3 },
}

/**
 * The double braces are plain text here and go out unfilled, so whoever reads the file must put in
 * the order id and store code. The computed key `done` is 400 for QVHS and 215 for QVDI_CO; a
 * value of 98, 99 or 503 would replace the buttons listed under that number.
 */
function buttonsOf({ type, menu, done }: { type: number; menu: string; done: number }) {
  const detail = `${delivery}/qvOrderDetailDetail?type=${type}&orderId={{orderId}}&storeCode={{storeCode}}`
  const pay: ButtonRecord = {
    buttonDesc: '去支付',
    buttonType: 1,
    buttonLink: { url: detail },
    solidRed: 'true',
  }
  const invoice: ButtonRecord = { buttonDesc: '开发票', buttonType: 2 }
  const again: ButtonRecord = {
    buttonDesc: '再来一单',
    buttonLink: { url: `${delivery}/indexEntry?${menu}&entrance=buyAgain&storeCode={{storeCode}}` },
    isRed: 'true',
  }
  return {
    99: { APP: [pay] },
    98: { APP: [again] },
    503: { APP: [again] },
    [done]: { APP: [again, invoice] },
  }
}

/**
 * Both brands' buttons go into every tab file, whichever tabs are passed in.
 */
const tabFile = (...tab: TabRecord[]): TabFile => ({
  tab,
  button: {
    QVHS: buttonsOf({ type: 0, menu: 'label=delivery&retentionAddressId={{addressId}}', done: 400 }),
    QVDI_CO: buttonsOf({ type: 1, menu: 'label=takeout', done: 215 }),
  },
})

/** An order's page may ask for the list of its own channel alone. */
const channelFiles = Object.entries(tabs).flatMap(([channel, tab]) =>
  ['prod', 'test'].map((stage) => [
    `qvapp/jsonConfig/orderList_orderList-${channel}-${stage}.json`,
    tabFile(tab),
  ]),
)

/**
 * Dividing by 60 000 turns milliseconds into minutes, so 600 000 would be sent as 10.
 */
const appendRule: AppendFile = { timeLimit: timeToAppend / 60_000, storeCodes: '', storeSwitch: '0' }

const filesAt = (origin: string): Record<string, unknown> => ({
  ...Object.fromEntries(channelFiles),
  // Asked for where one scans the code of a table.
  'qvapp/jsonConfig/orderList_todayOrder.json': tabFile(tabs.qvscan),
  'qvapp/jsonConfig/orderList_qvapp.json': tabFile(
    ...Object.values(tabs),
    { tabName: 'V金商城', tabType: 4 },
    { tabName: '其他', tabType: 5 },
  ),
  'qvapp/jsonConfig/cmsSetting_addOrderConfig.json': appendRule,
  'qvapp/jsonConfig/cmsSetting_zapStypeOrderList.json': { stypeMap: { [storeTypes.zap]: 'ZAP' } },
  'qvapp/jsonConfig/cmsSetting_superappCustomerLink.json': {
    QV_My_OrderList: { app: `${origin}/hosts/service/entry?scene=orderList` },
  },
  'CRM/qvad/custom_v2/rn/index.json': { orderdetail: { version: '1', scopeGb: {} } },
  'CRM/qvad/custom_v2/rn/orderdetail_0_1.json': {
    data: {
      detailCommonConfig: [
        { detailCommonConfig: { systemNumberSupportStype: [storeTypes.ordinary, storeTypes.zap] } },
      ],
    },
  },
})

/** What the editors have set for the order list. Its links are whole addresses, so they name the host that is asked. */
export const orderListContentSite: Site = ({ path, headers }) => {
  if (path === '/hosts/service/robot/wxChat_KX.html')
    return { status: 200, type: 'text/html', body: helpCentre }
  // An optional `uatFile/` is dropped, so `/hosts/res/uatFile/CRM/a.json` and
  // `/hosts/res/CRM/a.json` both ask for `CRM/a.json`.
  const name = /^\/hosts\/res\/(?:uatFile\/)?(.+)$/.exec(path)?.[1]
  if (!name) return
  const files = filesAt(originOf(headers))
  // Looking at own keys only keeps a name such as `constructor` from matching what every object
  // inherits.
  if (Object.hasOwn(files, name)) return json(files[name])
}
