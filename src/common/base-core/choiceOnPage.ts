import { type AppEvents, eventsByName } from '@/platform/events'
import { nav } from './nav'

/**
 * Opens a page and answers with what it fires as `event`, or with nothing once it is left without that.
 * The listener ends with the page, so that it cannot take somebody else's choice later.
 */
export function choiceOnPage<Event extends keyof AppEvents & string>(
  page: string,
  params: object,
  event: Event,
): Promise<AppEvents[Event][0] | undefined> {
  const copies = () => nav.getCurrentPages().filter(({ name }) => name === page).length
  const before = copies()
  let hasOpened = false
  return new Promise((resolve) => {
    function end(choice?: AppEvents[Event][0]) {
      eventsByName.off(event, end).off('_onRouteChange', watch)
      resolve(choice)
    }
    function watch() {
      if (copies() > before) hasOpened = true
      else if (hasOpened) end()
    }
    eventsByName.on(event, end).on('_onRouteChange', watch)
    Promise.resolve(nav.navigateTo(page, params)).catch((error) => {
      console.error(`The page "${page}" could not be opened.`, error)
      end()
    })
  })
}
