/*
 * Checks a campaign page from the parameters it is opened with to the words on the screen. A small
 * page takes its options from `PageContext`, `useCampaign` turns them into requests, and
 * `CampaignStates` shows the campaign or a message. `fakeServer` answers the requests and returns
 * the list of them, so a test can check their order and number. The last tests call
 * `getRouterParams` and `checkCampaignTime` directly, without a page.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { Text } from 'react-native'
import { afterEach, expect, test, vi } from 'vitest'
import { loadLogin } from '@/common/auth/loadLogin'
import { env } from '@/common/base-core/env'
import { setUpNetwork } from '@/common/network/networkConfig'
import { fakeServer } from '@/common/network/testing/fakeServer'
import { hostModules } from '@/platform/host/bridge'
import type { PageInstance } from '@/platform/navigation/container'
import { PageContext } from '@/platform/navigation/PageContext'
import { type ActivityInfo, checkCampaignTime } from './activity'
import { CampaignStates } from './CampaignStates'
import { getRouterParams, type RouterParams } from './routerParams'
import { useCampaign } from './useCampaign'

vi.mocked(hostModules.AppService!.getDeviceInfo).mockResolvedValue({
  client_key: 'a',
  client_sec: 'b',
} as never)
vi.mocked(hostModules.RouteStackService!.getRoutes).mockResolvedValue([])
setUpNetwork(loadLogin)
env.init(null, { brand: 'qv', envName: 'uat' })
env.addConfig({ sampleCampaignJsonUrl: [['', 'http://files']] })
// Several tests wait for the same words, such as `披萨节 door`; a page left over from an earlier test
// would satisfy them too soon.
afterEach(cleanup)

function Page() {
  const campaign = useCampaign<ActivityInfo & { name?: string }>('sampleCampaignJsonUrl')
  return (
    <CampaignStates campaign={campaign} beginEnd={() => undefined}>
      {({ name }) => <Text>{`${name} ${campaign.params.channel}`}</Text>}
    </CampaignStates>
  )
}

/**
 * Kept apart from `open` so that `rerender` can hand new options to a page that is already
 * mounted.
 */
const pageWith = (options: RouterParams) => (
  <PageContext.Provider value={{ page: { options } as unknown as PageInstance, visible: true }}>
    <Page />
  </PageContext.Provider>
)
const open = (options: RouterParams) => render(pageWith(options))

test('a scene that could not be looked up is asked for again, and then the file', async () => {
  // The first lookup fails and the one after the tap succeeds, so `sent` holds the failed lookup,
  // the repeated one and the file, at 0, 1 and 2.
  const answers = [new TypeError('Failed to fetch'), { error: '0', body: { cid: '../7', channel: 'door' } }]
  const sent = fakeServer(({ url }) =>
    url.includes('getQrCodeParams') ? answers.shift() : { name: '披萨节' },
  )
  open({ scene: '%E7%A0%81' })
  fireEvent.click(await screen.findByText('重试'))
  await screen.findByText('披萨节 door')
  expect(sent[1].url).toMatch(/\/hosts\/zdkmkt\/redpac\/util\/qrcode\/getQrCodeParams\?sence=%E7%A0%81/)
  // The number stays one name in the folder, whatever a code says.
  expect(sent[2].url).toMatch(/^http:\/\/files\/\.\.%2F7\.json\?t=\d+$/)
})

test.each<[string, RouterParams, unknown, string]>([
  ['no campaign is named', {}, {}, '缺少活动参数'],
  ['the file is no record', { cid: '1' }, [], '没有找到这个活动，可能已经下线了'],
  [
    'the file is missing',
    { cid: '1' },
    new Response('', { status: 404 }),
    '没有找到这个活动，可能已经下线了',
  ],
  ['the server is down', { cid: '1' }, new Response('', { status: 502 }), '网络出错啦～'],
  ['the code is refused', { scene: 'x' }, { error: 5, error_description: '码已失效' }, '码已失效'],
])('when %s, the page says so', async (_case, options, reply, words) => {
  fakeServer(() => reply)
  open(options)
  await screen.findByText(words)
})

test('a campaign is loaded anew for another way in, but not for who only comes back', async () => {
  const sent = fakeServer(() => ({ name: '披萨节' }))
  const { rerender } = open({ cid: '1', channel: 'door' })
  await screen.findByText('披萨节 door')
  rerender(pageWith({ cid: '1', channel: 'door', _actionType: 'NAVIGATE' }))
  rerender(pageWith({ cid: '1', channel: 'order' }))
  await screen.findByText('披萨节 order')
  // One request for the first way in and one for `order`; a third would mean that `_actionType`
  // alone had counted as another way in.
  expect(sent).toHaveLength(2)
})

test('a campaign begins while its page lies open', async () => {
  // Timers stay real and nothing rerenders the page from here, so it has to notice the new time by
  // itself. At exactly 100 the campaign has begun.
  const clock = vi.spyOn(Date, 'now').mockReturnValue(99)
  fakeServer(() => ({ name: '披萨节', baseData: { startTime: 100 } }))
  open({ cid: '1', channel: 'door' })
  await screen.findByText('活动未开始')
  clock.mockReturnValue(100)
  await screen.findByText('披萨节 door', undefined, { timeout: 5000 })
  clock.mockRestore()
})

/**
 * The name is encoded twice. Decoding the address once leaves `name=a%26cid%3D3` whole, to be
 * decoded after the query is split; decoding it fully beforehand would yield a second `cid` of 3.
 */
const address = encodeURIComponent('https://a.cn/c?cid=12&name=a%26cid%3D3')
test.each<[string, RouterParams, RouterParams]>([
  ['an address', { q: address, cid: '1', scene: 'S' }, { cid: '12', name: 'a&cid=3' }],
  [
    'an address that is decoded already',
    { qrCode: decodeURIComponent(address) },
    { cid: '12', name: 'a&cid=3' },
  ],
  ['an address without a query', { q: 'https%3A%2F%2Fa.cn' }, {}],
  ['a broken address', { q: '%' }, {}],
  ['a scene of the brand’s own', { scene: 'QR_1' }, {}],
])('the parameters of %s join those of the page', async (_case, given, found) => {
  const sent = fakeServer(() => ({}))
  // What the address says wins over the page's own value: `cid` 12 replaces 1, while `q` and
  // `scene` stay.
  expect(await getRouterParams(given)).toEqual({ ...given, ...found })
  expect(sent).toEqual([])
})

test('a chat group’s code has a service of its own', async () => {
  const sent = fakeServer(() => ({ error: '0', body: { cid: '5' } }))
  // Here the looked-up parameters stand in place of the scene, which does not stay beside them.
  expect(await getRouterParams({ scene: '%24QYWX_1' })).toEqual({ cid: '5' })
  expect(sent[0].url).toMatch(/\/hosts\/qy\/qy\/qrcode\/getParms\?scene=/)
})

test.each([
  [99, 'notBegin'],
  [100, 'activity'],
  [200, 'activity'],
  [201, 'end'],
])('at %i the campaign from 100 to 200 is "%s"', (now, status) => {
  expect(checkCampaignTime({ baseData: { startTime: 100, endTime: 200 } }, now)).toBe(status)
  expect(checkCampaignTime({}, now)).toBe('activity')
})
