import type {
  ContainerMessage,
  DeviceEvents,
  HostModules,
  LaunchRecord,
  PhoneMessage,
  StatusBarLook,
} from '@/platform/host/contract'
import { cell } from './cell'
import { ownMiniPrograms } from './miniProgram'
import { deviceRecord, settings } from './settings'
import { user } from './user'

type Modules = Partial<HostModules>

/** One running bundle. */
export interface Container {
  readonly id: string
  readonly bundleId: string
  readonly launch: LaunchRecord
  readonly modules: Modules
  /** The first page can be seen; before that the container hears no events. */
  painted: boolean
  /** The top page may be swiped away. */
  gestures: boolean
  /** It was left with a tab page open, which stays for the next time. */
  hasTabPage: boolean
  /** Another page lies above it. */
  hidden: boolean
  /** It has no pages left and goes when it is out of sight. */
  closing: boolean
  statusBar?: StatusBarLook
}

export const containers = cell<readonly Container[]>([])

const frames = new Map<string, HTMLIFrameElement>()
const unheard = new Map<string, PhoneMessage[]>()
let lastId = 0
let told = user.get()?.su?.userCode

export function changeContainer(id: string, change: Partial<Container>) {
  containers.set(containers.get().map((each) => (each.id === id ? { ...each, ...change } : each)))
}

export function runningBundle(bundleId: string): Container | undefined {
  return containers.get().find((each) => each.bundleId === bundleId && !each.closing)
}

type ModulesFor = (container: Pick<Container, 'id' | 'bundleId'>) => Modules

let modulesFor: ModulesFor = () => ({})

/** Says once what the phone offers; kept apart because the services work with containers themselves. */
export function offerModules(offer: ModulesFor) {
  modulesFor = offer
}

/** What a container must know of the modules to call them. */
function describe(modules: Modules): LaunchRecord['modules'] {
  const described = Object.entries(modules).map(([name, module]) => {
    const { isEnabled, ...rest } = module as Record<string, unknown>
    const members = Object.entries(rest)
    const isOperation = ([, member]: [string, unknown]) => typeof member === 'function'
    return [
      name,
      {
        operations: members.filter(isOperation).map(([member]) => member),
        constants: Object.fromEntries(members.filter((member) => !isOperation(member))),
        enabled: typeof isEnabled === 'function' ? isEnabled() : undefined,
      },
    ]
  })
  return Object.fromEntries(described)
}

/** Starts a bundle with its first page. */
export function launchBundle(bundleId: string, initPath: string, initParams: Record<string, any>) {
  const id = `${bundleId}-${++lastId}`
  const modules = modulesFor({ id, bundleId })
  for (const name of settings.get().missing) delete modules[name]
  const { platform, appId = '', scene = 0 } = ownMiniPrograms[bundleId] ?? {}
  const launch: LaunchRecord = {
    bundleId,
    id,
    initPath,
    initParams,
    device: deviceRecord(),
    modules: describe(modules),
    miniProgram: platform && { platform, appId, scene },
  }
  const container: Container = {
    id,
    bundleId,
    launch,
    modules,
    painted: false,
    gestures: true,
    hasTabPage: false,
    hidden: false,
    closing: false,
  }
  containers.set([...containers.get(), container])
}

export function removeContainer(id: string) {
  containers.set(containers.get().filter((each) => each.id !== id))
  unheard.delete(id)
  for (const heard of presses.get(id) ?? []) heard()
  presses.delete(id)
}

/** The element that the container runs in; it tells when it comes and goes. */
export function attachFrame(id: string, frame: HTMLIFrameElement | null) {
  if (frame) frames.set(id, frame)
  else frames.delete(id)
}

function post(id: string, message: PhoneMessage) {
  frames.get(id)?.contentWindow?.postMessage(message, location.origin)
}

/** Tells a bundle what happened; one that still starts hears it as soon as it listens. */
export function sendEvent<Name extends keyof DeviceEvents>(
  { id }: Pick<Container, 'id'>,
  name: Name,
  payload?: DeviceEvents[Name],
) {
  const message: PhoneMessage = { kind: 'event', name, payload }
  const container = containers.get().find((each) => each.id === id)
  if (container?.painted) post(id, message)
  else if (container) unheard.set(id, [...(unheard.get(id) ?? []), message])
}

/** So long a bundle may take to hear of the back key. */
const longestHearing = 3000

/** Presses of the back key that their bundles have not heard of yet, the oldest first. */
const presses = new Map<string, (() => void)[]>()

/** Presses the back key for the bundle; resolves when it has heard, and has asked for its turn if it moves. */
export async function askBack({ id }: Pick<Container, 'id'>) {
  let alarm: ReturnType<typeof setTimeout> | undefined
  await new Promise<void>((heard) => {
    presses.set(id, [...(presses.get(id) ?? []), heard])
    alarm = setTimeout(heard, longestHearing)
    sendEvent({ id }, 'hardwareBackPress')
  })
  clearTimeout(alarm)
}

/** The names come from outside: only what the phone has put there counts. */
const ownMember = (record: object, name: string): unknown =>
  Object.hasOwn(record, name) ? (record as Record<string, unknown>)[name] : undefined

async function run({ modules }: Container, module: string, operation: string, args: unknown[]) {
  const offered = ownMember(modules, module)
  if (!offered) throw new Error(`This phone has no module ${module}.`)
  const asked = ownMember(offered, operation)
  if (typeof asked !== 'function') throw new Error(`${module} has no operation ${operation}.`)
  return asked(...args)
}

async function answer(
  container: Container,
  { id, module, operation, args }: ContainerMessage & { kind: 'call' },
) {
  try {
    post(container.id, { kind: 'reply', id, value: await run(container, module, operation, args) })
  } catch (thrown) {
    // What a bundle still asks while it closes would only end there as an error that nobody handles.
    if (containers.get().find((each) => each.id === container.id)?.closing) return
    const { message = String(thrown), code } = (thrown ?? {}) as { message?: string; code?: unknown }
    post(container.id, { kind: 'reply', id, error: { message, code } })
  }
}

function receive({ source, origin, data }: MessageEvent<ContainerMessage>) {
  if (origin !== location.origin) return
  const container = containers.get().find(({ id }) => source && frames.get(id)?.contentWindow === source)
  if (!container) return
  if (data?.kind === 'call') answer(container, data)
  if (data?.kind === 'heard') presses.get(container.id)?.shift()?.()
  if (data?.kind === 'painted' && !container.painted) {
    changeContainer(container.id, { painted: true })
    for (const message of unheard.get(container.id) ?? []) post(container.id, message)
    unheard.delete(container.id)
  }
}

/** Every bundle hears that somebody else uses the phone now. */
function tellCustomer() {
  const to = user.get()?.su?.userCode
  if (to === told) return
  const change = { from: told, to }
  told = to
  for (const container of containers.get()) sendEvent(container, 'customerChanged', change)
}

export function listenToContainers() {
  window.addEventListener('message', receive)
  user.subscribe(tellCustomer)
}
