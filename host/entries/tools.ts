import type { FeatureEntries } from '../entry'

/** A bundle's page that shows a web page of the backend. Tests read this list where there is no address bar. */
const webPage = (page: string, path: string, title: string) =>
  `qvapplinkurl://t1/${page}?${new URLSearchParams({ url: `${globalThis.location?.origin}${path}`, title })}`

const helpCentre = (page: string) => webPage(page, '/hosts/service/entry', '帮助中心')

const tools: FeatureEntries = {
  tools: [
    { title: '开发者信息', link: 'qvapplinkurl://t1/QV_Mube_1/@/common/developer/index' },
    { title: '收银台测试', link: 'qvapplinkurl://t1/QV_Mube_1/@/common/cashier/testPage' },
    {
      title: '跳过选店页',
      link: 'qvapplinkurl://t1/QV_Mube_1/@/common/storesModules/pages/list?preorderABSwitch=Y',
    },
    { title: '十年报告数据', link: 'qvapplinkurl://t1/QV_Mube_1/@/qv/tenYears/testPage' },
    {
      title: '支付网页',
      link: webPage('QV_Mube_1/@/common/cashier/webPay', '/hosts/pay/sample', '余额支付'),
    },
    { title: '外送帮助网页', link: helpCentre('qv_mube_newinfra/@/qv/webView/index') },
    { title: '堂食帮助网页', link: helpCentre('QV_Mube_Tableorder/@/tableordering/webView/index') },
    { title: '组件示例', link: 'qvapplinkurl://t1/QV_Mube_Tableorder/@/tableordering/showcase/index' },
    { title: '不存在的页面', link: 'qvapplinkurl://t1/QV_Mube_1/@/common/missing/index' },
  ],
}

export default tools
