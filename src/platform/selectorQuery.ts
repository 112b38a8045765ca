export interface ElementRect {
  id: string
  left: number
  top: number
  right: number
  bottom: number
  width: number
  height: number
}

type RectCallback = (rect: ElementRect | null) => void

/**
 * Measures drawn elements in window coordinates. An element is named by its id ("#cart", the view's
 * `nativeID`) or by its style class (".cart", the view's `dataSet.class`).
 */
export function createSelectorQuery() {
  const asked: { selector: string; all: boolean; callback?: (result: any) => void }[] = []

  const query = {
    select: (selector: string) => ({
      boundingClientRect: (callback?: RectCallback) => add(selector, false, callback),
    }),
    selectAll: (selector: string) => ({
      boundingClientRect: (callback?: (rects: ElementRect[]) => void) => add(selector, true, callback),
    }),
    exec(done?: (results: (ElementRect | ElementRect[] | null)[]) => void) {
      // The elements of a render in progress are there on the next frame.
      requestAnimationFrame(() => {
        const results = asked.map(({ selector, all, callback }) => {
          const rects = [...document.querySelectorAll(toCss(selector))].map(measure)
          const result = all ? rects : (rects[0] ?? null)
          callback?.(result)
          return result
        })
        done?.(results)
      })
    },
  }

  function add(selector: string, all: boolean, callback?: (result: any) => void) {
    asked.push({ selector, all, callback })
    return query
  }

  return query
}

function toCss(selector: string): string {
  const name = selector.slice(1)
  return selector.startsWith('#') ? `[id=${JSON.stringify(name)}]` : `[data-class~=${JSON.stringify(name)}]`
}

function measure(element: Element): ElementRect {
  const { left, top, right, bottom, width, height } = element.getBoundingClientRect()
  return { id: element.id, left, top, right, bottom, width, height }
}
