/** The characters on the first line of a wide card. */
const ROW_MAX = 19

/** A wide card's name on one or two lines, and the line that the chillies follow, if one has room. */
export function nameLines(name: string): { lines: string[]; iconLine?: number } {
  const [first, second] = name.includes(' ') ? name.split(' ') : [name.slice(0, ROW_MAX), name.slice(ROW_MAX)]
  if (second) return { lines: [first, second], iconLine: 1 }
  return { lines: [first], iconLine: first.length < ROW_MAX ? 0 : undefined }
}
