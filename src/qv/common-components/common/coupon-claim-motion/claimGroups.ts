/**
 * Checks what a caller says about a coupon claim and turns it into frozen groups with string ids
 * and whole-number counts. The groups of a request are normalized first, and that result is the
 * measure for what follows: a reconciled list is held against the earlier one, and the coupons
 * reported as won are matched to the groups by id. Malformed groups and counts throw, while an
 * answer that fails the checks on the claim as a whole comes back as a refusal reason.
 */
type Id = string | number

/** One claim button and the number of coupons it yields. */
interface ClaimGroupInput {
  id?: Id
  groupId?: Id
  sourceId?: Id
  expectedCount: number | string
}

export interface ClaimGroup {
  readonly id: string
  readonly sourceId: string
  readonly expectedCount: number
}

export interface ResolvedClaimGroup extends ClaimGroup {
  readonly targetIds: readonly string[]
}

export interface ClaimRequest {
  sourceId?: Id
  expectedCount?: number | string
  groups?: readonly ClaimGroupInput[]
}

export interface ClaimTargets {
  targetIds?: readonly Id[]
  groups?: readonly { id?: Id; groupId?: Id; targetIds: readonly Id[] }[]
  focusTargetId?: Id
  successCount?: number | string
}

export const isMissing = (id: unknown) => id === undefined || id === null || id === ''

/**
 * Requests and answers share this fallback, so groups without ids are matched by position: the
 * first one is "0" on both sides. An empty string is not replaced, because ?? skips only null and
 * undefined.
 */
const groupId = ({ id, groupId }: { id?: Id; groupId?: Id }, index: number) => String(id ?? groupId ?? index)

export function readExpectedCount(value: unknown, maxTargets: number): number {
  // Text such as "3" is accepted; an empty string or null converts to 0 and undefined to NaN, so
  // the range check refuses them.
  const count = Number(value)
  if (Number.isInteger(count) && count >= 1 && count <= maxTargets) return count
  throw new RangeError(`expectedCount must be an integer between 1 and ${maxTargets}`)
}

export const sumExpected = (groups: readonly ClaimGroup[]) =>
  groups.reduce((sum, { expectedCount }) => sum + expectedCount, 0)

/** The request's groups in their stored form; null for the claim of a single source. */
export function normalizeClaimGroups(
  groups: ClaimRequest['groups'],
  maxTargets: number,
): readonly ClaimGroup[] | null {
  if (!Array.isArray(groups) || groups.length === 0) return null
  const ids = new Set<string>()
  const sources = new Set<string>()
  const normalized = groups.map((group: ClaimGroupInput, index) => {
    const id = groupId(group, index)
    // A position used as an id can collide with a given one: id 1 on the first group and no id on
    // the second make both "1".
    if (id === '' || ids.has(id)) throw new TypeError('claim group ids must be unique')
    ids.add(id)
    if (isMissing(group.sourceId)) throw new TypeError(`sourceId is required for claim group ${id}`)
    const sourceId = String(group.sourceId)
    // Measured sources are later looked up by sourceId, so two groups must not share one.
    if (sources.has(sourceId)) throw new TypeError('claim group sourceIds must be unique')
    sources.add(sourceId)
    return Object.freeze({ id, sourceId, expectedCount: readExpectedCount(group.expectedCount, maxTargets) })
  })
  return Object.freeze(normalized)
}

/** Before the coupons are known a claim may lose groups or coupons, never gain any. */
export function checkReconciledGroups(groups: readonly ClaimGroup[], before: readonly ClaimGroup[] | null) {
  for (const { id, sourceId, expectedCount } of groups) {
    // With no earlier groups nothing is found, so each group in the list throws. Going from 3
    // coupons to 2 passes, from 3 to 4 does not.
    const known = before?.find((group) => group.id === id)
    if (known?.sourceId === sourceId && expectedCount <= known.expectedCount) continue
    throw new RangeError(`claim group ${id} cannot be added, moved or increased during reconciliation`)
  }
}

interface AcceptedTargets {
  targetIds: readonly string[]
  targetGroups: readonly ResolvedClaimGroup[] | null
  focusTargetId: string
  successCount: number
}

/** What the caller says was won, checked against the claim; or the reason to refuse it. */
export function readClaimTargets(
  claim: { groups: readonly ClaimGroup[] | null; expectedCount: number },
  targets: ClaimTargets,
): AcceptedTargets | { refusal: string } {
  let targetGroups: readonly ResolvedClaimGroup[] | null = null
  if (claim.groups) {
    targetGroups = resolveGroups(claim.groups, targets.groups ?? [])
    if (targetGroups.length !== claim.groups.length) return { refusal: 'invalid-target-groups' }
  }
  // For a claim with groups the flat targetIds of the answer are ignored; the ids are joined in
  // the order in which the answer lists its groups.
  const targetIds = targetGroups?.flatMap((group) => group.targetIds) ?? (targets.targetIds ?? []).map(String)
  // Uniqueness is tested on the joined list, so one coupon cannot belong to two groups either.
  if (targetIds.length !== claim.expectedCount || new Set(targetIds).size !== targetIds.length) {
    return { refusal: 'invalid-targets' }
  }
  const focusTargetId = String(targets.focusTargetId ?? targetIds[0])
  if (!targetIds.includes(focusTargetId)) return { refusal: 'invalid-focus-target' }
  const successCount = Number(targets.successCount ?? claim.expectedCount)
  if (!Number.isInteger(successCount) || successCount < 1) return { refusal: 'invalid-success-count' }
  return { targetIds: Object.freeze(targetIds), targetGroups, focusTargetId, successCount }
}

function resolveGroups(groups: readonly ClaimGroup[], entries: NonNullable<ClaimTargets['groups']>) {
  const resolved = entries.map((entry, index) => {
    const id = groupId(entry, index)
    const group = groups.find((each) => each.id === id)
    // An unknown id leaves group undefined, which equals no length, so this one test covers both a
    // foreign group and a wrong number of coupons.
    if (group?.expectedCount !== entry.targetIds.length) {
      throw new RangeError(`invalid targets for claim group ${id}`)
    }
    return Object.freeze({ ...group, targetIds: Object.freeze(entry.targetIds.map(String)) })
  })
  return Object.freeze(resolved)
}
