import { deviceEvents, type Subscription } from './host/bridge'

type BackListener = () => boolean | null | undefined

const listeners: BackListener[] = []
let leavePage: () => void = () => undefined

/** The phone's back key. The newest listener is asked first; one that answers true has used the press. */
export const backHandler = {
  addEventListener(_event: 'hardwareBackPress', listener: BackListener): Subscription {
    listeners.push(listener)
    return {
      remove: () => {
        const position = listeners.indexOf(listener)
        if (position >= 0) listeners.splice(position, 1)
      },
    }
  },
  /** Whether anybody listens: a page that does must not be swiped away. */
  isWatched: () => listeners.length > 0,
  /** What a press does that nobody used. */
  onUnused(action: () => void) {
    leavePage = action
  },
}

deviceEvents.addListener('hardwareBackPress', () => {
  if (![...listeners].reverse().some((listener) => listener() === true)) leavePage()
})
