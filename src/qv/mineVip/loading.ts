import { baseAuth } from '@/common/auth/baseAuth'
import { env } from '@/common/base-core/env'
import { storage } from '@/common/base-core/storage'
import { formatTime } from '@/common/base-core/utilities/formatTime'
import { ofCustomer } from '@/platform/customerStorage'
import { useEvent } from '@/platform/events'
import type { HostUser } from '@/platform/host/contract'
import { loadVipCommonConfig } from './loadVipCommonConfig'
import { type GridEntry, type LevelState, mineHome, nobody, setMineHome, withoutDot } from './state'
import { vipDataService } from './vipDataService'
import type { LevelContent, LevelRecord, Link, VipConfig } from './wire'

const QV_MEMBER_LEVEL = 'QV_MEMBER_LEVEL'
const QVMINEVIPHOMECARDNUMBER = 'QVMINEVIPHOMECARDNUMBER'
/** Whose coupons that number counts. */
const CARD_NUMBER_OWNER = 'QVMINEVIPHOMECARDOWNER'

interface StoredLevel {
  level?: number
  score?: LevelRecord['score']
  userCode?: string
}

const codeOf = (user: HostUser | null) => user?.su?.userCode
const isShown = (user: HostUser) => codeOf(mineHome().user) === codeOf(user)

const dateText = (time?: number) => (time ? formatTime(time, 'yyyy.MM.dd') : '')

function platformLink({ customerService }: LevelContent): Link | null {
  const { appLink, wxLink, zfbLink } = customerService ?? {}
  const links: Record<string, Link | undefined> = { WEAPP: wxLink, ALIPAY: zfbLink }
  return (env.envType in links ? links[env.envType] : appLink) ?? null
}

export function toLevelState(record: Partial<LevelRecord>, config: VipConfig): LevelState {
  const { userLevel, lastLevel, holdScore, retentionScore, levelExpireTime, levelList, score } = record
  const content = (userLevel && config[userLevel]) || {}
  return {
    level: Number(userLevel) || 1,
    lastLevel,
    holdScore,
    retentionScore,
    levelExpireTime,
    levelList,
    score: { ...score, homeStartTime: dateText(score?.startTime), homeEndTime: dateText(score?.endTime) },
    homeLevelExpireTime: dateText(levelExpireTime),
    levelEffectTime: dateText(record.levelEffectTime),
    labelPic: content.labelPic,
    headerPic: content.headerPic,
    mineHeaderPic: content.mineHeaderPic,
    description: content.description,
    upgrade: content.upgrade ?? {},
    demoteContent: content.demoteContent,
    customerServiceIcon: content.customerService?.icon,
    customerServiceLink: platformLink(content),
  }
}

/** The last level that the app has seen of this member. */
export async function storedLevelOf(user: HostUser): Promise<StoredLevel | undefined> {
  const stored = await storage.getStorage<StoredLevel>(QV_MEMBER_LEVEL)
  return stored?.userCode && stored.userCode === codeOf(user) ? stored : undefined
}

/**
 * Loads the member's level and remembers it, so that a change can be told once. After a failure the last
 * level that is known of this member stays. Answers with what the service said.
 */
export async function loadLevelState(
  user: HostUser | null,
  config: VipConfig | Promise<VipConfig>,
  key: 'getLevel' | 'getVipInfo' | 'queryUserLevelForApp' = 'getLevel',
): Promise<LevelRecord | undefined> {
  if (!user?.token) return
  const [record, known, content] = await Promise.all([
    vipDataService.find({ key, params: { token: user.token } }),
    storedLevelOf(user),
    config,
  ])
  if (!isShown(user)) return
  if (!record) {
    // A login that was over has been renewed meanwhile, or given up.
    if ((await baseAuth.getUser())?.token !== user.token) return void loadMineHome()
    if (mineHome().levelState.level > 0) return
    const levelState = known?.level
      ? toLevelState({ userLevel: known.level, score: known.score }, content)
      : undefined
    setMineHome(levelState ? { levelState, isLevelFailed: true } : { isLevelFailed: true })
    return
  }
  const levelState = toLevelState(record, content)
  const { level } = levelState
  // The store tells of a failure itself.
  storage
    .setStorage(ofCustomer(QV_MEMBER_LEVEL), { level, score: record.score ?? {}, userCode: codeOf(user) })
    .catch(() => undefined)
  setMineHome({
    levelState,
    isLevelFailed: false,
    ...(key === 'queryUserLevelForApp' && { pageLevelSelect: level }),
    ...(known?.level && known.level !== level && { showUpgrade: true }),
  })
  return record
}

/** Refreshes nothing but what the levels take, unless the member's own is another one by now. */
export async function levelUpdate(user: HostUser | null): Promise<void> {
  if (!user?.token) return
  const record = await vipDataService.find({ key: 'queryUserLevelForApp', params: { token: user.token } })
  if (record && record.userLevel !== mineHome().levelState.level) return loadMineHome()
  if (record?.levelList && isShown(user))
    setMineHome({ levelState: { ...mineHome().levelState, levelList: record.levelList } })
}

function kindOf({ extraValue, title }: GridEntry): unknown {
  try {
    return extraValue ? JSON.parse(extraValue)?.type : undefined
  } catch {
    console.warn('An entry of the member home has extras that are no JSON.', title)
  }
}

/** Whether the member has got coupons since the number was last looked at. */
async function hasNewCoupons(user: HostUser): Promise<boolean> {
  const params = { token: user.token ?? '', type: '0' }
  const found = await vipDataService.find({ key: 'getCardNum', params, isLoading: false })
  if (!found?.totalCount) return false
  const [seen, owner] = await Promise.all([
    storage.getStorage(QVMINEVIPHOMECARDNUMBER),
    storage.getStorage(CARD_NUMBER_OWNER),
  ])
  const isSame = owner === codeOf(user)
  if (isSame && found.totalCount <= (Number(seen) || 0)) return false
  await Promise.all([
    storage.setStorage(ofCustomer(QVMINEVIPHOMECARDNUMBER), found.totalCount),
    storage.setStorage(ofCustomer(CARD_NUMBER_OWNER), JSON.stringify(codeOf(user))),
  ]).catch(() => undefined)
  return true
}

/** The functions of the home, shown at once; the dot on the wallet follows, and stays until that is opened. */
export async function loadHomeGrid({ gridVip }: VipConfig, user: HostUser | null): Promise<void> {
  const kinds = (gridVip ?? []).map(kindOf)
  const [coupon, prime] = [kinds.lastIndexOf('coupon'), kinds.lastIndexOf('prime')]
  const gridWith = (showsDot: boolean) =>
    (gridVip ?? []).map((entry, index) => ({
      ...entry,
      ...(index === coupon && showsDot && { qvMineVipGridShowDot: true }),
      ...(index === prime && { qvMineVipGridShowPrime: true }),
    }))
  const { grid, walletSeenBy } = mineHome()
  setMineHome({ grid: gridWith(grid.some((entry) => entry.qvMineVipGridShowDot)), walletSeenBy: undefined })
  if (!user?.token || coupon < 0 || !(await hasNewCoupons(user))) return
  // What was claimed in the wallet is not news.
  if (isShown(user) && walletSeenBy !== codeOf(user)) setMineHome({ grid: gridWith(true) })
}

/** What is there already stays when the content cannot be read. */
export async function loadContent(reading = loadVipCommonConfig()): Promise<VipConfig> {
  const loaded = await reading
  const vipConfig = Object.keys(loaded).length > 0 ? loaded : mineHome().vipConfig
  const { feeds = [], levelFeeds = [] } = vipConfig
  setMineHome({ vipConfig, feeds, levelFeeds, isConfigured: true })
  return vipConfig
}

async function loadPrime(user: HostUser) {
  const params = { token: user.token ?? '', userTags: '', channelId: '' }
  const primeInfo = await vipDataService.find({ key: 'getMyPrimeTree', params, isLoading: false })
  if (primeInfo && isShown(user)) setMineHome({ primeInfo })
}

async function loadBenefits(user: HostUser) {
  const benefitForHome = await vipDataService.find({
    key: 'queryBenefitForHomePage',
    params: { token: user.token ?? '' },
    isLoading: false,
  })
  if (!benefitForHome || !isShown(user)) return
  setMineHome({ benefitForHome })
  return benefitForHome
}

/** The member's bundles as they are now; nothing when they could not be read. */
export async function refreshBenefits() {
  const { user } = mineHome()
  return user ? (await loadBenefits(user))?.exposedBenefits : undefined
}

/** The dot on the wallet is the former customer's too. */
const strangers = () => ({ ...nobody, grid: withoutDot() })

const receive = (user: HostUser) => setMineHome(isShown(user) ? { user } : { ...strangers(), user })

/** What 我的 shows: the level, what it has to claim, and the paid card. Answers with the level's record. */
export async function loadMyLevel(user: HostUser): Promise<LevelRecord | undefined> {
  receive(user)
  void loadPrime(user)
  void loadBenefits(user)
  return loadLevelState(user, loadContent(), 'getVipInfo')
}

/** Everything that the home shows to a member. */
export async function levelLoginStateAction(user: HostUser, reading?: Promise<VipConfig>): Promise<void> {
  receive(user)
  const content = loadContent(reading)
  // The level comes by itself, so that benefits that fail do not cost it.
  const level = loadLevelState(user, content)
  const config = await content
  void loadHomeGrid(config, user)
  void loadPrime(user)
  const hasBenefits = await loadBenefits(user)
  await level
  if (hasBenefits) await loadLevelState(user, config, 'queryUserLevelForApp')
}

/** For whoever has the phone in hand now. */
export async function loadMineHome(): Promise<void> {
  // It is the same for everybody, so it is read while the login is looked up.
  const reading = loadVipCommonConfig()
  const user = await baseAuth.getUser()
  if (user?.token) return levelLoginStateAction(user, reading)
  setMineHome(strangers())
  await loadHomeGrid(await loadContent(reading), null)
}

/** For a page that stays open while its customer signs in, or gives up a login that is over. */
export function useCustomerNow() {
  useEvent('_onLoginSuccess', loadMineHome)
  useEvent('_onLoginout', loadMineHome)
}

/** For a page that is opened from the home: what the home shows is still fresh, if it is this customer's. */
export async function loadLevels(): Promise<void> {
  const user = await baseAuth.getUser()
  const { levelState, isLevelFailed } = mineHome()
  const isKnown = user?.token && isShown(user) && levelState.level > 0 && !isLevelFailed
  return isKnown ? levelUpdate(user) : loadMineHome()
}

/** The home of whoever signs in now. */
export async function signIn(): Promise<void> {
  if (await baseAuth.login()) await loadMineHome()
}
