/**
 * Every change has a number, by which the service makes it once however often it comes. One that was never answered
 * keeps its number for the next tap with the same wish: it may have been made, or may still be on its way.
 */
const unanswered = new Map<string, string>()

/** For a tap. A second tap that does not wait for the first one's answer is a change of its own. */
export function numberFor(wish: string): string {
  const number = unanswered.get(wish) ?? crypto.randomUUID()
  unanswered.delete(wish)
  return number
}

export function keepNumber(wish: string, number: string) {
  if (!unanswered.has(wish)) unanswered.set(wish, number)
}

/** The customer sees what these have brought, so the same wish is a new one from now on. */
export function seeChanges(numbers: string[] = []) {
  for (const [wish, number] of unanswered) if (numbers.includes(number)) unanswered.delete(wish)
}
