import { EventCenter } from '@/platform/events'
import type { ContainerMessage, DeviceEvents, HostModules, PhoneMessage, UncalledModules } from './contract'
import { launch } from './launch'

/** The modules this phone has. An operation it lacks is absent, as is a module it lacks. */
export const hostModules: Partial<HostModules & UncalledModules> = {}

const events = new EventCenter()

export interface Subscription {
  remove(): void
}

/** Events of the device and of the host app. */
export const deviceEvents = {
  addListener<Name extends keyof DeviceEvents>(
    name: Name,
    listener: (payload: DeviceEvents[Name]) => unknown,
  ): Subscription {
    events.on(name, listener)
    return { remove: () => events.off(name, listener) }
  },
  /** For the platform layer and for tests: what the phone would send. */
  emit<Name extends keyof DeviceEvents>(name: Name, payload?: DeviceEvents[Name]) {
    events.trigger(name, payload)
  },
}

interface PendingCall {
  resolve(value: unknown): void
  reject(error: Error): void
}

const pending = new Map<number, PendingCall>()
let lastCall = 0

function send(message: ContainerMessage) {
  window.parent.postMessage(message, window.location.origin)
}

/** Functions cannot cross the border. Each argument goes alone: in a list, an absent one would become null. */
const asData = (value: unknown): unknown => JSON.parse(JSON.stringify({ value })).value

function call(module: string, operation: string, args: unknown[]): Promise<unknown> {
  return new Promise((resolve, reject) => {
    // The phone tells of another customer, but not of a renewed login.
    if (/log(in|out)/i.test(operation)) forgetFirstAnswers()
    const id = ++lastCall
    send({ kind: 'call', id, module, operation, args: args.map(asData) })
    pending.set(id, { resolve, reject })
  })
}

function receive(event: MessageEvent<PhoneMessage>) {
  if (event.source !== window.parent || event.origin !== window.location.origin) return
  const message = event.data
  if (message?.kind === 'event') {
    try {
      events.trigger(message.name, message.payload)
    } finally {
      if (message.name === 'hardwareBackPress') send({ kind: 'heard' })
    }
  }
  if (message?.kind !== 'reply') return
  const waiting = pending.get(message.id)
  pending.delete(message.id)
  if (message.error) {
    waiting?.reject(Object.assign(new Error(message.error.message), { code: message.error.code }))
  } else waiting?.resolve(message.value)
}

/**
 * Starts the bundle anew: the phone opens it on the page that it was last opened for. Nothing that was under way
 * goes on, since no answer of the phone is heard any more.
 */
export function beginAnew() {
  window.removeEventListener('message', receive)
  window.location.reload()
}

const hasPhone = Object.keys(launch.modules).length > 0

/**
 * Nearly every page begins with who the customer is and where. So that this does not wait for the first drawing, it is
 * asked with the bundle's first script. The answers count while the first page begins, unless the customer is another
 * one by then.
 */
const firstAnswers = new Map<string, Promise<any>>()
const forgetFirstAnswers = () => firstAnswers.clear()
/** In ms, after which a page has asked all that it begins with. */
const beginning = 1000

/** A phone may lack the module, or just this operation. */
function askFirst<Operation extends string>(
  service: Partial<Record<Operation, () => Promise<unknown>>> | undefined,
  operation: Operation,
  counts: (answer: unknown) => boolean = () => true,
) {
  const ask = service?.[operation]
  if (!ask) return
  const forget = () => firstAnswers.delete(operation)
  const first = ask()
  firstAnswers.set(operation, first)
  first.then((answer) => counts(answer) || forget(), forget)
  service[operation] = () => firstAnswers.get(operation) ?? ask()
}

/** Tells the phone that the first page can be seen. */
export function reportPainted() {
  setTimeout(forgetFirstAnswers, beginning)
  if (hasPhone) send({ kind: 'painted' })
}

for (const [name, { operations, constants, enabled }] of Object.entries(launch.modules)) {
  const module: Record<string, unknown> = { ...constants }
  for (const operation of operations) module[operation] = (...args: unknown[]) => call(name, operation, args)
  if (enabled !== undefined) module.isEnabled = () => enabled
  Object.assign(hostModules, { [name]: module })
}
if (hasPhone) {
  window.addEventListener('message', receive)
  askFirst(hostModules.UserService, 'getUser')
  // Who has not allowed the position yet may do so at once.
  askFirst(hostModules.AppService, 'getCachedLocation', Boolean)
  deviceEvents.addListener('customerChanged', forgetFirstAnswers)
}
