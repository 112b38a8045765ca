import type { FrameLocator, Page, Request } from 'playwright-core'

/** A reply that a journey holds back is not waited for beyond this. */
const patience = 5000

const traffic = new WeakMap<Page, { underWay: Set<Request>; asked: number }>()

const movesNothing = (request: Request) =>
  request.resourceType() === 'image' || request.url().endsWith('/phone/tracking')

export function watchRequests(page: Page) {
  const requests = { underWay: new Set<Request>(), asked: 0 }
  traffic.set(page, requests)
  page.on('request', (request) => {
    if (movesNothing(request)) return
    requests.underWay.add(request)
    requests.asked++
  })
  page.on('requestfinished', (request) => requests.underWay.delete(request))
  page.on('requestfailed', (request) => requests.underWay.delete(request))
}

/** The containers share the phone's thread, so its frames are theirs too. */
async function someFrames() {
  for (let frame = 0; frame < 6; frame++) await new Promise(requestAnimationFrame)
}

/**
 * Waits until no reply or script is under way and the last one has been drawn. A row that comes late moves
 * what lies below it, and a tap at that moment lands on something else.
 */
export async function atRest(app: FrameLocator) {
  const page = app.owner().page()
  const requests = traffic.get(page)
  const end = performance.now() + patience
  while (requests && performance.now() < end) {
    const before = requests.underWay.size === 0 ? requests.asked : undefined
    await page.evaluate(someFrames)
    if (requests.asked === before) return
  }
}
