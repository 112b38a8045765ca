import type { Link } from '@/platform/host/contract'
import { env } from './env'
import { wxService } from './hostServices'
import { getMiniAppId } from './metrics'
import { nav } from './nav'
import { decoded } from './utilities/decoded'

type Values = Record<string, string | undefined>

const scheme = () => (env.configs.businessName === 'zdk' ? 'zdkapplinkurl' : 'qvapplinkurl')

/** Follows a link record, a web address, a link of the app or, for any other text, a mini-program's path. */
export async function openLink(link: Link, title = '', redirect = false): Promise<void> {
  console.log('openLink--', link)
  if (typeof link === 'string') {
    const mode = /https?:\/\//.test(link) ? 0 : link.includes(scheme()) ? 1 : 2
    await recombinaUrl(link, mode, title, redirect)
  } else if (link) await (redirect ? nav.redirectWithAction(link) : nav.navigateWithAction(link))
}

/** Follows the text as a web page (mode 0), a link of the app (1) or a page of a mini-program (2). */
export async function recombinaUrl(address: string, mode: 0 | 1 | 2, title = '', redirect = false) {
  if (mode === 1) return openLink({ url: address }, '', redirect)
  const query = rawQuery(address)
  if (mode === 2) return recombinaUrlMiniUrl(query.appId || query.userName, address, query)
  const shownTitle = query.appTitle ? decoded(query.appTitle) : title
  const url = `${scheme()}://t2/${shownTitle && `?title=${encodeURIComponent(shownTitle)}`}`
  await openLink({ url, body: { h5: address } }, '', redirect)
}

/** Opens a page of a mini-program or, without a page, the mini-program itself. */
export async function recombinaUrlMiniUrl(id: string | undefined, path: string, extra: Values = {}) {
  const page = path.split('?')[0].replace(/^\//, '')
  if (id && !page) return launchMiniProgram(id, extra)
  const query = rawText({ ...extra, ...rawQuery(path) })
  await openLink({ url: `${scheme()}://t5/${page}?${id ? `userName=${id}` : ''}${query && `&${query}`}` })
}

async function launchMiniProgram(id: string, extra: Values) {
  try {
    // 2 is the trial version, 0 the released one.
    await wxService?.launchMini(id, `?${rawText(extra)}`, env.configs.isUat ? 2 : 0)
  } catch (error) {
    console.log('takeawayAppId,res', error)
  }
}

/** The query as it is written: it goes into the next link unchanged. */
function rawQuery(address: string): Values {
  const pairs = (address.split('?')[1] ?? '').split('&').filter(Boolean)
  return Object.fromEntries(pairs.map((pair) => pair.split('=')))
}

function rawText(values: Values): string {
  return Object.entries(values)
    .map(([key, value]) => `${key}=${value ?? ''}`)
    .join('&')
}

export function getAppId(): string | undefined {
  const appId = env.configs.appId || getMiniAppId()
  if (!appId) console.warn('该平台不能自动获取AppId，请手动配置appId到项目下的config')
  return appId || undefined
}
