import { afterEach, expect, test, vi } from 'vitest'
import { missingSettings } from './settingNames'

afterEach(() => {
  vi.unstubAllEnvs()
  vi.resetModules()
})

test('a deployment names its hosts by one pattern and moves single ones', async () => {
  const { hostAddress } = await import('./deployment')
  expect(hostAddress('res', { test: true })).toBe(hostAddress('res'))

  vi.stubEnv('VITE_HOSTS', 'https://**.brand.example/')
  vi.stubEnv('VITE_HOST_RES', 'https://files.example/brand/')
  expect(hostAddress('appcommon')).toBe('https://appcommon.brand.example/')
  expect(hostAddress('appcommon', { test: true })).toBe('https://tappcommon.brand.example/')
  expect(hostAddress('res', { test: true })).toBe('https://tfiles.example/brand/')
})

test.each([
  ['https://res.brand.example/page', true],
  ['https://tres.brand.example/page', true],
  ['https://files.example/', true],
  ['https://brand.example/', false],
  ['https://a.b.brand.example/', false],
  ['https://brand.example.elsewhere.test/', false],
  ['not an address', false],
])('%s is one of our own hosts: %s', async (address, isOwn) => {
  const { isOwnAddress } = await import('./deployment')
  vi.stubEnv('VITE_HOSTS', 'https://**.brand.example/')
  vi.stubEnv('VITE_HOST_RES', 'https://files.example/brand/')
  expect(isOwnAddress(address)).toBe(isOwn)
})

test('credentials come in pieces of Base64', async () => {
  const record = { client_key: 'key', client_sec: 'sec+1' }
  const pieces = btoa(JSON.stringify(record))
    .replaceAll('=', '$')
    .match(/.{1,7}/g)
  vi.stubEnv('VITE_MKT_CLIENT', pieces!.join(' '))
  expect((await import('./deployment')).marketingClient).toEqual(record)
})

test('a build for customers names what it lacks; a developer’s lacks nothing', () => {
  expect(missingSettings({})).toEqual([])
  const missing = missingSettings({ VITE_ENV_NAME: 'prod', VITE_HOSTS: 'https://**.brand.example/' })
  expect(missing).toContain('VITE_FIELD_KEY')
  expect(missing).not.toContain('VITE_HOSTS')
})
