import { asPattern } from '@/common/base-core/utilities/asPattern'
import type { SettingName } from './settingNames'

/**
 * Where the app's services are and how it makes itself known to them. The values here are for development;
 * a build for customers is given its own in the environment.
 */
export function setting(name: SettingName): string | undefined {
  return import.meta.env[name] || undefined
}

/** Outside a browser there is no page to ask. */
function ownOrigin(): string {
  return globalThis.location?.origin ?? setting('VITE_ORIGIN') ?? 'http://localhost:5173'
}

/**
 * The address of a host, with a "/" at its end. VITE_HOSTS is the pattern of all of them, "**" standing for
 * the name; VITE_HOST_RES moves the host "res" alone, and so on. Test services have a "t" before the first
 * label. In development each host is a folder of the page's own origin, for every environment.
 */
export function hostAddress(name: string, { test = false } = {}): string {
  const given =
    setting(`VITE_HOST_${name.toUpperCase().replaceAll('-', '_')}`) ??
    setting('VITE_HOSTS')?.replace('**', name)
  if (!given) return `${ownOrigin()}/hosts/${name}/`
  return test ? given.replace('://', '://t') : given
}

/**
 * Whether the address lies on one of these hosts. One whose host is not written plainly does not: with an "@", a "\"
 * or a "%" in it, not everybody who reads the address finds the same host.
 */
export function isOwnAddress(address: string): boolean {
  const origin = /^https?:\/\/[\w.:[\]-]+(?=[/?#]|$)/i.exec(address)?.[0].toLowerCase()
  if (!origin) return false
  const patterns = Object.entries(import.meta.env).filter(([name]) => /^VITE_HOSTS?(_|$)/.test(name))
  return (
    origin === ownOrigin() ||
    patterns.some(([, pattern]) => {
      const [start = '', name] = (/^https?:\/\/[^/]+/.exec(String(pattern))?.[0] ?? '')
        .split('**')
        .map(asPattern)
      const host = name === undefined ? start : `${start}[\\w-]+${name}`
      const test = import.meta.env.FOR_CUSTOMERS ? '' : 't?'
      return new RegExp(`^${host.replace('://', `://${test}`)}$`).test(origin)
    })
  )
}

/** Where the phones of one table hear of each other's changes. Test services have a "t" before the first label. */
export function brokerAddress({ test = false } = {}): string {
  const given = setting('VITE_BROKER')
  if (!given) return `${ownOrigin().replace(/^http/, 'ws')}/mqtt`
  return test ? given.replace('://', '://t') : given
}

interface ClientCredentials {
  client_key: string
  client_sec: string
}

/** Handed over as the Base64 text of the record's JSON, in short pieces and with "$" for its padding. */
function credentials(name: SettingName, forDevelopment: ClientCredentials): ClientCredentials {
  const pieces = setting(name)
  return pieces ? JSON.parse(atob(pieces.replace(/\s/g, '').replaceAll('$', '='))) : forDevelopment
}

/** The app itself, as its host signs for it. */
export const appClient = credentials('VITE_APP_CLIENT', {
  client_key: 'dev-app',
  client_sec: 'dev-app-secret',
})

export const marketingClient = credentials('VITE_MKT_CLIENT', {
  client_key: 'dev-mkt',
  client_sec: 'dev-mkt-secret',
})

/** Eight characters each: the key of the fields that travel encrypted, and that of passwords. */
export const fieldKey = setting('VITE_FIELD_KEY') ?? 'devfield'
export const passwordKey = setting('VITE_PASSWORD_KEY') ?? 'devpassw'

/** 32 hexadecimal digits by which the analytics service knows builds for browsers and mini-programs. */
export const analyticsKey = setting('VITE_ANALYTICS_KEY') ?? '0'.repeat(32)

/** The origin of the partner's web page in which operators order for customers; without it there is none. */
export const secretaryOrigin = setting('VITE_SECRETARY_ORIGIN')

/** What the paths of the products' pictures are put behind; in development they are whole paths already. */
export const productPictureHost = setting('VITE_PRODUCT_PICTURE_HOST') ?? ''

/** The same for the pictures of a table's menu classes, where they lie elsewhere. */
export const classPictureHost = setting('VITE_CLASS_PICTURE_HOST') ?? productPictureHost

/** Six digits with which an order on behalf of a customer is signed. */
export const secretarySigningKey = setting('VITE_SECRETARY_KEY') ?? '000000'

/** Six digits that the partner's service shares with the app, for asking after an operator's orders. */
export const partnerSigningKey = setting('VITE_PARTNER_SIGNING_KEY') ?? '000000'

/** How the app makes itself known to the navigation apps that it opens: a web domain, a name, and a map service's key. */
export const mapRouteSettings = {
  appId: setting('VITE_MAP_APP_ID') ?? 'app.example',
  appName: setting('VITE_MAP_APP_NAME') ?? 'Zedoka',
  developerKey: setting('VITE_MAP_DEVELOPER_KEY') ?? '00000-00000-00000-00000-00000-00000',
}
