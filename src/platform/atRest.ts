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

/** Runs once, when the app is drawn. */
export function watchForRest() {
  let lastAnswer = performance.now()
  let isBusy = false
  new PerformanceObserver((list) => {
    if (list.getEntries().some(({ name }) => !/\.(js|css)$/.test(name))) lastAnswer = performance.now()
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
