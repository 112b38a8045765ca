const textOf = (version: unknown) => String(version ?? '').toLowerCase()
const isNumber = (token: string) => /^\d+$/.test(token)

/** 1 when the first version is the newer one, -1 when it is the older one, else 0. */
export function compareVersion(one: unknown, other: unknown): 1 | 0 | -1 {
  const [ours, theirs] = [one, other].map((version) => textOf(version).match(/\d+|[a-z]+/g) ?? [])
  for (let index = 0; index < Math.max(ours.length, theirs.length); index++) {
    const [a, b] = [ours[index] ?? '0', theirs[index] ?? '0']
    if (a === b) continue
    const [left, right] = isNumber(a) && isNumber(b) ? [Number(a), Number(b)] : [a, b]
    if (left !== right) return left > right ? 1 : -1
  }
  return 0
}
