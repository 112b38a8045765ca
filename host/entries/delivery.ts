import type { FeatureEntries } from '../entry'

const menu = 'qvapplinkurl://t1/qv_mube_newinfra/@/qv/ordering/menu/menu'

const delivery: FeatureEntries = {
  waysToOrder: [
    { title: '外送菜单', hint: '热乎送到家', picture: 'pizza/10401', link: `${menu}?label=delivery` },
    { title: '外带菜单', hint: '到店不排队', picture: 'coffee/11302', link: `${menu}?label=takeout` },
  ],
  // Links into the menu as an advertisement would carry them.
  suggestions: [
    {
      title: '双人欢享餐',
      hint: '两人刚刚好',
      picture: 'meal/10205',
      link: `${menu}?label=delivery&linkId=10205`,
    },
    {
      title: '随心双拼',
      hint: '两种口味',
      picture: 'halves/10301',
      link: `${menu}?label=delivery&linkId=10301`,
    },
    {
      title: '徐家汇餐厅',
      hint: '当季尝鲜',
      picture: 'dessert/10106',
      link: `${menu}?label=takeout&storeCode=SHA002`,
    },
  ],
  codes: {
    title: '外送自取',
    entries: [
      { title: '餐厅门口的点餐码', link: `${menu}?label=takeout&entrance=scan&storeCode=SHA001` },
      { title: '新品海报', link: `${menu}?label=delivery&linkId=10101` },
    ],
  },
  tools: [
    {
      title: '未同意隐私政策',
      link: 'qvapplinkurl://t1/qv_mube_newinfra/@/qv/ordering/menu/disagreePrivacy',
    },
  ],
}

export default delivery
