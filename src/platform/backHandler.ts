import { deviceEvents, type Subscription } from './host/bridge'

type BackListener = () => boolean | null | undefined

const listeners: BackListener[] = []
/** Of what covers the whole app: a layer that opens underneath must not take the press. */
const coveringListeners: BackListener[] = []
let leavePage: () => void = () => undefined

/** The phone's back key. The newest listener is asked first; one that answers true has used the press. */
export const backHandler = {
  addEventListener(
    _event: 'hardwareBackPress',
    listener: BackListener,
    { coversAll = false } = {},
  ): Subscription {
    const group = coversAll ? coveringListeners : listeners
    group.push(listener)
    return {
      remove: () => {
        const position = group.indexOf(listener)
        if (position >= 0) group.splice(position, 1)
      },
    }
  },
  /** Whether anybody listens: a page that does must not be swiped away. */
  isWatched: () => listeners.length + coveringListeners.length > 0,
  /** What a press does that nobody used. */
  onUnused(action: () => void) {
    leavePage = action
  },
}

deviceEvents.addListener('hardwareBackPress', () => {
  if (![...listeners, ...coveringListeners].reverse().some((listener) => listener() === true)) leavePage()
})
