interface Change {
  /** The function that sends it. */
  call: unknown
  wish: string
  requestId: string
}

let unanswered: Change[] = []

/**
 * For a tap that changes something. The service makes a change once, by its number, however often it comes. One that
 * was never answered may have been made, or may still be on its way: with `keep` its number stays for the next tap that
 * wants the same. A second tap that does not wait for the first one's answer is a change of its own.
 */
export function numbered(call: unknown, params: object) {
  const wish = JSON.stringify(params)
  const isSame = (change: Change) => change.call === call && change.wish === wish
  const known = unanswered.find(isSame)
  unanswered = unanswered.filter((change) => change !== known)
  const requestId = known?.requestId ?? crypto.randomUUID()
  function keep() {
    if (!unanswered.some(isSame)) unanswered.push({ call, wish, requestId })
  }
  return { requestId, keep }
}

/** The customer sees what these have brought, so the same wish is a new one from now on. */
export function seeChanges(numbers: string[] = []) {
  unanswered = unanswered.filter(({ requestId }) => !numbers.includes(requestId))
}
