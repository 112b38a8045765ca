import { PopLayer, type PopupHandle } from './PopLayer'

/** Lets services open popups that they do not hold: a mounted popup binds itself under a name. */

const kindNames = {
  address: 'address',
  address_self: 'addressSelf',
  address_store: 'addressStore',
  address_time: 'addressTime',
  store: 'store',
  store_time: 'storeTime',
}

export type PopKind = keyof typeof kindNames

/** The name of a page's popup, such as "menu_addressPopup". */
export const popName = (scene: string, kind: PopKind): string =>
  `${scene.toLowerCase()}_${kindNames[kind]}Popup`

type Bound = Pick<PopLayer, 'use' | 'destroy' | '_ref'>
type Creator = (name: string) => Bound

const creators = new Map<string, Creator>()
/** By name, the layers by the id of their popups, oldest first. */
const bindings = new Map<string, Map<string, Bound>>()

/** Says which class of layer a kind of popup has. */
export function registPopLayoutCreator(given: Partial<Record<PopKind, Creator>>) {
  for (const [kind, creator] of Object.entries(given)) {
    if (creators.has(kind)) console.warn(`popLayputFactory${kind} already exists`)
    else creators.set(kind, creator)
  }
}

function create(name: string, kind: PopKind): Bound {
  const creator = creators.get(kind)
  if (!creator) console.warn(`未能找到对浮层${name}对应的创建类`)
  return creator?.(name) ?? new PopLayer(name)
}

export function bindRef(name: string, kind: PopKind, popup: PopupHandle) {
  if (!name) return
  const layers = bindings.get(name) ?? new Map<string, Bound>()
  const layer = layers.get(popup.$$id) ?? create(name, kind)
  bindings.set(name, layers.set(popup.$$id, layer))
  layer.use(kind, popup)
}

export function unbindRef(name: string, id: string) {
  const layers = bindings.get(name)
  const layer = layers?.get(id)
  layers?.delete(id)
  if (layers?.size === 0) bindings.delete(name)
  layer?.destroy()
}

/** The layer bound last under the name. For a name that nobody has bound, one that fails to open. */
export function getPopLayer<Params extends object = object, Result extends object = object>(name: string) {
  const bound = [...(bindings.get(name)?.values() ?? [])].at(-1)
  return (bound ?? new PopLayer(name)) as PopLayer<Params, Result>
}

export function lastActivePopRef<Params extends object = object, Result extends object = object>(
  name?: string,
) {
  return getPopLayer<Params, Result>(name || PopLayer._lastActivePopName || '')
}

/** False once the customer has closed the popup, or gone on: what was asked for a tap in it is then out of date. */
export const isStillOpen = (name: string): boolean => Boolean(getPopLayer(name)._ref?.state.opened)

/** Whether the first popup whose name begins so is open; nothing when there is none. */
export function getPopState(prefix: string): boolean | undefined {
  const [, layers] = [...bindings].find(([name]) => name.startsWith(prefix)) ?? []
  const [first] = layers?.values() ?? []
  return first?._ref?.state.opened
}
