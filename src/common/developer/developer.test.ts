/*
 * Checks the path from commit dates to the rows of the commit list. The cases cover reading git's
 * dates, wording the age of a day, folding neighbouring commits and labelling the main project.
 * The current time is passed in wherever it matters, so the results do not change with the day of
 * the run.
 */
import { expect, test } from 'vitest'
import { type CommitRecord, groupByDay, listCommits } from './commits'
import { parseCommitDate, relativeAge, weekday } from './dates'

/**
 * Commits differ only in module and date; the long hash and the dash in the message are there for
 * the check on shortening and replacing.
 */
const commit = (moduleName: string, date: string) => ({
  moduleName,
  date,
  author: 'Lin',
  commit: '0123456789',
  message: 'cart - totals',
})

// A day of one digit is padded, and 10:57 at +0800 becomes 02:57 UTC. The second row fixes that a
// negative offset counts as unreadable.
test.each([
  ['Tue Aug 5 10:57:42 2026 +0800', '2026-08-05T02:57:42.000Z'],
  ['Tue Aug 25 10:57:42 2026 -0800', undefined],
  ['Tue Aug 41 10:57:42 2026 +0800', undefined],
  ['yesterday', undefined],
])('a commit date is read as git writes it: %s', (text, iso) => {
  expect(parseCommitDate(text)?.toISOString()).toBe(iso)
})

// The rows hit different steps of the wording: 2026-05-20 is 97 days back, and 97 / 30 rounds down
// to 3 months; 2024-01-01 is 967 days back, which gives 2 years.
test.each([
  ['2026-08-25', '0小时前', '今天'],
  ['2026-08-24', '昨天', '周一'],
  ['2026-08-15', '1周前', '周六'],
  ['2026-05-20', '3月前', '周三'],
  ['2024-01-01', '2年前', '周一'],
  ['no day', '', ''],
])('the age of a day is worded for people: %s', (day, age, name) => {
  const now = new Date('2026-08-25T00:30:00Z')
  expect([relativeAge(day, now.getTime()), weekday(day, now)]).toEqual([age, name])
})

test('neighbouring commits of one module share a row, and unreadable dates have none', () => {
  // The first three commits share a row, and the one without a sub-path adds nothing to it. The
  // cart commit breaks the run, so the later client commit opens a third row.
  const days = groupByDay([
    commit('common/network/client', 'Tue Aug 25 10:00:00 2026 +0000'),
    commit('common/network/cipher', 'Tue Aug 25 09:00:00 2026 +0000'),
    commit('common/network', 'Tue Aug 25 08:30:00 2026 +0000'),
    commit('qv/cart', 'Tue Aug 25 08:00:00 2026 +0000'),
    commit('common/network/client', 'Tue Aug 25 07:00:00 2026 +0000'),
    commit('common/auth', 'sometime'),
  ])
  expect(days).toHaveLength(1)
  expect(days[0].rows.map(({ name, subPaths }) => [name, subPaths])).toEqual([
    ['common/network', ['client', 'cipher']],
    ['qv/cart', []],
    ['common/network', ['client']],
  ])
  // Only the dash is replaced and the blanks around it stay, hence three spaces.
  expect(days[0].rows[0]).toMatchObject({ commit: '0123456', message: 'cart   totals' })
})

test('the main project is named after its tag and branch, newest commits come first', () => {
  const record: CommitRecord = {
    version: '5.0',
    kxDependencies: {},
    moduleGitInfo: [
      commit('common/auth', 'Mon Aug 24 10:00:00 2026 +0000'),
      commit('systemModule/customApp', 'Tue Aug 25 10:00:00 2026 +0000'),
    ],
  }
  // Returns just the module names, in listed order, so one comparison covers both the labels and
  // the sorting.
  const names = (gitInfo: Record<string, string>, search = '') =>
    listCommits(record, gitInfo, search).map(({ moduleName }) => moduleName)
  expect(names({ tag: '1.2', branch: 'main' })).toEqual(['主项目 - tag: 1.2分支: main', 'common/auth'])
  // Empty git information still gives a label, with a hint in place of tag and branch.
  expect(names({})[0]).toBe('主项目 - 没有获取到分支或tag，请仔细检查')
  expect(names({}, 'common/auth')).toEqual(['common/auth'])
})
