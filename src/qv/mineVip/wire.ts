/** What the member service answers. The backend's routes are typed by the same records. */

/** One of the four levels and what it takes to reach it. */
export interface LevelStep {
  /** From 1 to 4. */
  level: number
  name: string
  /** The score from which a member has it. */
  score: number
}

/** Where a member stands. Times are milliseconds; a score is one point for each yuan spent on food. */
export interface LevelRecord {
  userLevel: number
  /** The level before the last change; the same when there was none. */
  lastLevel: number
  levelEffectTime: number
  levelExpireTime: number
  levelList: LevelStep[]
  /** The period in which the score is gathered. */
  score: { startTime: number; endTime: number }
  holdScore: number
  /** What it takes to keep the level beyond its time. */
  retentionScore: number
}

/** One entry of what the member has gathered; all of them add up to `holdScore`. */
export interface AccumulationRecord {
  id: string
  name: string
  /** As "2024-03-05 10:00:00". */
  time: string
  score: number
}

export interface AccumulationPage {
  list: AccumulationRecord[]
  total: number
}

export interface MemberProfile {
  nickName: string
  /** An address on the resource host or of a picture that the member chose. */
  headImg: string
  /** 0 not told, 1 male, 2 female. */
  gender: 0 | 1 | 2
  /** As "2001-02-28"; empty when not told. It cannot be changed once it is told. */
  birthday: string
}
