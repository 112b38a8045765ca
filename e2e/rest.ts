import type { Page, Request } from 'playwright-core'

/** A reply that a journey holds back is not waited for beyond this. */
const patience = 5000

const movesNothing = (request: Request) =>
  request.resourceType() === 'image' || request.url().endsWith('/phone/tracking')

/** Answers a function that waits until no reply or script is under way, and the last one has been drawn. */
export function watchRequests(page: Page) {
  const underWay = new Set<Request>()
  let asked = 0
  page.on('request', (request) => {
    if (movesNothing(request)) return
    underWay.add(request)
    asked++
  })
  page.on('requestfinished', (request) => underWay.delete(request))
  page.on('requestfailed', (request) => underWay.delete(request))

  // The containers share the phone's thread, so its frames are theirs too.
  const someFrames = () =>
    page.evaluate(async () => {
      for (let frame = 0; frame < 6; frame++) await new Promise(requestAnimationFrame)
    })

  return async () => {
    const end = performance.now() + patience
    while (performance.now() < end) {
      const before = underWay.size === 0 ? asked : undefined
      await someFrames()
      if (asked === before) return
    }
  }
}
