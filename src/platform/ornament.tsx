import { type ComponentType, useEffect, useState } from 'react'
import { afterPaint } from './afterPaint'

/**
 * A part of a page that the page can do without: it is fetched when the page around it can be seen. Unlike
 * React's `lazy`, it is not held back for a third of a second, and a script that does not come leaves the page
 * alone.
 */
export function ornament<Props extends object>(load: () => Promise<{ default: ComponentType<Props> }>) {
  let fetched: { default: ComponentType<Props> } | undefined
  // biome-ignore lint/correctness/noComponentHookFactories: like `lazy`, it is called once, at the top of a file
  return function Ornament(props: Props) {
    const [loaded, setLoaded] = useState(fetched)
    useEffect(() => {
      if (loaded) return
      return afterPaint(() => load().then((module) => setLoaded((fetched = module)), console.warn))
    }, [loaded])
    return loaded ? <loaded.default {...props} /> : null
  }
}
