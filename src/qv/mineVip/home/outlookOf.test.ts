import { expect, test } from 'vitest'
import { day } from '@/common/base-core/utilities/durations'
import { outlookOf } from './outlookOf'

const levelList = [0, 160, 300, 500].map((score, index) => ({
  level: index + 1,
  name: `${index + 1}级`,
  score,
}))

test.each([
  ['whose level has just begun', 3, 120, 300, '再得380V金累计值，升级为4级'],
  ['who is about to lose it', 3, 120, 20, '再得180V金累计值即可保级'],
  ['who will keep it', 3, 320, 20, '再得180V金累计值，升级为4级'],
  ['at the highest level', 4, 120, 300, '再得380V金累计值即可保级'],
])('a member %s reads what to do next', (_case, level, holdScore, daysLeft, text) => {
  const retentionScore = levelList[level - 1].score
  const levelExpireTime = Date.now() + daysLeft * day
  expect(outlookOf({ level, holdScore, retentionScore, levelExpireTime, levelList, score: {} })).toBe(text)
})
