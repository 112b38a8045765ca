import { type ConfigPairs, env } from '@/common/base-core/env'
import { analyticsKey } from '@/common/network/deployment'

const brands = ['qv', 'zdk']

/** A value for each brand's build of one kind. */
const perBrand = (build: string, value: (brand: string) => unknown): ConfigPairs =>
  brands.map((brand) => [`${brand}.${build}`, value(brand)])

const prefixed = (build: string, prefix: string) =>
  perBrand(build, (brand) => ({ prefix: `${prefix}_${brand}app_` }))

/** The names that mini-programs have at the analytics service, by the program's id there. */
const appNameMap = Object.fromEntries(
  brands.map((brand) => [`${brand}-mini`, { name: brand, code: `${brand}app` }]),
)

// What an event's name begins with tells the service which app it comes from.
env.addConfig({
  tdsdkInfo: [
    ...prefixed('RN', 'app'),
    ...prefixed('WEB', 'h5common'),
    ...prefixed('WEBWEAPP', 'h5wechat'),
    ...prefixed('WEBORUAPP', 'h5app'),
    ['WEAPP', { prefix: 'mini_{appName}_', appNameMap }],
  ],
  tdsdkAppkey: ['WEAPP', 'WEB', 'WEB.uat'].flatMap((build) => perBrand(build, () => analyticsKey)),
})
