/*
 * Fills the pages around the enterprise home with banners, invitation texts, wallet settings and
 * legal pages, and adds the APIs behind them. Values that hold addresses are made for each origin,
 * while plain texts are constants shared by all calls. The seed gives four members one application
 * each, one for every status used here, so each outcome can be seen by signing in with another
 * phone.
 */
import { day, hour } from '@/common/base-core/utilities/durations'
import type { BannerFile } from '@/qv/enterprise/other/banner/EnterpriseBanners'
import type { InviteContent } from '@/qv/enterprise/other/invite/invitation'
import type { BannerSetting, CmsSetting } from '@/qv/enterpriseCardBag/wire'
import { enterpriseCouponsApi, walletTabs } from '../api/enterprise/coupons'
import { enterpriseOthersApi } from '../api/enterprise/others'
import { enterpriseLegalSite } from '../api/enterprise/pages'
import type { Feature } from '../feature'
import type { Chain } from '../model/chain'
import type { Application } from '../model/companies'
import { pictureOf } from '../model/products'
import { lunchAnimation } from '../pictures/lunchAnimation'

const register = { url: 'qvapplinkurl://self/self/@/qv/enterprise/other/register' }
const invite = { url: 'qvapplinkurl://self/self/@/qv/enterprise/other/invite' }

/**
 * Shows the three media types side by side. The animation and the video also carry a pic, a still
 * picture from the same painter path as the image banners. E2 plays the lunch.json that this
 * feature serves below, and E3 plays the film that media.ts answers for, so those paths must stay
 * in step.
 */
function banners(origin: string): BannerFile {
  // URLSearchParams encodes the Chinese title and subtitle, which could not stand in the query as
  // they are.
  const picture = (id: string, title: string, sub: string) =>
    `${origin}/pictures/banner/${id}.svg?${new URLSearchParams({ w: '750', h: '596', title, sub })}`
  return {
    enterprise: [
      {
        id: 'E1',
        mediaType: 'img',
        pic: picture('10401', '企业专送', '工作餐，准时热乎送到公司'),
        title: '邀请同事',
        link: invite,
      },
      {
        id: 'E2',
        mediaType: 'lottie',
        mode: 'outside',
        mediaPath: `${origin}/hosts/res/CRM/zdkad/enterprise/lunch.json`,
        pic: picture('10403', '今天吃点好的', '付款可用企业餐补'),
        title: '今天吃点好的',
      },
      {
        id: 'E3',
        mediaType: 'video',
        mediaPath: `${origin}/hosts/media/pizza.webm`,
        pic: picture('10406', '现点现烤', '30分钟送达'),
        title: '为公司开通',
        link: register,
      },
    ],
    community: [
      {
        id: 'C1',
        mediaType: 'img',
        pic: picture('10205', '社区专送', '邻里一起点，送到家门口'),
        title: '社区专送',
      },
      { id: 'C2', mediaType: 'img', pic: picture('10106', '饭后甜点', '和晚餐一起送来'), title: '饭后甜点' },
    ],
  }
}

/**
 * {enterpriseName} is plain text in these strings, not a template expression, so it reaches the
 * client unfilled and has to keep this exact spelling.
 */
const invitation: InviteContent = {
  title: '邀请{enterpriseName}的同事',
  text: '同事扫描二维码就能绑定企业，一起用企业地址和餐补',
  shareTitle: '{enterpriseName}的同事，一起来用企业专送吧',
  steps: ['把邀请发给同事，或让同事扫码', '同事登录并确认绑定{enterpriseName}', '选好时间，午餐一起送到公司'],
}

/**
 * The tabs come from the same module as the coupons API.
 */
const setting: CmsSetting = { enterpriseCardBag: { tabItem: walletTabs } }
const couponBanner: BannerSetting = {
  app: { text: '企业订单使用餐补，优惠券可用于自己的订单' },
}

/** Each state that an application can be in has a member who sees it. */
function seed({ companies, members, now }: Chain) {
  // The form is left out of the type here because it holds nothing but the company's name, which
  // the loop below adds.
  const applicants: [phone: string, name: string, application: Omit<Application, 'form'>][] = [
    ['13800000011', '星河律师事务所', { status: 'submitted', at: now() - 2 * hour }],
    ['13800000012', '麦穗教育咨询有限公司', { status: 'approving', at: now() - day }],
    ['13800000013', '北岸建筑设计院', { status: 'success', at: now() - 5 * day }],
    [
      '13800000014',
      '半山民宿',
      { status: 'fail', at: now() - 3 * day, reason: '地址超出配送范围，请更换取餐点后再申请' },
    ],
  ]
  // Applications are stored under the member object that join returns, not under the phone. A
  // second row with the same member would replace the first.
  for (const [phone, enterpriseName, application] of applicants)
    companies.applications.set(members.join(phone), { ...application, form: { enterpriseName } })
}

/** The pages around the company's home, and the company's wallet. */
const enterprisePages: Feature = {
  apis: (chain) => [enterpriseOthersApi(chain), enterpriseCouponsApi(chain)],
  sites: () => [enterpriseLegalSite],
  // The keys are paths without a leading slash; lunch.json has the same path as the end of E2's
  // mediaPath.
  files: (origin) => ({
    'CRM/zdkad/enterprise/banners.json': banners(origin),
    'CRM/zdkad/enterprise/invite.json': invitation,
    'CRM/zdkad/enterprise/lunch.json': lunchAnimation(origin + pictureOf('夏威夷风光比萨')),
    'ruleconfig/cmsSetting.json': setting,
    'qvapp/jsonConfig/cmsSetting_CouponBanner.json': couponBanner,
  }),
  seed,
}

export default enterprisePages
