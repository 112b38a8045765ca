import { beginAnew, deviceEvents } from './host/bridge'

const NEXT_PAGE = 'NEXT_CUSTOMERS_PAGE'
let nextPage: string | undefined

/** Where whoever signs in next goes on, as long as the present customer has asked for that. */
export function leadNextCustomer(page?: string) {
  nextPage = page
}

/** The page for which this customer has taken over, told once. */
export function pageOfNextCustomer(): string | undefined {
  const page = sessionStorage.getItem(NEXT_PAGE) ?? undefined
  sessionStorage.removeItem(NEXT_PAGE)
  return page
}

/** Also for a sign-out that the customer has asked for: what follows is a guest's, who may become any member. */
export function beginForAnother() {
  if (nextPage) sessionStorage.setItem(NEXT_PAGE, nextPage)
  hide(true)
  beginAnew()
}

let owner: string | undefined
let present: string | undefined

/** Whoever has given up a login goes on as a guest, once the bundle holds nothing of the member any more. */
export function goOnAsGuest() {
  if (present === undefined) owner = undefined
}

/**
 * What a bundle has loaded, chosen or begun belongs to one member. When the phone's customer is another one, it
 * begins anew before anything of the former is shown or sent; a bundle under others does so when it is seen again.
 * A guest who signs in keeps everything. So does a member whose login is over: whether the same one signs in
 * again is not known before.
 */
export function watchCustomer() {
  let isShown = true
  const isOver = () => owner !== undefined && present !== owner

  deviceEvents.addListener('customerChanged', ({ from, to }) => {
    present = to
    owner ??= from ?? to
    if (isShown && to !== undefined && isOver()) beginForAnother()
    else if (!isShown) hide(isOver())
  })
  deviceEvents.addListener('containerHidden', () => {
    isShown = false
  })
  deviceEvents.addListener('containerShown', () => {
    isShown = true
    if (isOver()) beginForAnother()
  })
}

/** Out of sight at once: the phone may slide the bundle in before it has begun anew. */
function hide(isHidden: boolean) {
  // Pages say of themselves whether they are visible, which would count.
  document.documentElement.style.opacity = isHidden ? '0' : ''
}
