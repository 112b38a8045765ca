/**
 * The coupons a member may claim while ordering: for V-gold or for free. The coupon service sends them as
 * groups of displays; the screens want activities with what is still to claim and what is claimed.
 */
export const CLAIM_GROUP_TYPE = { GOLD: 'CLAIM_GOLD', COUPON: 'CLAIM_COUPON' } as const
export const CLAIM_ACTIVITY_KIND = { SINGLE: 'SINGLE', BUNDLE: 'BUNDLE', UNKNOWN: 'UNKNOWN' } as const
export const CLAIM_CARD_KIND = { NONE: 'none', SINGLE: 'single', BUNDLE: 'bundle' } as const
/** Shown with the name of the member's tier. */
export const CLAIM_VIP_DISPLAY_TYPES = ['CLAIM_VIP_COUPON', 'CLAIM_VIP_GOLD']

/** What is said at the end of a claim. */
export const claimTextsOf = (displayGroupType?: string) =>
  displayGroupType === CLAIM_GROUP_TYPE.GOLD
    ? { success: '兑换成功', failure: '兑换失败,请稍后再试' }
    : { success: '领券成功', failure: '领取失败,请稍后再试' }

type ValueOf<Table> = Table[keyof Table]
type DisplayNumber = number | string

/** What both ways of ordering read of a coupon. */
export interface ClaimCoupon {
  useProductName?: string
  activityName?: string
  icon?: string
  pictureUrl?: string
  disable?: boolean
}

/** An offer, or what claiming it gave. */
interface ClaimData<Coupon> {
  couponInfo?: Coupon
  level?: string
  gold?: number
  couponActivityId?: string
  claimStatus?: number
  couponCode?: string
  issueTime?: number
}

export interface RawClaimSubItem<Coupon> {
  displayCode?: string
  displayNumber?: DisplayNumber
  display?: { displayType?: string; displayContent?: ClaimData<Coupon>; award?: ClaimData<Coupon> }
}

interface RawClaimBundle<Coupon> {
  bundleCode?: string
  bundleName?: string
  bundleIcon?: string
  bundleTag?: string
  status?: number
  itemType?: string
  subItems?: RawClaimSubItem<Coupon>[]
}

interface RawClaimDisplay<Coupon> {
  campaignCode?: string
  displayNumber?: DisplayNumber
  display?: { displayType?: string }
  bundle?: RawClaimBundle<Coupon>
}

export interface RawClaimGroup<Coupon> {
  displayGroupCode?: string
  displayGroupType?: string
  displayGroupName?: string
  displayNumber?: DisplayNumber
  goldBalance?: number
  title?: string
  displays?: RawClaimDisplay<Coupon>[]
}

/**
 * Just one of displayContent and award is filled: claimItem writes the data under the name of the
 * source it chose, and claimActivity tells pending items from claimed ones by which of the two is
 * there.
 */
interface ClaimSource<Coupon> {
  couponInfo: Partial<Coupon>
  displayContent?: ClaimData<Coupon>
  award?: ClaimData<Coupon>
}

interface ClaimItem<Coupon, Model> extends RawClaimSubItem<Coupon>, ClaimSource<Coupon> {
  displayType: string
  couponViewModel: Model
  available: boolean
  raw: RawClaimSubItem<Coupon>
}

export interface ClaimActivity<Coupon = ClaimCoupon, Model = ClaimCoupon> {
  activityKey: string
  activityIndex: number
  displayNumber?: DisplayNumber
  campaignCode?: string
  displayType: string
  activityKind: ValueOf<typeof CLAIM_ACTIVITY_KIND>
  /**
   * Follows the number of pending items and not the service's itemType: a bundle with one coupon
   * left has the card kind 'single' while activityKind stays 'BUNDLE'.
   */
  pendingCardKind: ValueOf<typeof CLAIM_CARD_KIND>
  pendingCount: number
  level?: string
  bundleCode?: string
  status?: number
  bundleName: string
  bundleIcon: string
  bundleTag: string
  pendingItems: ClaimItem<Coupon, Model>[]
  claimedAvailableItems: ClaimItem<Coupon, Model>[]
  claimedUnavailableItems: ClaimItem<Coupon, Model>[]
  claimedItems: ClaimItem<Coupon, Model>[]
  raw: RawClaimDisplay<Coupon>
}

export interface ClaimGroup<Coupon = ClaimCoupon, Model = ClaimCoupon>
  extends Omit<RawClaimGroup<Coupon>, 'displays' | 'title'> {
  activities: ClaimActivity<Coupon, Model>[]
  pendingCount: number
  raw: RawClaimGroup<Coupon>
}

interface ClaimContext<Coupon> {
  group: RawClaimGroup<Coupon>
  display: RawClaimDisplay<Coupon>
  bundle: RawClaimBundle<Coupon>
  subItem: RawClaimSubItem<Coupon>
  source: 'displayContent' | 'award'
  sourceData: ClaimData<Coupon>
  displayType: string
}

interface ClaimOptions<Coupon, Model> {
  /** Without it the coupon is its own model. */
  buildCouponViewModel?: (source: ClaimSource<Coupon>, context: ClaimContext<Coupon>) => Model
  /**
   * Asked about awards alone, since offers count as available. Without it an award is available
   * unless its model is disabled.
   */
  isCouponAvailable?: (model: Model, context: ClaimContext<Coupon>) => boolean
}

/**
 * Anything but an array becomes null, so a caller can tell missing data from an empty list.
 */
export const resolveClaimActivityQueryData = <Coupon>(data: RawClaimGroup<Coupon>[] | null | undefined) =>
  Array.isArray(data) ? data : null

/**
 * An empty object counts as no data, which lets claimItem pass over an offer sent as {} and read
 * the award.
 */
export const hasMeaningfulClaimData = (value: unknown): value is object =>
  typeof value === 'object' && value !== null && !Array.isArray(value) && Object.keys(value).length > 0

/** Whatever has no number stands last. */
export function displayRank({ displayNumber }: { displayNumber?: DisplayNumber }): number {
  // Number(null) would be 0 and stand first, so a missing number is swapped for NaN, which ends as
  // the largest rank. '2' and 2 rank alike.
  const rank = Number(displayNumber ?? Number.NaN)
  return Number.isFinite(rank) ? rank : Number.MAX_SAFE_INTEGER
}

/**
 * Sorts a copy, because the service's own list is kept as raw. The sort is stable: entries of
 * equal rank, such as two without a number, stay in the order they were sent.
 */
const inDisplayOrder = <Entry extends { displayNumber?: DisplayNumber }>(list?: Entry[]) =>
  [...(list ?? [])].sort((a, b) => displayRank(a) - displayRank(b))

/**
 * Gives a list of one item or of none, so that flatMap in claimActivity drops the sub-items that
 * hold neither an offer nor an award.
 */
function claimItem<Coupon, Model extends ClaimCoupon>(
  place: Pick<ClaimContext<Coupon>, 'group' | 'display' | 'bundle' | 'subItem'>,
  { buildCouponViewModel, isCouponAvailable }: ClaimOptions<Coupon, Model>,
): ClaimItem<Coupon, Model>[] {
  const { displayCode, displayNumber, display } = place.subItem
  // The offer goes before the award: a sub-item with both becomes a pending item and is not
  // counted as claimed.
  const source = hasMeaningfulClaimData(display?.displayContent) ? 'displayContent' : 'award'
  const sourceData = display?.[source]
  if (!hasMeaningfulClaimData(sourceData)) return []

  // The type of the whole display outranks that of the sub-item.
  const displayType = place.display.display?.displayType || display?.displayType || ''
  const context = { ...place, source, sourceData, displayType } as const
  const couponInfo = hasMeaningfulClaimData(sourceData.couponInfo) ? sourceData.couponInfo : {}
  const claim: ClaimSource<Coupon> = { couponInfo, [source]: sourceData }
  const couponViewModel = buildCouponViewModel ? buildCouponViewModel(claim, context) : (couponInfo as Model)
  // An offer is available without asking. For an award the answer of isCouponAvailable stands even
  // when it is false, as ?? moves on only from null or undefined.
  const available =
    source === 'displayContent' || (isCouponAvailable?.(couponViewModel, context) ?? !couponViewModel.disable)
  return [
    {
      ...claim,
      displayCode,
      displayNumber,
      display,
      displayType,
      couponViewModel,
      available,
      raw: place.subItem,
    },
  ]
}

function pendingCardKindOf(pendingCount: number) {
  if (pendingCount < 1) return CLAIM_CARD_KIND.NONE
  return pendingCount === 1 ? CLAIM_CARD_KIND.SINGLE : CLAIM_CARD_KIND.BUNDLE
}

function claimActivity<Coupon, Model extends ClaimCoupon>(
  {
    group,
    display,
    index,
  }: { group: RawClaimGroup<Coupon>; display: RawClaimDisplay<Coupon>; index: number },
  options: ClaimOptions<Coupon, Model>,
): ClaimActivity<Coupon, Model> {
  const bundle = display.bundle ?? {}
  // Sorted before anything is read from it, so the first pending item and the first code are first
  // in display order, not in the order sent.
  const subItems = inDisplayOrder(bundle.subItems)
  const items = subItems.flatMap((subItem) => claimItem({ group, display, bundle, subItem }, options))
  // These filters read the top-level fields set by claimItem, of which an item has just one, so no
  // item is both pending and claimed.
  const pendingItems = items.filter((item) => item.displayContent)
  const claimedAvailableItems = items.filter((item) => item.award && item.available)
  const claimedUnavailableItems = items.filter((item) => item.award && !item.available)
  const claimedItems = [...claimedAvailableItems, ...claimedUnavailableItems]

  // Looked up among all sub-items, also those that gave no item.
  const firstCode = subItems.find((subItem) => subItem.displayCode)?.displayCode
  const number = display.displayNumber ?? index
  const kind = bundle.itemType?.toUpperCase()
  // The key joins five parts, with fallbacks for codes that the service left out. Group code 'G1',
  // no campaign code, first code 'D7', no bundle code, index 0 and display number 3 give
  // 'G1:D7:0:3:D7'. The index is the place after sorting, so a key that falls back on it changes
  // when the order does.
  return {
    activityKey: [
      group.displayGroupCode || group.displayGroupType || 'claim',
      display.campaignCode || firstCode || number,
      bundle.bundleCode || index,
      number,
      firstCode || index,
    ].join(':'),
    activityIndex: index,
    displayNumber: display.displayNumber,
    campaignCode: display.campaignCode,
    displayType: display.display?.displayType || (pendingItems[0] ?? subItems[0])?.display?.displayType || '',
    activityKind: kind === 'SINGLE' || kind === 'BUNDLE' ? kind : CLAIM_ACTIVITY_KIND.UNKNOWN,
    pendingCardKind: pendingCardKindOf(pendingItems.length),
    pendingCount: pendingItems.length,
    level: [...pendingItems, ...claimedItems]
      .map((item) => item.displayContent?.level ?? item.award?.level)
      .find((level) => level != null),
    bundleCode: bundle.bundleCode,
    status: bundle.status,
    bundleName: bundle.bundleName ?? '',
    bundleIcon: bundle.bundleIcon ?? '',
    bundleTag: bundle.bundleTag ?? '',
    pendingItems,
    claimedAvailableItems,
    claimedUnavailableItems,
    claimedItems,
    raw: display,
  }
}

export function normalizeClaimActivityGroup<Coupon, Model extends ClaimCoupon = ClaimCoupon>(
  group: RawClaimGroup<Coupon>,
  options: ClaimOptions<Coupon, Model> = {},
): ClaimGroup<Coupon, Model> {
  // The title is taken out of the fields and stays readable in raw alone.
  const { displays, title: _title, ...fields } = group
  const activities = inDisplayOrder(displays).map((display, index) =>
    claimActivity({ group, display, index }, options),
  )
  // Counts coupons, not activities: two activities with 2 and 1 pending items give 3.
  const pendingCount = activities.reduce((sum, activity) => sum + activity.pendingCount, 0)
  return { ...fields, activities, pendingCount, raw: group }
}

export function normalizeClaimActivityGroups<Coupon, Model extends ClaimCoupon = ClaimCoupon>(
  groups: RawClaimGroup<Coupon>[] | null | undefined,
  options?: ClaimOptions<Coupon, Model>,
) {
  return (resolveClaimActivityQueryData(groups) ?? []).map((group) =>
    normalizeClaimActivityGroup(group, options),
  )
}

export function getClaimActivityGroup<Group extends { displayGroupType?: string }>(
  groups: Group[] | undefined,
  type: string,
): Group | null {
  return groups?.find((group) => group.displayGroupType === type) ?? null
}

/**
 * Activities already stand in display order, so this is the first one shown that still has
 * something to claim.
 */
export function getFirstClaimActivity<Coupon, Model>(group?: ClaimGroup<Coupon, Model> | null) {
  return group?.activities.find((activity) => activity.pendingCount > 0) ?? null
}

/**
 * What is still to claim comes first, then the claimed coupons that are available, then the
 * unavailable ones.
 */
export const itemsOfClaimActivity = <Coupon, Model>(activity: ClaimActivity<Coupon, Model>) => [
  ...activity.pendingItems,
  ...activity.claimedItems,
]

export function flattenClaimActivityCoupons<Coupon, Model>(
  group?: ClaimGroup<Coupon, Model> | null,
): Model[] {
  return (group?.activities ?? []).flatMap(itemsOfClaimActivity).map((item) => item.couponViewModel)
}

/** The card by which an activity is offered; null when nothing is left to claim. */
export function getClaimEntryViewModel<Coupon extends ClaimCoupon, Model extends ClaimCoupon>(
  activity?: ClaimActivity<Coupon, Model> | null,
) {
  if (!activity || activity.pendingCount < 1) return null
  const { pendingCount, bundleCode, bundleName, bundleIcon, displayType } = activity
  // The check above makes this index valid, because pendingCount is the length of pendingItems.
  const { couponInfo, couponViewModel } = activity.pendingItems[0]
  // The card speaks for what is left: with two or more pending coupons it takes the name and icon
  // of the bundle, with one it takes those of that coupon, even if the bundle once held more.
  const isBundle = activity.pendingCardKind === CLAIM_CARD_KIND.BUNDLE
  return {
    activity,
    isBundle,
    pendingCount,
    title: isBundle ? bundleName : couponInfo.useProductName || couponInfo.activityName || bundleName,
    icon: isBundle ? bundleIcon : couponViewModel.icon || couponInfo.icon || couponInfo.pictureUrl || '',
    couponInfo,
    couponViewModel,
    bundleCode,
    displayType,
  }
}
