import type { FeatureEntries } from '../entry'

const menu = 'qvapplinkurl://t1/qv_mube_newinfra/@/qv/ordering/menu/menu'
const table = `${globalThis.location?.origin}/hosts/tableorder/qvdi_mos/welcome?p=NKG001_A03&storecode=NKG001`

/** The store whose menus show the ads that there are, one with each visit. */
const adPopup: FeatureEntries = {
  codes: {
    title: '新街口餐厅的弹屏活动',
    entries: [
      { title: '新街口外带海报', link: `${menu}?label=takeout&storeCode=NKG001` },
      { title: '新街口桌码A03', link: table },
    ],
  },
}

export default adPopup
