/*
 * Builds the tracking entries for the pages of the ten years report and sends them through the
 * shared tracker. The table of entries is made once, when the module loads, and two lookups lead
 * from an achievement type to its entry for page 7 or 8. The class turns an entry into prefixed
 * ids, merged parameters and brands inside a guard that logs what is thrown. Ad clicks and
 * exposures go out as one object, while events pass position, parameters and options separately.
 */
import { BSNAME_TO_CODE } from '@/common/auth/users'
import { env } from '@/common/base-core/env'
import { tracker } from '@/common/tracking/tracker'
import { type AchievementType, achievementTypes } from './pageData/achievementType'

interface TrackedEntry {
  id: string
  positionId?: string
  autoParams?: Record<string, unknown>[]
  ext?: Record<string, unknown>
  prefix?: string
  mainBrand?: string
  subBrand?: string
}

const entry = (id: string, positionId: string): TrackedEntry => ({ id, positionId, autoParams: [] })

/**
 * Numbers start at 1 and follow the order of achievementTypes, so the third type gives the key
 * PAGE7_3 with the id page7_3. Reordering that list changes which id a type reports.
 */
const numbered = (page: 7 | 8, positionId: string) =>
  Object.fromEntries(
    achievementTypes.map((_type, index) => [
      `PAGE${page}_${index + 1}`,
      entry(`page${page}_${index + 1}`, positionId),
    ]),
  )

type Key = `PAGE${1 | 2 | 3 | 4 | 5 | 6}` | `PAGE${7 | 8}_${number}` | 'USER_LEVEL'

export const EX_CONFIG = {
  ...Object.fromEntries(
    [1, 2, 3, 4, 5, 6].map((page) => [`PAGE${page}`, entry(`page${page}`, 'post_ai_page')]),
  ),
  ...numbered(7, 'post_ai_page'),
  ...numbered(8, 'post_ai_share'),
  USER_LEVEL: entry('userLevel', 'user_info'),
} as Record<Key, TrackedEntry>

const idsOf = (page: 7 | 8) =>
  Object.fromEntries(achievementTypes.map((type, index) => [type, `PAGE${page}_${index + 1}`])) as Record<
    AchievementType,
    `PAGE${7 | 8}_${number}`
  >

/**
 * Uses the same index + 1 as the entry table, so both must go on reading the same list.
 */
export const ACHIEVEMENT_TYPE_TO_PAGE7_ID = idsOf(7)
export const ACHIEVEMENT_TYPE_TO_PAGE8_ID = idsOf(8)

/**
 * A type that the lookup doesn't have falls back to the key PAGE7_16.
 */
export const getPage7TrackingConfig = (type: string): TrackedEntry =>
  EX_CONFIG[ACHIEVEMENT_TYPE_TO_PAGE7_ID[type as AchievementType] ?? 'PAGE7_16']
export const getPage8TrackingConfig = (type: string): TrackedEntry =>
  EX_CONFIG[ACHIEVEMENT_TYPE_TO_PAGE8_ID[type as AchievementType] ?? 'PAGE8_16']

/** Reports what a member sees of the report. A failure never reaches the page. */
export class TenYearsTracker {
  constructor(private readonly prefix: string) {}

  /**
   * Later autoParams override earlier ones, and ext overrides them all. Without a positionId the
   * id serves as both, and the prefix goes before each.
   */
  getInfo({ id, positionId = id, ext = {}, autoParams = [], prefix = this.prefix, ...brands }: TrackedEntry) {
    const mainBrand = brands.mainBrand || BSNAME_TO_CODE[env.configs.businessName]
    return {
      id: prefix + id,
      positionId: prefix + positionId,
      ext: Object.assign({}, ...autoParams, ext) as Record<string, unknown>,
      ...(mainBrand && { mainBrand }),
      ...(brands.subBrand && { subBrand: brands.subBrand }),
    }
  }

  getEventOptions({ id, mainBrand, subBrand }: ReturnType<TenYearsTracker['getInfo']>) {
    return { id, ...(mainBrand && { mainBrand }), ...(subBrand && { subBrand }) }
  }

  sendClick = (tracked: TrackedEntry) =>
    this.quietly(() => tracker.adClickedWithObject(this.getInfo(tracked)))
  sendExposure = (tracked: TrackedEntry) =>
    this.quietly(() => tracker.adShownWithObject(this.getInfo(tracked)))
  sendPageLoad = (tracked: TrackedEntry) => this.sendEvent('onPageEvent', tracked)
  /**
   * Field initialisers run from top to bottom, so this alias has to stay below sendPageLoad.
   */
  sendPageEvent = this.sendPageLoad
  sendClickEvent = (tracked: TrackedEntry) => this.sendEvent('onClickEvent', tracked)
  sendExposeEvent = (tracked: TrackedEntry) => this.sendEvent('onExposeEvent', tracked)

  private sendEvent(kind: 'onPageEvent' | 'onClickEvent' | 'onExposeEvent', tracked: TrackedEntry) {
    // getInfo runs inside the guard too, so an error while the entry is being prepared is logged
    // like one from the tracker.
    this.quietly(() => {
      const info = this.getInfo(tracked)
      tracker[kind](info.positionId, info.ext, this.getEventOptions(info))
    })
  }

  private quietly(send: () => void) {
    try {
      send()
    } catch (error) {
      console.error('The ten years could not be tracked.', error)
    }
  }
}

export const ex = new TenYearsTracker('')
