/*
 * Runs the page processors, the achievement choice and the poster items with small hand-made
 * figures, and checks what a member would read. The first tests call the functions directly. The
 * two assembly tests go through the store instead: they dispatch user, figures and artwork, call
 * assemblePages, and then read the module state, so the dispatches must come first. Clock and
 * store are set anew before each test, because the day counts depend on the time and the store is
 * shared.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { store } from '@/common/base-core/store/store'
import { applyP7Preset, getOriginalMockData, presets, updateField } from '@/qv/tenYears/editor/mockData'
import { achievementLines, linesOfStoreName } from '@/qv/tenYears/parts/achievementLines'
import { generateCanvasItems } from '@/qv/tenYears/poster'
import { actions, getModuleState } from '@/qv/tenYears/state'
import type { MpsData } from '@/qv/tenYears/wire'
import { getTitleHighlightColor } from './achievementContent'
import { determineAchievementType } from './achievementType'
import { assemblePages } from './assemble'
import { processCityData, processFestivalData, processSeventhPageData } from './seventhPage'

/**
 * Each picture is named after its own key, so an expected background such as 'bg3_1' shows
 * directly which key was looked up. A key absent from this list yields an empty text.
 */
const art = Object.fromEntries(
  ['bg2', 'btn2', 'bg3_1', 'bg3_2', 'bg5_2', 'bg11', 'bg16'].map((name) => [name, name]),
)
const cmsData = { pic2: { normalBg: 'plain', otherBg: 'full' }, pic6: { bg: 'coupon' }, pic7: art }
/**
 * Registered at local midnight on 6 May 2020. With the clock at noon on 16 May, 10.5 days have
 * passed, which is cut to 10 and raised by one: 11 companion days.
 */
const userInfo = { registeredDate: new Date(2020, 4, 6).getTime(), nickname: '小塔', photo: 'face' }

beforeEach(() => {
  vi.useFakeTimers({ now: new Date(2020, 4, 16, 12) })
  store.dispatch(actions.reset())
  // Vitest runs the returned function as the clean-up after each test, so the fake clock does not
  // leak. The void drops the value that useRealTimers returns.
  return () => void vi.useRealTimers()
})

// Columns are case name, figures, expected type, expected background and, where one is told, the
// figure. Share 0.996 would round to 100 and is held at 99; 0.805 is 80.5 percent and becomes 81.
// Ranks 0.8 and 0.79 stand on either side of the threshold of 80, so they switch the artwork from
// _1 to _2 and the figure from the rank to the number of visits.
test.each<[string, MpsData, string, string, string?]>([
  ['no orders', { totalTc: 0, topCityRank: 0.9 }, 'normal', ''],
  ['the city before the store', { topCityRank: 0.8, topStoreTc: 12 }, 'city_rank', 'bg2', '80%'],
  ['nobody beats everybody', { topCityRank: 0.996 }, 'city_rank', 'bg2', '99%'],
  ['halves go up', { topCityRank: 0.805 }, 'city_rank', 'bg2', '81%'],
  ['a store with a rank', { topStoreTc: 10, topStoreRank: 0.8 }, 'store_visit', 'bg3_1', '80%'],
  ['a store without', { topStoreTc: 10, topStoreRank: 0.79 }, 'store_visit', 'bg3_2', '10次'],
  ['a text is no figure', { topStoreTc: '12' as never, topYearTc: 10 }, 'top_year', 'bg5_2', '10次'],
  ['a category', { r12mTopCategory: '牛排', r12mTopCategoryTcRate: 0 }, 'category_牛排', 'bg11', '0%'],
  ['one without a title', { r12mTopCategory: '饮料', r12mTopCategoryTcRate: 90 }, 'default', 'bg16'],
])('what a member is praised for: %s', (_case, figures, type, backgroundImage, figure) => {
  // One order is assumed, since a member without orders would end as 'normal' whatever else is
  // known. The figures are spread last, so the first case can set totalTc back to 0.
  const mpsData = { totalTc: 1, ...figures }
  const page = processSeventhPageData({ userInfo, mpsData, cmsData })
  expect(page).toMatchObject({ type, ui: { backgroundImage } })
  const told = achievementLines(page.content.mainContent).flat()
  // Rows without a fifth column check just the type and the background.
  if (figure) expect(told).toContainEqual({ text: figure, look: 'figure' })
})

// The first preset is left out of the loop. For the others the part of the name before the first
// space must equal either the title or the category that the preset sets.
test('each preset of the editor reaches the title that it is named after', () => {
  const sample = getOriginalMockData('')
  for (const preset of presets.slice(1)) {
    const { mpsData } = applyP7Preset(sample, preset)
    const { content } = processSeventhPageData({ userInfo, mpsData, cmsData })
    const [name] = preset.name.split(' ')
    expect([content.mainContent.achievementTitle, preset.data.mpsData.r12mTopCategory]).toContain(name)
  }
  // Checked after the loop on the same sample, so a preset that altered the sample instead of
  // copying it could show up here.
  expect(determineAchievementType({ mpsData: sample.mpsData, isNormalMember: false }).type).toBe('city_rank')
})

test('a field without a category changes the member itself', () => {
  const sample = getOriginalMockData('')
  expect(updateField(sample, undefined, 'userLevel', 3)).toEqual({ ...sample, userLevel: 3 })
  expect(updateField(sample, 'mpsData', 'totalTc', 3).mpsData).toEqual({ ...sample.mpsData, totalTc: 3 })
})

test('cities and festivals are read from their texts, and what is none is left out', () => {
  // The last dash separates the count, hence 'A-B' with 3. Dropped are an empty city, a text
  // without a dash, a count that is no number, and an entry that is no text.
  expect(processCityData(['A-B-3', ' 上海 -12', ' -4', '杭州', '南京-x', 7])).toEqual([
    { city: 'A-B', count: 3 },
    { city: '上海', count: 12 },
  ])
  expect(processFestivalData(['春节-1-2023', '中秋节-2', '元旦', '七夕-x', null])).toEqual([
    { festival: '春节', count: 1, year: 2023 },
    { festival: '中秋节', count: 2 },
  ])
  // Something other than a list, be it null or a bare text, gives an empty list and does not
  // throw.
  expect([processCityData(null), processFestivalData('春节-1')]).toEqual([[], []])
})

// Ten characters fit on the first line and the eleventh opens the second. With 21 characters the
// second line would need eleven, so it keeps nine and ends in dots.
test.each([
  ['一二三四五六七八九十', ['一二三四五六七八九十']],
  ['一二三四五六七八九十1', ['一二三四五六七八九十', '1']],
  ['一二三四五六七八九十123456789ab', ['一二三四五六七八九十', '123456789...']],
])('a store name takes at most two lines: %s', (name, lines) => {
  expect(linesOfStoreName(name)).toEqual(lines)
})

test('a title takes its colour also within a longer text', () => {
  expect(['我是多金王', '别的', undefined].map(getTitleHighlightColor)).toEqual([
    '#CF152D',
    '#CE403D',
    '#CE403D',
  ])
})

// No figures are dispatched, so the member counts as normal: pages 3 to 5 have no lines, and page
// 6 lacks a claimed coupon.
test('a member without figures sees the days together and no empty pages', () => {
  store.dispatch(actions.setUserInfo(userInfo))
  store.dispatch(actions.setCmsData(cmsData))
  assemblePages()
  const { visiblePages, pageData, isDataAssembled } = getModuleState()
  expect({ visiblePages, isDataAssembled }).toEqual({ visiblePages: [1, 2, 7, 8], isDataAssembled: true })
  expect(pageData.page2).toMatchObject({
    ui: { backgroundImage: 'plain', showOrderStats: false },
    companionDays: 11,
    registrationDate: '2020年5月6日',
    content: { rightBottom: null },
  })
})

// Without pic2 the second page throws, yet assembling goes on. Page 4 has a dish to tell of, page
// 6 has its pic6 and a claimed coupon, and page 7 copes with absent artwork by using empty texts.
test('a page whose pictures are missing does not take the others with it', () => {
  store.dispatch(actions.setUserInfo(userInfo))
  store.dispatch(actions.setMPSData({ totalTc: 4, topSku: '比萨' }))
  store.dispatch(actions.setCouponClaimed(true))
  store.dispatch(actions.setCmsData({ pic6: {} }))
  // Silences console.warn for the test.
  vi.spyOn(console, 'warn').mockImplementation(() => undefined)
  assemblePages()
  expect(getModuleState().visiblePages).toEqual([1, 4, 6, 7, 8])
})

// A registration date of 0 counts as unknown and gives 0 days. The number of orders is absent, so
// the dish must follow 32 below the days with no hole between them, and its eleven characters are
// cut to ten plus dots.
test('the poster closes the gap of a missing figure and cuts long names', () => {
  const mpsData = { topSku: '一二三四五六七八九十1', topCityRank: 0.9, topCity: '上海' }
  const page = processSeventhPageData({ userInfo: { ...userInfo, registeredDate: 0 }, mpsData, cmsData })
  const items = generateCanvasItems(page, null, cmsData)
  const column = items.filter(({ textAlign }) => textAlign === 'right')
  expect(column.map(({ text }) => text)).toEqual(['0天', '一二三四五六七八九十...'])
  expect(column[1].y! - column[0].y!).toBe(32)
  expect(items.some(({ type }) => type === 'arcImage')).toBe(false)
  expect(generateCanvasItems({ ...page, ui: { ...page.ui, visible: false } }, null, cmsData)).toEqual([])
})
