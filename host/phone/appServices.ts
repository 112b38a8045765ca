import type { HostModules, MediaAnswer } from '@/platform/host/contract'
import { keepPicture } from './album'
import type { Container } from './containers'
import { cardLink, ownMiniPrograms } from './miniProgram'
import { openLink, openMiniProgram } from './navigator'
import { openWallet } from './payServices'
import { settings } from './settings'
import { ask } from './sheets'

type Services = Pick<HostModules, 'GTService' | 'WXService' | 'MediaService' | 'UIService'> &
  Partial<Pick<HostModules, 'IdentityService'>>

interface Shared {
  lines?: string[]
  picture?: string
  /** Where it leads whoever receives it. */
  link?: string
}

async function share(title: string, { lines = [], picture, link }: Shared) {
  const content = { title, lines: lines.filter(Boolean), picture: picture || undefined }
  const outcome = await ask('share', { ...content, canOpen: Boolean(link) })
  if (outcome === 'opened' && link) void openLink(link)
  return { errCode: { sent: 0, opened: 0, failed: -1, givenUp: -2 }[outcome] }
}

async function saveToAlbum(picture: string): Promise<MediaAnswer> {
  if (!picture) return { errCode: -1, errStr: '没有图片' }
  const outcome = await ask('album', { title: '存入相册', picture })
  if (outcome === 'refused') return { errCode: -2, errStr: '请在系统设置中允许访问相册' }
  keepPicture(picture)
  return { errCode: 0 }
}

/** Pictures travel as their address, as a data address, or as the bare Base64 text of a file. */
const asAddress = (data: string) =>
  !data || data.startsWith('data:') ? data : `data:image/png;base64,${data}`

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

const identityService: HostModules['IdentityService'] = {
  loginCode: async () => `login-${Date.now()}`,
  async check(identity) {
    const title = identity === 'teacher' ? '出示教师凭证' : '授权查询学籍'
    const outcome = await ask('identity', { title, lines: ['Torvanel 想要核实您的身份'] })
    const word = outcome === 'verified' ? { student: 'enrolled', teacher: 'teaching' }[identity] : 'unknown'
    const isProved = ['verified', 'notVerified'].includes(outcome)
    return { outcome, proof: isProved ? `${word}-${Date.now()}` : undefined }
  },
}

/** What the phone would hand to another app or another's page. */
export function appServices(container: Pick<Container, 'id' | 'bundleId'>): Services {
  return {
    ...(ownMiniPrograms[container.bundleId] && { IdentityService: identityService }),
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
      share: (scene, title, description, link, picture) =>
        share(scenes[scene] ?? '分享', { lines: [title, description, link], picture, link }),
      shareImage: (scene, kind, image) =>
        share(scenes[scene] ?? '分享', { picture: kind === 0 ? image : asAddress(image) }),
      shareMini: (title, description, _webLink, picture, miniProgramId, path) =>
        share('分享小程序', {
          lines: [title, description, miniProgramId, path],
          picture,
          link: cardLink(path),
        }),
      async launchMini(miniProgramId, path) {
        if (!settings.get().chatApp) throw new Error('没有安装微信')
        await openMiniProgram('微信', miniProgramId, path)
      },
    },
    MediaService: {
      base64PhotoToAlbum: (data) => saveToAlbum(asAddress(data)),
      photoToAlbum: saveToAlbum,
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
