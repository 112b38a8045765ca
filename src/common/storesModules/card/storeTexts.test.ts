import { expect, test } from 'vitest'
import type { StoreRecord } from '@/qv/stores/core/wire'
import { promptsOf, tagsOf } from './storeTexts'

test.each([
  ['open', true, [], []],
  ['closed until tomorrow', false, ['休息中'], ['休息中，10:00开始营业']],
])('a store that is %s says so in the list', (_case, boolImmediate, tags, prompts) => {
  const store = {
    storecode: 'A',
    status: 1,
    bookingExt: { boolImmediate },
    reminders: boolImmediate ? {} : { storeStatus: '休息中，10:00开始营业' },
  } as StoreRecord
  expect(tagsOf(store).map(({ title }) => title)).toEqual(tags)
  expect(promptsOf(store)).toEqual(prompts)
})
