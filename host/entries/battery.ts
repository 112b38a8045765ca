import type { FeatureEntries } from '../entry'

const device = `${globalThis.location?.origin}/hosts/service/battery`

const battery: FeatureEntries = {
  codes: {
    title: '充电宝设备',
    entries: [
      { title: '餐厅里的充电宝设备', link: 'https://charge.torvanel.example/d?cid=CDSHA001&storeId=SHA001' },
      { title: '充电宝上的广告（没有设备号）', link: 'https://charge.torvanel.example/ad?storeId=SHA001' },
    ],
  },
  tools: [
    {
      title: '归还充电宝（设备）',
      link: `qvapplinkurl://t1/qv_mube_newinfra/@/qv/webView/index?${new URLSearchParams({ url: device, title: '充电宝设备' })}`,
    },
  ],
}

export default battery
