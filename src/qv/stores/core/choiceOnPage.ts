import { nav } from '@/common/base-core/nav'
import { eventCenter } from '@/platform/events'

/**
 * Opens a page and answers with what it fires as `event`, or with nothing once it is left without that.
 * The listener ends with the page, so that it cannot take somebody else's choice later.
 */
export function choiceOnPage<Choice>(
  page: string,
  params: object,
  event: string,
): Promise<Choice | undefined> {
  const copies = () => nav.getCurrentPages().filter(({ name }) => name === page).length
  const before = copies()
  let hasOpened = false
  return new Promise((resolve) => {
    function end(choice?: Choice) {
      eventCenter.off(event, end).off('_onRouteChange', watch)
      resolve(choice)
    }
    function watch() {
      if (copies() > before) hasOpened = true
      else if (hasOpened) end()
    }
    eventCenter.on(event, end).on('_onRouteChange', watch)
    Promise.resolve(nav.navigateTo(page, params)).catch((error) => {
      console.error(`The page "${page}" could not be opened.`, error)
      end()
    })
  })
}
