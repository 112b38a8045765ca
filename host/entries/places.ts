import type { FeatureEntries } from '../entry'

const places: FeatureEntries = {
  shortcuts: [
    {
      title: '附近餐厅',
      icon: 'table',
      link: 'qvapplinkurl://t1/QV_Mube_1/@/common/storesModules/pages/list',
    },
    { title: '地图选店', icon: 'map', link: 'qvapplinkurl://t1/qv_mube_newinfra/@/qv/stores/pages/map' },
    { title: '地址管理', icon: 'pin', link: 'qvapplinkurl://t1/qv_mube_newinfra/@/qv/address/pages/list' },
    { title: '扫一扫', icon: 'scan', link: 'qvapplinkurl://t3/scan' },
  ],
  tools: [
    {
      title: '跳过选店页',
      link: 'qvapplinkurl://t1/QV_Mube_1/@/common/storesModules/pages/list?preorderABSwitch=Y',
    },
  ],
}

export default places
