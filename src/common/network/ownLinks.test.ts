import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { staysWithUs } from './ownLinks'

beforeEach(() => void vi.stubEnv('VITE_HOSTS', 'https://**.brand.example/'))
afterEach(() => void vi.unstubAllEnvs())

const inLink = (address: string) => `qvapplinkurl://t1/QV_Mube_1/@/a?url=${encodeURIComponent(address)}`

test.each([
  ['a host of ours', 'https://res.brand.example/a?back=https://partner.test/', true],
  ['a stranger', 'https://partner.test/?of=https://res.brand.example/', false],
  ['a stranger who begins like us', 'https://res.brand.example&@partner.test/', false],
  ['a page of the app', 'qvapplinkurl://t1/QV_Mube_1/@/qv/cardBag/home?id=1', true],
  ['our host by way of the app', 'qvapplinkurl://t2/?h5=https%3A%2F%2Fres.brand.example%2F%3Fa%3D1', true],
  ['a stranger by way of the app', 'qvapplinkurl://t2/?h5=https%3A%2F%2Fpartner.test%2F', false],
  ['a stranger in a page of the app', inLink('100%&https://res.brand.example&@partner.test/'), false],
  ['a stranger in a link in a link', inLink(inLink('HTTPS://partner.test/')), false],
  ['our mini-program', 'qvapplinkurl://t5/pages/a?userName=gh_torvanel0000', true],
  ['another maker’s mini-program', 'qvapplinkurl://t5/pages/a?userName=gh_partner', false],
  ['a function of the phone', 'qvapplinkurl://t3/scan', false],
])('what a link says stays with us: %s', (_reader, link, stays) => {
  expect(staysWithUs(link)).toBe(stays)
})
