import { deviceEvents, type Subscription } from './host/bridge'

type BackListener = () => boolean | null | undefined

/** Those with the highest place last: they are asked first. */
const listeners: { listener: BackListener; place: number }[] = []
const watchers = new Set<() => void>()
let highest = 0
let leavePage: () => void = () => undefined

interface ListenerOptions {
  /** From `newPlace`; the highest one if nothing is said. */
  place?: number
  /** Of what covers the whole app: a layer that opens underneath must not take the press. */
  coversAll?: boolean
}

/** The phone's way back: its back key, or a swipe. The first listener that answers true has used the press. */
export const backHandler = {
  /** Above everything that listens by now, for a listener that comes, goes and comes back. */
  newPlace: () => ++highest,
  addEventListener(
    _event: 'hardwareBackPress',
    listener: BackListener,
    { coversAll = false, place = coversAll ? Number.POSITIVE_INFINITY : ++highest }: ListenerOptions = {},
  ): Subscription {
    const entry = { listener, place }
    listeners.push(entry)
    listeners.sort((one, other) => (one.place < other.place ? -1 : Number(one.place > other.place)))
    if (listeners.length === 1) tellWatchers()
    return {
      remove: () => {
        const position = listeners.indexOf(entry)
        if (position < 0) return
        listeners.splice(position, 1)
        if (listeners.length === 0) tellWatchers()
      },
    }
  },
  /** Whether anybody listens: a page that does must not be swiped away. */
  isWatched: () => listeners.length > 0,
  /** Is told when the first listener has come, and when the last one has gone. */
  onWatched: (watcher: () => void) => void watchers.add(watcher),
  /** Asks the listeners; the answer says whether one of them has used the press. */
  press: () => [...listeners].reverse().some(({ listener }) => listener() === true),
  /** What a press does that nobody used. */
  onUnused(action: () => void) {
    leavePage = action
  },
}

const tellWatchers = () => {
  for (const watcher of watchers) watcher()
}

deviceEvents.addListener('hardwareBackPress', () => {
  if (!backHandler.press()) leavePage()
})
