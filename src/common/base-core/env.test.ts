import { expect, test } from 'vitest'
import { type ConfigPairs, env } from './env'

const perEnvironment: ConfigPairs = [
  ['zdk.uat', 'A'],
  ['zdk', 'B'],
  ['qv', 'C'],
  ['qv.uat', 'D'],
]
const withDefault: ConfigPairs = [
  ['', 'A'],
  ['uat', 'B'],
  ['qv.RN', 'C'],
]

test.each([
  ['the closest of two', perEnvironment, 'qv', 'uat', 'D'],
  ['the brand alone', perEnvironment, 'qv', 'prod', 'C'],
  ['another brand', perEnvironment, 'zdk', 'prod', 'B'],
  ['nothing fits', perEnvironment, 'wlm', 'uat', ''],
  ['the platform', withDefault, 'qv', 'uat', 'C'],
  ['the environment alone', withDefault, 'wlm', 'uat', 'B'],
  ['the default', withDefault, 'wlm', 'prod', 'A'],
])('a key takes the value that fits best: %s', (_case, probe, brand, envName, value) => {
  env.init(null, { brand, envName })
  env.addConfig({ probe })
  expect(Reflect.get(env.configs, 'probe')).toBe(value)
})

test.each([
  ['prod', false],
  ['release', false],
  ['pre', false],
  ['uat', true],
  ['qa', true],
  ['sit', true],
])('in %s test services are in use: %s', (envName, isUat) => {
  env.init(null, { brand: 'qv', envName })
  expect(env.configs.isUat).toBe(isUat)
})

test.each([
  ['breakfast_d', 'breakfast', 'd'],
  ['enterprise_occasion_p', 'enterprise_occasion', 'p'],
  ['flash_d', 'flash_d', 'd'],
  ['preorder', 'preorder', 'p'],
  ['takeout', 'takeout', ''],
])('the business line %s is %s on the channel "%s"', (labelName, pureBl, pd) => {
  env.init(null, { brand: 'qv', envName: 'uat', labelName })
  expect(env.configs).toMatchObject({ labelName, bl: labelName, pureBl, pd })
})

test('another business line leaves the bundle its first move', () => {
  const openFirstPage = () => true
  env.addConfig({ navigationHook: [['qv.delivery', openFirstPage]] })
  env.init(null, { brand: 'qv', envName: 'uat', labelName: 'delivery' })
  env.changeLabel('takeout')
  expect(env.configs).toMatchObject({ labelName: 'takeout', pd: '', navigationHook: openFirstPage })
  env.changeLabel(undefined)
  expect(env.configs.labelName).toBe('')
})
