/** Measures drawn views in window coordinates, by their `nativeID` with a "#" before it. */
export async function selectorQuery(selector: string): Promise<DOMRect[]> {
  // The views of a drawing in progress are there on the next frame.
  await new Promise(requestAnimationFrame)
  const found = document.querySelectorAll(`[id=${JSON.stringify(selector.slice(1))}]`)
  // The pages below the top one keep their views, which may have the same names.
  return [...found]
    .filter((element) => !element.closest('[inert]'))
    .map((element) => element.getBoundingClientRect())
}
