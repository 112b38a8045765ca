/** The longest beginning of a text that is no wider than `width`, where a Chinese character is 2 wide and a Latin letter 1. */
export function subString(text: string, width: number): string {
  let [used, shown] = [0, '']
  for (const character of text) {
    // A sign outside the basic plane is drawn as wide as its two halves.
    for (let half = 0; half < character.length; half++) used += character.charCodeAt(half) > 255 ? 2 : 1
    if (used > width) break
    shown += character
  }
  return shown
}
