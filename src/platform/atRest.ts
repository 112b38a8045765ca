const waiting: (() => Promise<unknown>)[] = []
let begin: (() => void) | undefined

/** Without a picture or an answer for so long, the page is at rest. */
const calm = 1000

/**
 * Fetches the code of what a tap may open, so that the tap need not wait for it, and works without a network.
 * That happens quietly, one after another, while the customer looks at a page that has all it asked for.
 */
export function fetchAtRest(load: () => Promise<unknown>) {
  waiting.push(load)
  begin?.()
}

let tellFirstPicture: () => void
/** Pictures are asked for once the page around them can be seen. */
const firstPicture = new Promise<void>((resolve) => {
  tellFirstPicture = resolve
})

/** By then the others in view have come, too. */
const patience = 2000

/** For what others may ask for at any time: while a customer scrolls on and on, the page is never at rest. */
export function fetchSoon(load: () => Promise<unknown>) {
  fetchAtRest(load)
  void firstPicture.then(() => setTimeout(() => load().catch(() => undefined), patience))
}

/** Runs once, when the app is drawn. */
export function watchForRest() {
  let lastAnswer = performance.now()
  let isBusy = false
  new PerformanceObserver((list) => {
    const entries = list.getEntries() as PerformanceResourceTiming[]
    if (entries.some(({ name }) => !/\.(js|css)$/.test(name))) lastAnswer = performance.now()
    if (entries.some(({ initiatorType }) => initiatorType === 'img')) tellFirstPicture()
  }).observe({ type: 'resource' })

  const isAtRest = () =>
    navigator.onLine && document.visibilityState === 'visible' && performance.now() - lastAnswer > calm
  const whenIdle = window.requestIdleCallback ?? setTimeout

  async function fetchNext() {
    if (!isAtRest()) return void setTimeout(fetchNext, calm)
    // What does not come now is fetched by the tap, which also tells of it.
    await waiting
      .shift()?.()
      .catch(() => undefined)
    isBusy = waiting.length > 0
    if (isBusy) whenIdle(fetchNext)
  }
  begin = () => {
    if (isBusy) return
    isBusy = true
    setTimeout(fetchNext, calm)
  }
  if (waiting.length > 0) begin()
}
