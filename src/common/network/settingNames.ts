/**
 * What a build is told in its environment. In development the source has values of its own, which show what each
 * looks like; a build for customers needs the first list whole.
 */
const needed = [
  'VITE_HOSTS',
  'VITE_BROKER',
  'VITE_APP_CLIENT',
  'VITE_MKT_CLIENT',
  'VITE_FIELD_KEY',
  'VITE_PASSWORD_KEY',
  'VITE_ANALYTICS_KEY',
  'VITE_PARTNER_SIGNING_KEY',
  'VITE_PRODUCT_PICTURE_HOST',
  // An address with {z}, {x} and {y}.
  'VITE_MAP_TILES',
  'VITE_MAP_APP_ID',
  'VITE_MAP_APP_NAME',
  'VITE_MAP_DEVELOPER_KEY',
  'VITE_JOIN_GROUP_LINK',
  'VITE_QV_WECHAT_NAME',
  'VITE_ZDK_WECHAT_NAME',
  'VITE_QV_WECHAT_ID',
  'VITE_ZDK_WECHAT_ID',
  'VITE_ZDK_KY_WECHAT_ID',
  'VITE_ALIPAY_ID',
  'VITE_QV_VERIFY_CID',
  'VITE_ZDK_VERIFY_CID',
  'VITE_APP_STORE_PAGE',
  'VITE_QV_TEACHER_CREDENTIAL',
  'VITE_ZDK_TEACHER_CREDENTIAL',
] as const

const others = [
  'VITE_ENV_NAME',
  'VITE_ORIGIN',
  'VITE_CLASS_PICTURE_HOST',
  'VITE_SECRETARY_ORIGIN',
  'VITE_SECRETARY_KEY',
  'VITE_CARRYOUT_REMINDER_ID',
  'VITE_DELIVERY_REMINDER_ID',
  'VITE_TABLE_REMINDER_ID',
  'VITE_TABLE_REMINDER_TEMPLATES',
  'VITE_SUBSCRIPTION_PLUGIN_ID',
  'VITE_QV_VERIFY_CID_UAT',
  'VITE_ZDK_VERIFY_CID_UAT',
] as const

export type SettingName = (typeof needed | typeof others)[number] | `VITE_HOST_${string}`

declare global {
  interface ViteTypeOptions {
    strictImportMetaEnv: unknown
  }
  interface ImportMetaEnv extends Partial<Record<SettingName, string>> {
    /** Whether customers get the build. The bundler knows it, and leaves out what only developers are shown. */
    FOR_CUSTOMERS?: boolean
  }
}

const known: readonly string[] = [...needed, ...others]

export const isSetting = (name: string) => known.includes(name) || name.startsWith('VITE_HOST_')

const forCustomers = ['prod', 'release', 'pre']
const forDevelopers = ['uat', 'qa', 'dev', 'pet']

/** Fails for a name that nobody knows, which would otherwise make a developer's build of one for customers. */
export function isForCustomers(envName = ''): boolean {
  const names = [...forCustomers, ...forDevelopers]
  if (envName && !names.includes(envName))
    throw new Error(`VITE_ENV_NAME is "${envName}", and can be ${names.join(', ')}`)
  return forCustomers.includes(envName)
}

/** Those without which customers would get a value for development. */
export function missingSettings(env: Record<string, string | undefined>): string[] {
  if (!isForCustomers(env.VITE_ENV_NAME)) return []
  const forOperators = env.VITE_SECRETARY_ORIGIN ? ['VITE_SECRETARY_KEY'] : []
  return [...needed, ...forOperators].filter((name) => !env[name])
}
