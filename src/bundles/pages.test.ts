import { readdirSync, readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import { pages as campaigns } from './QV_MUBE_MKT_COUPON_GROUP/pages'
import { pages as member } from './QV_Mube_1/pages'
import { pages as table } from './QV_Mube_Tableorder/pages'
import { pages as delivery } from './qv_mube_newinfra/pages'

const ofAnotherBrand = ['@/zdk/superFanChannel/home', '@/zdk/cardBag/home']
/** A text of its own that is no import. */
const pageName = /(?<=(?<!(from|module|import\(?)\s*)')@\/[^']*\w(?=')/g

test('every page that the code names is in the list of a bundle: any other name ends on the error page', () => {
  const pages = [...campaigns, ...member, ...table, ...delivery]
  const listed = new Set([
    ...ofAnotherBrand,
    ...pages.flatMap(({ name, oldNames = [] }) => [name, ...oldNames]),
  ])
  const sources = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter((file) =>
    /\w(?<!\.test)\.tsx?$/.test(file),
  )
  const named = sources.flatMap((file) => readFileSync(`src/${file}`, 'utf8').match(pageName) ?? [])
  expect(named).toContain('@/qv/mineVip/level')
  expect(named.filter((name) => !listed.has(name))).toEqual([])
})
