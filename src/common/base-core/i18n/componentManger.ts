type Redraw = () => void

const redraws = new Set<Redraw>()
let version = 0

/** Every translated text on the screen, for when the language or its resources change. */
export const componentManger = {
  addForceUpdateFunction(redraw: Redraw) {
    redraws.add(redraw)
  },
  removeForceUpdateFunction(redraw: Redraw) {
    redraws.delete(redraw)
  },
  updateComponents() {
    version++
    for (const redraw of redraws) redraw()
  },
  /** Counts the updates: a component that was being drawn during one sees that it is late. */
  getVersion: () => version,
}
