import type { FeatureEntries } from '../entry'

const delivery = 'qvapplinkurl://t1/qv_mube_newinfra/@/qv'
const member = 'qvapplinkurl://t1/QV_Mube_1/@'

/** The small tiles, in two full rows: what customers open most comes first. */
const services: FeatureEntries = {
  shortcuts: [
    { title: '扫一扫', icon: 'scan', link: 'qvapplinkurl://t3/scan' },
    { title: '优惠券', icon: 'coupon', link: `${member}/qv/cardBag/home` },
    { title: '签到中心', icon: 'calendar', link: `${member}/qv/signInCenter/home` },
    { title: '企业送', icon: 'company', link: `${delivery}/enterprise/entry/index?sceneType=enterprise` },
    { title: '附近餐厅', icon: 'table', link: `${member}/common/storesModules/pages/list` },
    { title: '地图选店', icon: 'map', link: `${delivery}/stores/pages/map` },
    { title: '地址管理', icon: 'pin', link: `${delivery}/address/pages/list` },
    { title: '充电宝', icon: 'battery', link: `${member}/qv/toBattery/home` },
  ],
}

export default services
