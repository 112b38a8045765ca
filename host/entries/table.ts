import type { FeatureEntries } from '../entry'

/** As it is printed on the table. Tests read this list where there is no address bar. */
const codeOf = (table: string, store = 'SHA001') =>
  `${globalThis.location?.origin}/hosts/tableorder/qvdi_mos/welcome?p=${store}_${table}&storecode=${store}`

const table: FeatureEntries = {
  waysToOrder: [
    {
      title: '堂食点餐',
      hint: '扫码就能点',
      picture: 'dessert/10106',
      link: 'qvapplinkurl://t1/QV_Mube_Tableorder',
    },
  ],
  codes: {
    title: '餐桌',
    entries: [
      { title: 'A03桌（先付款）', link: codeOf('A03') },
      { title: 'A15桌（后付款）', link: codeOf('A15') },
      { title: '等位区', link: codeOf('W01') },
      { title: '一千种餐品的餐厅A03桌', link: codeOf('A03', 'SHA007') },
      { title: '停业的餐厅A03桌', link: codeOf('A03', 'SHA006') },
    ],
  },
}

export default table
