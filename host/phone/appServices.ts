import type { HostModules } from '@/platform/host/contract'
import type { Container } from './containers'
import { openWallet } from './payServices'
import { settings } from './settings'
import { ask } from './sheets'

type Services = Pick<HostModules, 'GTService' | 'WXService' | 'MediaService' | 'UIService'>

async function share(title: string, lines: string[]) {
  const outcome = await ask('share', { title, lines: lines.filter(Boolean) })
  return { errCode: { sent: 0, failed: -1, givenUp: -2 }[outcome] }
}

async function otherApp(title: string, ...lines: string[]) {
  const outcome = await ask('app', { title, lines: lines.filter(Boolean) })
  if (outcome === 'refused') throw new Error(`${title}：没有打开`)
}

const scenes = ['分享给微信好友', '分享到朋友圈']
const otherApps = /^(https?|tel|sms|mailto|weixin|alipays?|dcep):/i

/** iOS is asked about an app by its scheme, Android by its package. */
const mapApps = {
  ios: /^(mapitem|iosamap|baidumap|qqmap):/,
  android: /^com\.(autonavi\.minimap|baidu\.BaiduMap|tencent\.map)$/,
}

/** What the phone would hand to another app or another's page. */
export function appServices(container: Pick<Container, 'id'>): Services {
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
      canOpenURL: async (url) => otherApps.test(url) || mapApps[settings.get().os].test(url),
      openURL: async (url) =>
        url.startsWith('dcep://') ? openWallet(container, url) : otherApp('打开其他应用', url),
    },
  }
}
