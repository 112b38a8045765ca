/*
 * Publishes the login campaign as two static JSON files, an index with a version and the activity
 * with its pictures, button, rules and link.
 */
import type { ModuleIndex, UnionLoginActivity } from '@/qv/unionLoginActivity/wire'
import type { Feature } from '../feature'
import { campaignButton } from '../pictures/campaignButtons'
import { posterOf } from '../pictures/campaigns'

const folder = 'CRM/qvad/common/loginConfig/unionLoginActivity'

const unionLogin: Feature = {
  files(origin) {
    const words = { tone: 'night', title: '一次登录，处处通行', sub: '旗下餐厅，会员权益一起享' }
    // Both picture addresses begin with origin, which makes them absolute. The rules travel as one
    // string with line breaks between them.
    const activity: UnionLoginActivity = {
      pictures: [origin + posterOf('10404', 'w=750&h=1624', words)],
      btnImg: origin + campaignButton(374, 94, '登录领权益'),
      btnText: '登录领权益',
      activityRules: [
        '1. 使用手机号登录后，即可在旗下各品牌餐厅使用同一个会员账号。',
        '2. 会员等级、V金与优惠券以各品牌页面所示为准。',
        '3. 你可以随时在“安全与隐私”中管理账号。',
      ].join('\n'),
      linkConfig: { appJumpPath: 'qvapplinkurl://t1/QV_Mube_1/@/qv/mineVip/home' },
      minAppVersion: '1.0.0',
    }
    const index: ModuleIndex = { loginConfig: { version: 1 } }
    // The index's key loginConfig and its version 1 both recur in the second file's name.
    return { [`${folder}/index.json`]: index, [`${folder}/loginConfig_0_1.json`]: activity }
  },
}

export default unionLogin
