import { afterEach, expect, test, vi } from 'vitest'
import { env } from '@/common/base-core/env'
import { addLoginConfig } from './loginConfig'

afterEach(() => {
  vi.unstubAllEnvs()
})

test.each([
  ['qv', 'uat', 'ruleConfigHost', 'https://tres.example/uatFile/qvapp/jsonConfig/'],
  ['qv', 'pet', 'ruleConfigHost', 'https://res.example/qvapp/jsonConfig/'],
  ['qv', 'uat', 'unifiedCmsUrlPre', 'https://tres.example/CRM/qvad/common/loginConfig/'],
  ['qv', 'uat', 'unionLoginDomain', 'https://tlogin.example/'],
  ['zdk', 'pet', 'unionLoginDomain', 'https://tzdklogin.example/'],
])('%s in %s finds its %s', (brand, envName, key, address) => {
  vi.stubEnv('VITE_HOSTS', 'https://**.example/')
  addLoginConfig()
  env.init(null, { brand, envName })
  expect(Reflect.get(env.configs, key)).toBe(address)
})
