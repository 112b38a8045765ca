/*
 * Drives the phone's navigator with links, tabs, swipes and the back key, and checks the route
 * stack, the running bundles and the messages that their frames receive. The stack, the lock and
 * the containers live in modules, so these are loaded afresh before each test and reached through
 * `navigator` and `containers`. A subscriber plays the bundles by attaching a frame that writes to
 * `told`, and another one ends each slide in a microtask. Some messages go out only after a slide,
 * which is why tests wait for the motion 'none' before they read or empty `told`.
 */
import { beforeEach, expect, test, vi } from 'vitest'

type Navigator = typeof import('./navigator')
type Containers = typeof import('./containers')

let navigator: Navigator
let containers: Containers
let told: string[]

const member = 'QV_Mube_1'
const delivery = 'qv_mube_newinfra'
const link = (bundleId: string, page: string) => `qvapplinkurl://t1/${bundleId}/${page}`

/** Each test has a phone of its own. Its bundles are up at once and note what they are told. */
beforeEach(async () => {
  vi.resetModules()
  vi.stubGlobal('location', { origin: 'http://phone' })
  navigator = await import('./navigator')
  containers = await import('./containers')
  told = []
  containers.containers.subscribe(() => {
    for (const { id, bundleId, painted } of containers.containers.get()) {
      // This runs at every change of the containers, so one that is up already is passed over and
      // keeps its frame.
      if (painted) continue
      const hear = ({ name, payload }: any) =>
        told.push([bundleId, name, payload?.index, payload?.props?._actionType].filter(Boolean).join(' '))
      containers.attachFrame(id, { contentWindow: { postMessage: hear } } as unknown as HTMLIFrameElement)
      containers.changeContainer(id, { painted: true })
    }
  })
  // The scene that settle sets has no `previous`, so this does not set itself off again.
  navigator.scene.subscribe(() => navigator.scene.get().previous && queueMicrotask(navigator.settle))
})

const pages = () => navigator.stack.entries.map(({ page }) => page).join(' ')
const running = () => containers.containers.get().map(({ bundleId }) => bundleId)

test('a page of another bundle lies above the first, which is found again as it was left', async () => {
  await navigator.openLink(link(member, 'a'))
  await navigator.openLink(link(delivery, 'b'))
  expect(running()).toEqual([member, delivery])
  // A bundle that is launched gets its first page from the launch itself, so the second one hears
  // no onNavigate.
  expect(told).toEqual([`${member} containerHidden`])

  await navigator.openLink(link(member, 'a'), { reuse: true, params: { id: 1 } })
  // The bundle without pages is only marked as closing at first; it goes when the slide has
  // settled.
  await vi.waitFor(() => expect(running()).toEqual([member]))
  expect(pages()).toBe('home a')
  expect(navigator.stack.top.params).toEqual({ id: 1 })
  // The move itself tells the first message. The other two come from showTop, which tells what is
  // left before what comes.
  expect(told.slice(1)).toEqual([
    `${member} onNavigate a NAVIGATE`,
    `${delivery} containerHidden`,
    `${member} containerShown`,
  ])
})

test('a link that names no bundle leads to the one that follows it', async () => {
  await navigator.openLink('@/b?id=7', { from: delivery })
  expect(navigator.stack.top).toMatchObject({ appId: delivery, page: '@/b', params: { id: '7' } })
})

test('every bundle that loses pages and keeps others is told its new last one', async () => {
  for (const [bundleId, page] of [
    [member, 'a1'],
    [delivery, 'b1'],
    [member, 'a2'],
    [delivery, 'b2'],
  ]) {
    await navigator.openLink(link(bundleId, page))
  }
  told = []
  // The page b1 is at position 2 of home a1 b1 a2 b2, so a2 and b2 go. The bundle on top hears of
  // it at once; the other one's message is held back until its pages are out of sight, and so
  // comes second.
  await navigator.openLink(link(delivery, 'b1'), { reuse: true })
  expect(pages()).toBe('home a1 b1')
  expect(told).toEqual([`${delivery} onNavigate b1 NAVIGATE`, `${member} onNavigate a1 NAVIGATE`])
})

test('a page that is swiped away keeps its look until it is out of sight', async () => {
  await navigator.openLink(link(member, 'a1'))
  await navigator.openLink(link(delivery, 'b1'))
  await navigator.openLink(link(member, 'a2'))
  await vi.waitFor(() => expect(navigator.scene.get().motion).toBe('none'))
  told = []
  // The page below belongs to another bundle, so the phone removes the top entry itself instead of
  // sending the bundle a swipe event.
  await navigator.swipeBack()
  expect(pages()).toBe('home a1 b1')
  await vi.waitFor(() => expect(navigator.scene.get().motion).toBe('none'))
  expect(told).toEqual([
    `${member} containerHidden`,
    `${delivery} containerShown`,
    `${member} onNavigate a1 NAVIGATE`,
  ])
})

test('a tab page keeps its bundle running, without the pages that lay on it', async () => {
  await navigator.openTab(3, link(member, 'mine'))
  expect(navigator.tabBar.get()).toBe(3)
  // This page has no tab parameters, and no page has made a wish, so the tab bar goes.
  await navigator.openLink(link(member, 'settings'))
  expect(navigator.tabBar.get()).toBeUndefined()
  told = []
  await navigator.goHome()
  expect(navigator.tabBar.get()).toBe(0)
  await vi.waitFor(() => expect(navigator.scene.get().motion).toBe('none'))
  // No entry of the bundle is left, but it lost a tab page, so it is kept and sent to an empty
  // route instead of being closed.
  expect(told).toEqual([`${member} containerHidden`, `${member} onNavigate _virtualRouter NAVIGATE`])
  expect(running()).toEqual([member])
})

test('a bundle that runs is told of every further page, and of its tab pages as such', async () => {
  await navigator.openTab(3, link(member, 'mine'))
  // The action in the link does not count: enter writes its own over it.
  await navigator.openLink(`${link(member, 'a')}?_actionType=NAVIGATE`)
  await navigator.openLink(link(member, ''))
  // Going home does not wait for a start page to be replaced, as a link would.
  await navigator.goHome()
  await navigator.openTab(3, link(member, 'mine'))
  expect(told.filter((each) => each.startsWith(`${member} onNavigate`))).toEqual([
    `${member} onNavigate a PUSH`,
    `${member} onNavigate start PUSH`,
    `${member} onNavigate _virtualRouter NAVIGATE`,
    `${member} onNavigate mine NAVIGATE`,
  ])
})

test('a bundle that starts anew changes its entry without being closed', async () => {
  await navigator.openLink(link(member, 'old'))
  const [{ id }] = containers.containers.get()
  await navigator.lock.run(id, async () => {
    // The bundle has no entry from here until the push. If showTop ran in between, tidy would mark
    // the container as closing.
    navigator.stack.pop(member)
    await Promise.resolve()
    navigator.stack.push({ appId: member, page: 'new', params: {} })
  })
  expect(pages()).toBe('home new')
  expect(containers.containers.get()[0]).toMatchObject({ id, closing: false })
})

test('a link waits until a start page has made way for the first real one', async () => {
  await navigator.openLink(link(member, ''))
  const opened = navigator.openLink(link(member, 'b'))
  // A full turn of the event loop, in which a link that did not wait would already have put its
  // page on the start page.
  await new Promise((resolve) => setTimeout(resolve))
  // The new page changes `routes`, which wakes the waiting link well before its limit of 3000 ms.
  await navigator.lock.run('start', () =>
    navigator.stack.popAndPush({ appId: member, page: 'a', params: {} }),
  )
  await opened
  expect(pages()).toBe('home a b')
})

test('a bundle that closes out of sight is ended, and changes the stack no more', async () => {
  await navigator.openLink(link(member, 'a'))
  await navigator.openLink(link(delivery, 'b'))
  // While a layer slides, a closing container stays until the slide has settled; at rest it is
  // ended right away.
  await vi.waitFor(() => expect(navigator.scene.get().motion).toBe('none'))
  const [first] = containers.containers.get()
  await navigator.closeBundle(first)
  expect(running()).toEqual([delivery])
  // The refused bundle has taken its turn by then and gives it back before the error; otherwise
  // the swipe below would wait for it.
  await expect(navigator.lockFor(first)).rejects.toThrow('closed')
  await navigator.swipeBack()
  expect(pages()).toBe('home')
})

test('a link that opens while a bundle answers the back key is not closed by the answer', async () => {
  await navigator.openLink(link(member, 'a'))
  const [container] = containers.containers.get()
  const { navigationServices } = await import('./navigationServices')
  const { NavigatorService, RouteStackService } = navigationServices(container)
  async function stepBack() {
    await RouteStackService.lock()
    const [below] = await RouteStackService.getRoutes()
    const way = await NavigatorService.deParseUri({ ...below, type: 't1' })
    // The bundle asked for the link during its turn, so this does not release the lock. The turn
    // ends together with the move of navigateUri, and no other page comes in between.
    await RouteStackService.unlock()
    await NavigatorService.navigateUri(way, { delta: 1 })
  }
  let receive = (_event: unknown) => {}
  vi.stubGlobal('window', {
    addEventListener: (_name: string, listener: typeof receive) => (receive = listener),
  })
  containers.listenToContainers()
  const page = {
    postMessage: async ({ name }: { name?: string }) => {
      if (name !== 'hardwareBackPress') return
      await Promise.resolve()
      // Not awaited: the bundle asks for its turn before it reports the key as heard. The link
      // waits for that report and so queues behind the step back.
      stepBack()
      receive({ source: page, origin: 'http://phone', data: { kind: 'heard' } })
    },
  }
  containers.attachFrame(container.id, { contentWindow: page } as unknown as HTMLIFrameElement)

  // pressBack must come first: before its first wait it makes new arrivals wait for the answer,
  // and openLink finds that in place.
  await Promise.all([navigator.pressBack(), navigator.openLink(link(member, 'b'))])
  expect(pages()).toBe('home b')
  expect(running()).toContain(member)
})

test('a page hides and shows the tab bar only while it is on top', async () => {
  await navigator.openTab(2, link(member, 'orders'))
  navigator.wishTabBar(delivery, 2, false)
  expect(navigator.tabBar.get()).toBe(2)
  navigator.wishTabBar(member, 2, false)
  expect(navigator.tabBar.get()).toBeUndefined()
  await navigator.openLink(link(member, 'detail'))
  // The tab bar is hidden already, so its index is not 2 and nothing is noted for this page. The
  // wish of the page below is kept under that entry's own key.
  navigator.wishTabBar(member, 2, false)
  await navigator.lock.run('back', () => void navigator.stack.pop(member))
  navigator.wishTabBar(member, 2, true)
  expect(navigator.tabBar.get()).toBe(2)
})

test.each([
  ['a bundle nobody has', link('QV_MUBE_WLMPROTAL', 'home'), '手机里没有程序包 QV_MUBE_WLMPROTAL'],
  ['a broken link', 'qvapplinkurl:/t1', '这个链接打不开'],
])('%s is answered with a way back, and the stack stays', async (_case, broken, title) => {
  // Imported after the reset, so that this is the same module that the navigator uses.
  const { sheets } = await import('./sheets')
  await navigator.openLink(link(member, 'a'))
  await navigator.openLink(broken)
  expect(pages()).toBe('home a')
  expect(sheets.get().map(({ content }) => content.title)).toEqual([title])
  // The back key closes the sheet first and gets no further, so the page below stays.
  await navigator.pressBack()
  expect(sheets.get()).toEqual([])
  expect(pages()).toBe('home a')
})
