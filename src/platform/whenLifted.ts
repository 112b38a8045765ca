/** Runs when the touch ends. That is told to what it began on, also when this has been taken away since. */
export function whenLifted({ target }: { target: unknown }, run: () => void) {
  const over = new AbortController()
  function end() {
    over.abort()
    run()
  }
  for (const name of ['touchend', 'touchcancel'])
    (target as EventTarget).addEventListener(name, end, { signal: over.signal })
}
