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
  [
    'another maker’s mini-program behind ours',
    'qvapplinkurl://t5/pages/a?userName=gh_torvanel0000#&userName=gh_partner',
    false,
  ],
  [
    'another maker’s mini-program behind a page',
    'qvapplinkurl://self/QV_Other/a?x=1#&miniProgramType=0&userName=gh_partner',
    false,
  ],
  [
    'another maker’s mini-program in a page of the app',
    inLink('qvapplinkurl://t5/a/b?userName=gh_partner'),
    false,
  ],
  [
    'our host as a stranger’s user',
    'qvapplinkurl://t2/?h5=https%3A%2F%2Fres.brand.example%252F%40partner.test%2F',
    false,
  ],
  [
    'the same behind a backslash',
    'qvapplinkurl://t2/?h5=https%3A%2F%2Fres.brand.example%255C%40partner.test%2F',
    false,
  ],
  ['the same, written out', 'https://res.brand.example\\@partner.test/', false],
  ['a stranger whose scheme is broken up', 'qvapplinkurl://t2/?h5=ht%09tps%3A%2F%2Fpartner.test%2F', false],
  ['a stranger without a scheme', 'qvapplinkurl://t2/?h5=%2F%2Fpartner.test%2F', false],
  ['a function of the phone', 'qvapplinkurl://t3/scan', false],
])('what a link says stays with us: %s', (_reader, link, stays) => {
  expect(staysWithUs(link)).toBe(stays)
})
