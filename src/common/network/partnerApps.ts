import { setting } from './deployment'

/** How the app is known to the apps that it works with. Few pages need it, so it does not come with every start. */

/** The brands' mini-programs: the names by which the chat app opens them, and the ids by which they know themselves. */
export const miniPrograms = {
  weChatNames: {
    qv: setting('VITE_QV_WECHAT_NAME') ?? 'gh_torvanel0000',
    zdk: setting('VITE_ZDK_WECHAT_NAME') ?? 'gh_zedoka000000',
  },
  weChatIds: {
    QV: setting('VITE_QV_WECHAT_ID') ?? 'wxtorvanel00000000',
    ZDK: setting('VITE_ZDK_WECHAT_ID') ?? 'wxzedoka0000000000',
    ZDK_KY: setting('VITE_ZDK_KY_WECHAT_ID') ?? 'wxzedokaky00000000',
  },
  alipayId: setting('VITE_ALIPAY_ID') ?? '2026000000000001',
}

/** The campaigns in which members verify who come from nowhere in particular. */
export const verifyCampaigns = {
  qv: {
    uat: setting('VITE_QV_VERIFY_CID_UAT') ?? '98b56285904730985723',
    prod: setting('VITE_QV_VERIFY_CID') ?? '98b56285904730985723',
  },
  zdk: {
    uat: setting('VITE_ZDK_VERIFY_CID_UAT') ?? '5f0c7be2a91d4e36b871',
    prod: setting('VITE_ZDK_VERIFY_CID') ?? '5f0c7be2a91d4e36b871',
  },
}

/** The app's own page in the shop for iPhones. */
export const appStorePage = setting('VITE_APP_STORE_PAGE') ?? 'https://apps.example/cn/app/torvanel'

/** What the payment app calls a teacher's credential, by brand. */
export const teacherCredentials = {
  qv: setting('VITE_QV_TEACHER_CREDENTIAL') ?? 'QVC_did:dev:teacher_NationalTeacherCredentialType',
  zdk: setting('VITE_ZDK_TEACHER_CREDENTIAL') ?? 'IIFAA_CREDENTIALS_ZDK_TEACHER',
}
