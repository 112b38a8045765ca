import type { Link } from '@/platform/host/contract'
import { cell } from './cell'
import {
  askBack,
  type Container,
  changeContainer,
  containers,
  launchBundle,
  removeContainer,
  runningBundle,
  sendEvent,
} from './containers'
import { readLink } from './links'
import { RouteLock } from './lock'
import { ownMiniPage, ownMiniPrograms } from './miniProgram'
import { outsideBundles } from './outsideBundles'
import { homeEntry, RouteStack, type StackEntry } from './routeStack'
import { deviceRecord } from './settings'
import { ask, leaveSheet, sheets } from './sheets'

type Params = Record<string, any>

/** The bundles that this phone has, with the names that customers know. */
export const bundleNames: Record<string, string> = {
  QV_Mube_1: '会员',
  qv_mube_newinfra: '外送自取',
  QV_Mube_Tableorder: '堂食点餐',
  QV_MUBE_MKT_COUPON_GROUP: '活动',
  ...Object.fromEntries(Object.entries(ownMiniPrograms).map(([id, program]) => [id, program!.name])),
}

/** What test builds call a bundle. */
const otherIds = new Map([['qv_mube_newinfra_qa', 'qv_mube_newinfra']])

/** Answers links that name no bundle. */
const mainBundle = 'QV_Mube_1'
const phone = 'phone'
/** So long a link waits for a bundle that still loads, and for one that chooses its first page. */
const longestLoad = 15_000
const longestStart = 3000

/** What the screen shows: the home screen, a container or a web page, each drawn on a layer of its own. */
interface Scene {
  layer: string
  /** The layer that was shown before, while one slides over the other. */
  previous?: string
  motion: 'enter' | 'leave' | 'none'
}

export const homeLayer = phone
export const scene = cell<Scene>({ layer: homeLayer, motion: 'none' })
/** The route stack as it was when last nobody changed it. */
export const routes = cell<readonly StackEntry[]>([homeEntry])
/** The web pages and stand-ins to draw; one that was left stays until it is out of sight. */
export const webPages = cell<readonly StackEntry[]>([])
/** The chosen tab while the tab bar can be seen. */
export const tabBar = cell<number | undefined>(0)

export const stack = new RouteStack()
export const lock = new RouteLock(showTop)

/** What pages said about the tab bar, by their entry's key. */
const tabWishes = new Map<number, number | undefined>()

const isWeb = ({ appId }: StackEntry) => appId === 'web' || outsideBundles.has(appId)
const isTab = ({ params }: StackEntry) => params.tabbar === 'true'
const topContainer = () => runningBundle(stack.top.appId)

function layerOf(entry: StackEntry): string {
  if (isWeb(entry)) return `web-${entry.key}`
  return runningBundle(entry.appId)?.id ?? homeLayer
}

/** What bundles hear only when their pages are out of sight, so that nobody sees them change. */
let unsaid: (() => void)[] = []

function sayAll() {
  const due = unsaid
  unsaid = []
  for (const say of due) say()
}

/** Brings the containers in step after entries were removed: each drops its pages, or closes. */
function tidy(removed: readonly StackEntry[] = []) {
  for (const container of containers.get()) {
    const { id, bundleId, closing } = container
    if (closing) continue
    const lost = removed.filter(({ appId }) => appId === bundleId)
    const hasTabPage = container.hasTabPage || (container.painted && lost.some(isTab))
    const last = stack.lastOf(bundleId)
    if (!last && !hasTabPage) changeContainer(id, { closing: true })
    else if (lost.length > 0) {
      changeContainer(id, { hasTabPage })
      const say = () =>
        last
          ? reuse(container, last, lost.length)
          : tell(container, '_virtualRouter', { isVirtualRouter: 'true', _actionType: 'NAVIGATE' })
      if (last === stack.top) say()
      else unsaid.push(say)
    }
  }
}

function tell(container: Container, page: string, props: Params, dropped?: number) {
  const index = page || 'start'
  sendEvent(container, 'onNavigate', { index, props: { ...props, _actionFromNative: 'true' }, dropped })
}

/** The container goes back to its page, and drops what lay above it. */
function reuse(container: Container, { page, params }: StackEntry, dropped = 0) {
  tell(container, page, { ...params, _actionType: 'NAVIGATE' }, dropped)
}

function enter(appId: string, page: string, params: Params) {
  sayAll()
  stack.push({ appId, page, params })
  const running = runningBundle(appId)
  if (!running) return launchBundle(appId, page, params)
  // A tab page may still be there from before; any other one is new, even when the bundle has it already.
  const _actionType = params.tabbar === 'true' ? 'NAVIGATE' : 'PUSH'
  tell(running, page, { ...params, _actionType })
}

/** Leaves the top page for the one below it. */
function leaveTop() {
  sayAll()
  tidy(stack.popTo(stack.entries.length - 2))
}

function returnTo(position: number, params: Params = {}) {
  sayAll()
  const removed = stack.popTo(position)
  const { top } = stack
  Object.assign(top.params, params)
  tidy(removed)
  const container = runningBundle(top.appId)
  if (container && !removed.some(({ appId }) => appId === top.appId)) reuse(container, top)
}

function showTabBar() {
  const { key, params } = stack.top
  const opened = params.tabbar === 'true' && params.tabbarIndex ? Number(params.tabbarIndex) : undefined
  tabBar.set(stack.top === homeEntry ? 0 : tabWishes.has(key) ? tabWishes.get(key) : opened)
}

/** Shows the layer of the top page, whoever changed the stack. */
function showTop() {
  tidy()
  const before = routes.get()
  const { top, entries } = stack
  routes.set(entries)
  showTabBar()
  const layer = layerOf(top)
  const { layer: previous, motion } = scene.get()
  if (layer === previous) {
    if (motion === 'none') clearAway()
    return
  }

  webPages.set([
    ...entries.filter(isWeb),
    ...before.filter((entry) => isWeb(entry) && !entries.includes(entry)),
  ])
  const changed = containers.get().filter(({ id, hidden }) => hidden === (id === layer))
  // What is left hears of it before what comes.
  for (const { id, hidden } of changed.sort((one, other) => Number(one.hidden) - Number(other.hidden))) {
    changeContainer(id, { hidden: !hidden })
    sendEvent({ id }, hidden ? 'containerShown' : 'containerHidden')
  }
  scene.set({ layer, previous, motion: motionTo(top, before) })
}

/** Pages slide; tabs change in place. */
function motionTo(top: StackEntry, before: readonly StackEntry[]): Scene['motion'] {
  if (!before.includes(top)) return isTab(top) ? 'none' : 'enter'
  return top === homeEntry && before.slice(-1).some(isTab) ? 'none' : 'leave'
}

/** The new layer lies still: what was left can go. */
export function settle() {
  scene.set({ layer: scene.get().layer, motion: 'none' })
  webPages.set(stack.entries.filter(isWeb))
  clearAway()
}

function clearAway() {
  for (const { id, closing } of containers.get()) if (closing) endContainer(id)
  sayAll()
}

function endContainer(id: string) {
  removeContainer(id)
  lock.forget(id)
}

/** Gives a bundle its turn at the stack, with its pages in step; one that closes has no say any more. */
export async function lockFor({ id, bundleId }: Pick<Container, 'id' | 'bundleId'>) {
  await lock.take(id)
  if (runningBundle(bundleId)?.id === id) return sayAll()
  lock.release(id)
  throw new Error(`${bundleId} is closed and cannot change the route stack.`)
}

/** The top entry is still to be replaced by its bundle, which takes it for the top one. */
function isStarting(): boolean {
  const container = topContainer()
  return container !== undefined && (!container.painted || ['', 'start'].includes(stack.top.page))
}

function startIsOver(): Promise<void> {
  return new Promise((resolve) => {
    if (!isStarting()) return resolve()
    const alarm = setTimeout(goOn, topContainer()?.painted ? longestStart : longestLoad)
    const watches = [containers, routes].map(({ subscribe }) => subscribe(() => isStarting() || goOn()))
    function goOn() {
      clearTimeout(alarm)
      for (const unsubscribe of watches) unsubscribe()
      resolve()
    }
  })
}

let arrivals: Promise<unknown> = Promise.resolve()

/** New pages come one after the other; only the bundle that starts may send the customer on meanwhile. */
function arrive({ from, turnOf }: OpenOptions, move: () => void): Promise<void> {
  if (turnOf && lock.hasTurn(turnOf)) return lock.finish(turnOf, move)
  if (from === stack.top.appId) return lock.run(phone, move)
  const moved = arrivals.then(startIsOver).then(() => lock.run(phone, move))
  arrivals = Promise.allSettled([moved])
  return moved
}

interface OpenOptions {
  params?: Params
  /** Goes back to the page when the stack has it. */
  reuse?: boolean
  /** The bundle that follows the link. */
  from?: string
  /** The container whose turn at the stack ends with this move, so that no other page comes in between. */
  turnOf?: string
}

/** Follows a link wherever it leads; one that leads nowhere is answered with a way back. */
export async function openLink(link: Link, options: OpenOptions = {}): Promise<void> {
  const { params = {}, reuse: mayReuse = false, from = mainBundle } = options
  const destination = readLink(link)
  switch (destination.kind) {
    case 'page': {
      const { page, key } = destination
      const named = otherIds.get(destination.appId) ?? destination.appId
      const appId = ['main', 'self'].includes(named) ? from : named
      if (appId === phone) return options.turnOf ? arrive(options, () => returnTo(0)) : goHome()
      const all = { ...destination.params, ...params }
      return arrive(options, () => {
        // A bundle holds each tab page once.
        const position = mayReuse || all.tabbar === 'true' ? stack.find(appId, page, key) : -1
        if (position >= 0) returnTo(position, all)
        // A step back whose page has gone meanwhile must not open it anew.
        else if (key !== undefined) return
        else if (Object.hasOwn(bundleNames, appId)) enter(appId, page, all)
        else if (outsideBundles.has(appId)) stack.push({ appId, page, params: all })
        else refuse(`手机里没有程序包 ${appId}`, page)
      })
    }
    case 'web':
      return arrive(options, () => {
        stack.push({
          appId: 'web',
          page: 'view',
          params: { address: destination.address, title: destination.title },
        })
      })
    case 'scan':
      ask('scan', { title: '扫一扫' }).then((text) => {
        if (!text) return
        const scanned = readLink(text)
        // A link may add to what the code says, and never say otherwise: it would lead to another table.
        const own = scanned.kind === 'page' ? scanned.params : {}
        return openLink(text, { params: { ...destination.params, ...own } })
      })
      return
    case 'mini': {
      const { platform, id, path } = destination
      const opened = openMiniProgram(platform, id, path)
      // A bundle hears whether it can go on there; with other mini-programs it never waits.
      if (options.from && ownMiniPage(id, path)) await opened
      else opened.catch((error) => console.warn(error))
      return
    }
    case 'unknown':
      refuse('这个链接打不开', destination.text)
  }
}

/** Fails when it does not open. The brand's own ones run here; of all others the sheet says what was asked for. */
export async function openMiniProgram(platform: '微信' | '支付宝', id: string, path: string) {
  const title = `打开${platform}小程序`
  const own = ownMiniPage(id, path)
  const outcome = own
    ? await ask('miniProgram', { title, lines: [bundleNames[own.bundleId]] })
    : await ask('app', { title, lines: [id, path].filter(Boolean) })
  if (outcome === 'refused') throw new Error(`${title}：没有打开`)
  if (own) await arrive({}, () => enter(own.bundleId, 'start', own.params))
}

function refuse(title: string, text: string) {
  ask('link', { title, lines: [text] }).then((outcome) => (outcome === 'home' ? goHome() : undefined))
}

export function goHome(): Promise<void> {
  return lock.run(phone, () => returnTo(0))
}

/** Opens a tab's page on the home screen; the tab pages of before stay as they were left. */
export function openTab(index: number, link: string): Promise<void> {
  const destination = readLink(link)
  return arrive({}, () => {
    if (tabBar.get() === index) return
    returnTo(0)
    if (destination.kind !== 'page' || destination.appId === phone) return
    const { appId, page, params } = destination
    const tabbarHeight = String(49 + deviceRecord().bottomInset)
    enter(appId, page, { ...params, tabbar: 'true', tabbarIndex: String(index), tabbarHeight })
  })
}

/** A page of the bundle wants the tab bar; one that lies under another page is not asked. */
export function wishTabBar(bundleId: string, index: number, shown: boolean) {
  const { appId, key } = stack.top
  if (appId !== bundleId || (!shown && tabBar.get() !== index)) return
  tabWishes.set(key, shown ? index : undefined)
  showTabBar()
}

/**
 * The back key. A page that has not come up yet cannot answer it, so the phone does. What a link opens meanwhile
 * waits for the answer: the bundle leaves the page that is on top by then.
 */
export async function pressBack() {
  if (leaveSheet()) return
  const container = topContainer()
  if (!container?.painted) return lock.run(phone, leaveTop)
  const heard = askBack(container)
  arrivals = Promise.allSettled([arrivals, heard])
  await heard
}

/** The customer pushes the top page away from the left edge; within a bundle its own pages slide. */
export function swipeBack(): Promise<void> {
  return lock.run(phone, () => {
    const container = topContainer()
    if (sheets.get().length > 0 || container?.gestures === false) return
    if (!container?.painted || stack.entries.at(-2)?.appId !== container.bundleId) return leaveTop()
    sayAll()
    sendEvent(container, 'swiperBackHandle')
  })
}

export function takeScreenshot() {
  const container = topContainer()
  if (container) sendEvent(container, 'screenOnShot')
}

/** The bundle closes itself with all its pages. */
export function closeBundle({ id, bundleId }: Pick<Container, 'id' | 'bundleId'>): Promise<void> {
  return lock.run(phone, () => {
    if (runningBundle(bundleId)?.id !== id) return
    stack.removeBundle(bundleId)
    changeContainer(id, { closing: true })
  })
}

/** Starts the bundle anew with the page that it was last opened for; where the customer went from there is over. */
export function restartBundle({ id, bundleId }: Container): Promise<void> {
  const restarted = lock.run(phone, () => {
    const opened = stack.openedFor(bundleId)
    stack.removeBundle(bundleId)
    if (opened) enter(bundleId, opened.page, opened.params)
  })
  // Only now: a container that hangs may hold the lock that the move above waits for.
  endContainer(id)
  return restarted
}

/** Another phone, by its make or size: only the top page comes along. */
export function restartAll(): Promise<void> {
  const { top } = stack
  const restarted = lock.run(phone, () => {
    stack.popTo(0)
    if (Object.hasOwn(bundleNames, top.appId)) enter(top.appId, top.page, top.params)
  })
  for (const { id } of containers.get()) endContainer(id)
  return restarted
}
