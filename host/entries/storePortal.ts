import type { FeatureEntries } from '../entry'

const member = 'qvapplinkurl://t1/QV_Mube_1/@/qv'
const portal = `${member}/storePortal/index`

/** As printed at a store's door: the page's parameters stand in the address. */
const printed = (query: string, page = portal) =>
  `${page}?q=${encodeURIComponent(`https://m.torvanel.example/store?${query}`)}`

const storePortal: FeatureEntries = {
  codes: {
    title: '餐厅门口的码',
    entries: [
      { title: '徐家汇餐厅', link: printed('sceneKey=store&storeCode=SHA002') },
      { title: '陆家嘴餐厅', link: `${portal}?scene=LJZDR888` },
      {
        title: 'ZAP陆家嘴滨江店',
        link: printed('sceneKey=zap&storeCode=SHA008', `${member}/zapStorePortal/home/index`),
      },
      { title: '暂停营业的虹桥天街餐厅', link: printed('sceneKey=store&storeCode=SHA006') },
      { title: '已经不在的餐厅', link: printed('sceneKey=store&storeCode=SHA999') },
      { title: '没有内容的门店码', link: printed('sceneKey=gone&storeCode=SHA001') },
      {
        title: '印坏的门店码',
        link: `${portal}?q=https%253A%252F%252Fm.torvanel.example%252F%25E0%25A4%25A`,
      },
    ],
  },
}

export default storePortal
