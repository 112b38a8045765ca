/**
 * Keeps the answer to an older question from replacing a newer one:
 *
 *     const isNewest = searches.ask()
 *     const found = await search(word)
 *     if (isNewest()) show(found)
 */
export function newestOnly() {
  let asked = 0
  return {
    ask() {
      const mine = ++asked
      return () => mine === asked
    },
    /** Nobody waits for the open questions any more. */
    forget() {
      asked++
    },
  }
}
