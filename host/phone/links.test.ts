/*
 * Holds `readLink` to one destination for each form of input: app links by their type, web
 * addresses, scanned codes, records and the JSON text of a record. Input that leads nowhere must
 * come back as `unknown` with its text instead of throwing. The last test sends an entry of the
 * stack through `linkTo` and back.
 */
import { expect, test } from 'vitest'
import { linkTo, readLink } from './links'

/**
 * Leaves out `key`: `readLink` returns `key: undefined` for a link without the mark, and `toEqual`
 * treats that as absent.
 */
const page = (appId: string, name: string, params = {}) => ({ kind: 'page', appId, page: name, params })
const unknown = (text: string) => ({ kind: 'unknown', text })

// Where query and body name the same parameter, the query wins: `?a=1` with the body `{ a: 2, b:
// [3] }` gives `a` as the text 1 and keeps `b`. For a mini-program, `userName` is taken out as the
// id and the other values are encoded anew, so `%20` comes back as `+`. The escape in `%E0%A4%A`
// is cut short and cannot be decoded, so the name stays as written.
test.each([
  [
    'a page with its parameters',
    'qvapplinkurl://t1/QV_Mube_1/@/qv/cardBag/home?id=7',
    page('QV_Mube_1', '@/qv/cardBag/home', { id: '7' }),
  ],
  ['an old page name', 'qvapplinkurl://t1/QV_Mube_1/qvCardbagHome', page('QV_Mube_1', 'qvCardbagHome')],
  ['no bundle', 'qvapplinkurl://self/@/common/cashier/index', page('main', '@/common/cashier/index')],
  ['a bare page name', '@/qv/home?id=7', page('main', '@/qv/home', { id: '7' })],
  [
    'a page with the parameter of a mini-program',
    'qvapplinkurl://t1/A/b?miniProgramType=0',
    page('A', 'b', { miniProgramType: '0' }),
  ],
  ['a bundle alone', 'qvapplinkurl://t1/QV_Mube_1', page('QV_Mube_1', '')],
  [
    'a record whose body has more',
    { url: 'qvapplinkurl://T1/QV_Mube_1/home?a=1', body: { a: 2, b: [3] } },
    page('QV_Mube_1', 'home', { a: '1', b: [3] }),
  ],
  ['the text of a record', '{"url":"qvapplinkurl://t1/A/b"}', page('A', 'b')],
  [
    'a web page in the body',
    { url: 'qvapplinkurl://t2/?title=%E5%B8%AE%E5%8A%A9', body: { h5: 'https://a.cn/x?y=1' } },
    { kind: 'web', address: 'https://a.cn/x?y=1', title: '帮助' },
  ],
  [
    'a web page in the path',
    'qvapplinkurl://t2/https://a.cn/x?y=1',
    { kind: 'web', address: 'https://a.cn/x?y=1', title: '' },
  ],
  ['a bare address', 'http://a.cn', { kind: 'web', address: 'http://a.cn', title: '' }],
  ['the scanner', 'qvapplinkurl://t3/scan?activityId=A1', { kind: 'scan', params: { activityId: 'A1' } }],
  [
    'a mini-program',
    'qvapplinkurl://t5/pages/home?userName=gh_1',
    { kind: 'mini', platform: '微信', id: 'gh_1', path: 'pages/home' },
  ],
  [
    'a page of a mini-program with its parameters',
    'qvapplinkurl://t5/pages/home?userName=gh_1&cid=7&name=%E5%BC%A0%20%26',
    { kind: 'mini', platform: '微信', id: 'gh_1', path: 'pages/home?cid=7&name=%E5%BC%A0+%26' },
  ],
  ['a mini-program code', 'QV:7F3K2A', page('QV_MUBE_MKT_COUPON_GROUP', 'start', { scene: '7F3K2A' })],
  [
    'the code of a paper coupon',
    '8806 1234 5678',
    page('QV_Mube_1', '@/qv/cardBag/exchange', { kind: 'bind', code: '8806 1234 5678' }),
  ],
  [
    'another kind of mini-program',
    'qvapplinkurl://t6/2021/pages/home',
    { kind: 'mini', platform: '支付宝', id: '2021', path: 'pages/home' },
  ],
  [
    'a web link that would run a script',
    { url: 'qvapplinkurl://t2/', body: { h5: 'javascript:alert(1)' } },
    unknown('qvapplinkurl://t2/'),
  ],
  ['a web address without a place', 'https://[', unknown('https://[')],
  ['an unknown type', 'qvapplinkurl://t9/x', unknown('qvapplinkurl://t9/x')],
  ['broken escapes', 'qvapplinkurl://t1/A/%E0%A4%A', page('A', '%E0%A4%A')],
  ['nothing', undefined, unknown('')],
  ['no text', { url: 5 }, unknown('')],
  ['words', '你好', unknown('你好')],
])('a link is read: %s', (_case, link, destination) => {
  expect(readLink(link)).toEqual(destination)
})

test('a link made for an entry of the stack finds that entry again', () => {
  // The space and the `&` in `name` would break the query if `linkTo` did not escape them; `list`
  // is an object, which it leaves out.
  const entry = { appId: 'QV_Mube_1', page: '@/qv/home', params: { name: '张 三&', list: [1] }, key: 4 }
  // `key` is still the number 4 because it travels in the link's body; in the query it would have
  // become text.
  expect(readLink(linkTo(entry))).toEqual({
    kind: 'page',
    appId: 'QV_Mube_1',
    page: '@/qv/home',
    params: { name: '张 三&' },
    key: 4,
  })
})
