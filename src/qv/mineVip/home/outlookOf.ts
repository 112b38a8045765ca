import { trueTime } from '@/common/base-core/utilities/clock'
import { day } from '@/common/base-core/utilities/durations'
import type { LevelState } from '@/qv/mineVip/state'

/** From here on a level that is not yet safe matters more than the next one. */
const lastDays = 60 * day

/** What the member's score means, in one line. */
export function outlookOf(levelState: LevelState): string {
  const { level, holdScore = 0, retentionScore = 0, levelExpireTime, levelList } = levelState
  const next = levelList?.find((each) => each.level === level + 1)
  const isEnding = levelExpireTime !== undefined && levelExpireTime - trueTime() < lastDays
  if (retentionScore > holdScore && (isEnding || !next))
    return `再得${retentionScore - holdScore}V金累计值即可保级`
  if (next && next.score > holdScore) return `再得${next.score - holdScore}V金累计值，升级为${next.name}`
  return next ? '再点一单即可升级' : '你已是最高等级，且已满足保级条件'
}
