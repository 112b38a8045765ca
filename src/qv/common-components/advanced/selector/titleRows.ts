const ROW = 6

/** A title on two rows of six characters; the heat icon takes the room of one, after the last. */
export function titleRows(title: string, hasIcon: boolean): string[] {
  const [word, next = '', ...further] = title.split(' ')
  const first = word.slice(0, ROW)
  const overflows = word.length > ROW
  const second = overflows ? word.slice(ROW) : next
  const room = ROW - Number(hasIcon)
  const isCut = further.length > 0 || (overflows && next !== '') || second.length > room
  if (isCut) return [first, `${second.slice(0, room - 1)}...`]
  return second || (hasIcon && first.length === ROW) ? [first, second] : [first]
}
