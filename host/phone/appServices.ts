import type { HostModules } from '@/platform/host/contract'
import { type Container, sendEvent } from './containers'
import { settings } from './settings'
import { ask } from './sheets'

type Services = Pick<HostModules, 'GTService' | 'PayService' | 'WXService' | 'MediaService' | 'UIService'>

const longestWait = 60_000

/** The developer decides how the payment goes. No answer means none for as long as anybody waits. */
async function pay(channel: string, order: unknown): Promise<'paid' | 'refused' | 'givenUp'> {
  const text = typeof order === 'string' ? order : JSON.stringify(order)
  const outcome = await ask('pay', { title: channel, lines: [text.slice(0, 200)] })
  if (outcome !== 'noAnswer') return outcome
  await new Promise((resolve) => setTimeout(resolve, longestWait))
  throw new Error('支付应用没有回应')
}

async function share(title: string, lines: string[]) {
  const outcome = await ask('share', { title, lines: lines.filter(Boolean) })
  return { errCode: { sent: 0, failed: -1, givenUp: -2 }[outcome] }
}

async function otherApp(title: string, ...lines: string[]) {
  const outcome = await ask('app', { title, lines: lines.filter(Boolean) })
  if (outcome === 'refused') throw new Error(`${title}：没有打开`)
}

const scenes = ['分享给微信好友', '分享到朋友圈']
const otherApps = /^(https?|tel|sms|mailto|weixin|alipays?|dcep|iosamap|androidamap|baidumap|qqmap|maps):/i

/** What the phone would hand to another app or another's page. */
export function appServices(container: Pick<Container, 'id'>): Services {
  /** The page on which stored value is spent lies over the bundle until it is paid. */
  async function payOnPage(channel: string, order: string) {
    sendEvent(container, 'containerHidden')
    const outcome = await pay(channel, order)
    sendEvent(container, 'onTargetMsg', { result: { paid: 1, refused: 2, givenUp: 3 }[outcome] })
    sendEvent(container, 'containerShown')
  }

  return {
    GTService: {
      TYPE_SLIDE: 1,
      TYPE_TEXT: 2,
      async requestGT() {
        if ((await ask('captcha', { title: '安全验证' })) !== 'passed') throw new Error('验证没有完成')
        const proof = crypto.randomUUID?.() ?? String(Date.now())
        return {
          result: { geetest_challenge: proof, geetest_validate: proof, geetest_seccode: `${proof}|ok` },
          captcha: { gtServerStatus: 1, userid: 'phone' },
        }
      },
    },
    PayService: {
      async aliPay(order) {
        const outcome = await pay('支付宝', order)
        const resultStatus = { paid: '9000', refused: '4000', givenUp: '6001' }[outcome]
        return { resultStatus, memo: outcome === 'refused' ? '订单支付失败' : '' }
      },
      async wxPay(order) {
        const outcome = await pay('微信支付', order)
        if (outcome === 'paid') return
        const installed = settings.get().chatApp
        throw Object.assign(new Error(outcome === 'givenUp' ? '-2' : installed ? '-1' : '-1000'), {
          code: 'pay',
        })
      },
      async vpay(_card, order) {
        const respCode = (await pay('银联钱包', order)) === 'paid' ? '00' : '01'
        return { respCode, origRespCode: respCode }
      },
      async vpayBySDK(order) {
        return { paid: 'success', refused: 'fail', givenUp: 'cancel' }[await pay('云闪付', order)]
      },
      orucardPay: (order) => payOnPage('礼品卡', order),
      balancePay: (order) => payOnPage('余额', order),
      async electronicPay(kind, code, orderNumber, amount) {
        return (await pay('数字人民币', { kind, code, orderNumber, amount })) === 'paid' ? '01' : '09'
      },
    },
    WXService: {
      isInstalled: async () => settings.get().chatApp,
      share: (scene, title, description, link) => share(scenes[scene] ?? '分享', [title, description, link]),
      shareImage: (scene, kind, image) => share(scenes[scene] ?? '分享', [kind === 0 ? image : '一张图片']),
      shareMini: (title, description, _webLink, _thumbnail, miniProgramId, path) =>
        share('分享小程序', [title, description, miniProgramId, path]),
      launchMini: (miniProgramId, path) => otherApp('打开微信小程序', miniProgramId, path),
    },
    MediaService: {
      base64PhotoToAlbum: () => otherApp('存入相册', '一张图片'),
      photoToAlbum: (url) => otherApp('存入相册', url),
    },
    UIService: {
      async openLocationSetting() {
        await ask('permissionSettings', { title: '系统设置' })
      },
      async scanQRCode() {
        const text = await ask('scan', { title: '扫一扫' })
        if (text === null) throw new Error('没有扫到内容')
        return text
      },
      dial: (number) => otherApp('拨打电话', number),
      canOpenURL: async (url) => otherApps.test(url),
      openURL: (url) => otherApp('打开其他应用', url),
    },
  }
}
