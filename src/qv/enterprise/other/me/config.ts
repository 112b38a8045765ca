/*
 * Holds the fixed contents of the personal page: the header's pictures and usual texts, and one
 * menu for companies and one for communities. A menu item carries a link record, which webPage
 * builds for an address on the web and pageHere for a page in this folder.
 */
import { env } from '@/common/base-core/env'
import { hostAddress } from '@/common/network/deployment'
import type { LinkRecord } from '@/platform/host/contract'
import communityAvatar from '@/qv/enterprise/other/img/community.svg'
import companyAvatar from '@/qv/enterprise/other/img/company.svg'

interface MeItem {
  title: string
  subTitle?: string
  action: LinkRecord
}

/**
 * The record's type admits undefined, so whoever looks up a type must reckon with one that has no
 * entry, as 'd' is the only key.
 */
export const headerConfig = {
  enableChangeAvatar: false,
  meIcon: companyAvatar,
  meCommunityIcon: communityAvatar,
  defTitle: { d: { title: 'Velodash用户', phone: '' } } as Record<
    string,
    { title: string; phone: string } | undefined
  >,
}

/**
 * The title travels inside the query and has to be encoded, or an & in it would end it early. The
 * web address goes in the body as it is.
 */
const webPage = (title: string, h5: string): LinkRecord => ({
  url: `qvapplinkurl://t2/?title=${encodeURIComponent(title)}`,
  body: { h5 },
})
const pageHere = (name: string): LinkRecord => ({
  url: `qvapplinkurl://self/self/@/qv/enterprise/other/${name}`,
})

/**
 * Both menus hold this same object, so a change shows in each.
 */
export const customerService: MeItem = {
  title: '在线客服',
  subTitle: '工作日9:00-18:00',
  action: webPage('在线客服', `${hostAddress('service')}entry`),
}

/**
 * The test option is true for every envName other than 'prod'.
 */
export const agreement: MeItem = {
  title: '企业专送用户服务协议',
  action: webPage(
    '服务协议',
    `${hostAddress('zdkres', { test: env.configs.envName !== 'prod' })}CRM/zdkad/configuration/enterpriseProtocol.html`,
  ),
}

/** The menu of a company's people. The orders have a page of their own, which the menu's owner opens. */
export const meItems: MeItem[] = [
  { title: '我的订单', action: { url: '' } },
  customerService,
  { title: '企业注册', action: pageHere('register') },
  { title: '绑定企业', action: pageHere('company') },
  agreement,
]

export const communityMeItems: MeItem[] = [
  customerService,
  { title: '地址管理', action: pageHere('communityAddress') },
  {
    title: '用户隐私政策摘要',
    action: webPage(
      '用户隐私政策摘要',
      `${hostAddress('web')}qvcommon/index.html#/protocolPack/pages/protocol/index/index?brand=qv&key=lawPrivacy`,
    ),
  },
]

/** So many digits, each as likely as any other. */
export const getRandomNumberString = (length: number): string =>
  Array.from({ length }, () => Math.floor(Math.random() * 10)).join('')
