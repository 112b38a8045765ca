/*
 * Tests the language layer from its start, with the answer of the stored setting held back until a
 * test asks for it. Each start loads the modules afresh, because the shared instance begins to
 * read the setting as soon as it is imported. The tests then follow the setting into the language,
 * the filling of texts and the announcements, and check tags and storage on their own.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { hostModules } from '@/platform/host/bridge'

const storage = vi.mocked(hostModules.StorageService!)

/** The language layer as it starts; the phone tells the stored setting when `ready` is called. */
async function start(stored: string | null) {
  vi.resetModules()
  const { hostModules: fresh } = await import('@/platform/host/bridge')
  // The fresh bridge gets the same mocks that this test holds. It must happen before i18n is
  // imported, since the host services pick their modules while loading.
  Object.assign(fresh, hostModules)
  let answer = (_stored: string | null): void => undefined
  // Importing i18n calls this at once, so `answer` is the real resolver by the time `ready` can be
  // called.
  storage.readProperty.mockImplementationOnce(
    () =>
      new Promise((resolve) => {
        answer = resolve
      }),
  )
  const { i18n } = await import('./i18n')
  const { t } = await import('./t')
  const ready = () => {
    answer(stored)
    return new Promise<string>((resolve) => i18n.onInitialized(resolve))
  }
  return { i18n, t, ready }
}

beforeEach(() => {
  vi.spyOn(console, 'warn').mockImplementation(() => undefined)
})

// The first three hold no language and fall back to zh. The text zh-Hant is no JSON and is kept as
// it is, while "en" in quotes is parsed to en.
test.each([
  [null, 'zh'],
  ['null', 'zh'],
  ['', 'zh'],
  ['zh-Hant', 'zh-Hant'],
  ['"en"', 'en'],
])('the stored setting %j means the language %s', async (stored, language) => {
  const { i18n, ready } = await start(stored)
  expect(i18n.currentLng).toBe('zh')
  expect(await ready()).toBe(language)
})

test('placeholders are filled once the language is known', async () => {
  const { t, ready, i18n } = await start(null)
  expect(t('还差{{count}}件', { count: 3 })).toBe('还差{{count}}件')
  await ready()
  expect(t('还差{{count}}件', { count: 3 })).toBe('还差3件')
  expect(t('还差{{count}}件', 'base-api')).toBe('还差{{count}}件')
  // The path is trimmed and 0 counts as a value, but the missing a.c leaves its placeholder in
  // place.
  expect(i18n.interpolate('{{ a.b }}/{{a.c}}', { a: { b: 0 } })).toBe('0/{{a.c}}')
})

test('a new language is announced at once and kept for every bundle', async () => {
  const { i18n, ready } = await start(null)
  await ready()
  const announced = vi.fn()
  i18n.onLanguageChanged(announced)
  // A failed write is only warned about; the change still holds for this run.
  storage.persistProperty.mockRejectedValueOnce(new Error('full'))
  i18n.changeLanguage('en')
  expect(announced).toHaveBeenCalledWith('en')
  expect(i18n.currentLng).toBe('en')
  expect(storage.persistProperty).toHaveBeenCalledWith('__i18next_lng__', 'en')
})

// The tag -x has nothing before its hyphen and falls back to en, whereas no tag at all means zh.
test.each([
  ['ZH-HK', 'zh-Hant'],
  ['zh-CN', 'zh'],
  ['zh_TW', 'zh-Hant'],
  ['en-US', 'en'],
  ['-x', 'en'],
  [undefined, 'zh'],
])('the tag %s is the language %s', async (tag, language) => {
  const { getLngShortName } = await import('./lngShortName')
  expect(getLngShortName(tag)).toBe(language)
})

test('what was stored comes back, in the own storage and in the shared one', async () => {
  const { getStorageData, setStorageData } = await import('./storageData')
  await setStorageData('key', { a: 1 })
  expect((await getStorageData('key')).data).toEqual({ a: 1 })
  // A key that is absent gives no data instead of a rejection, unlike the failing shared read
  // below.
  expect((await getStorageData('absent')).data).toBeUndefined()
  storage.readProperty.mockRejectedValueOnce(new Error('locked'))
  await expect(getStorageData('key', true)).rejects.toThrow('locked')
})
