import { expect, test } from 'vitest'
import { addT5Link, parseJsonToUrl } from './siteLinks'

test.each([
  ['pages/a', 'qvapplinkurl://t5/pages/a?userName=u'],
  ['/pages/a?x=1&', 'qvapplinkurl://t5/pages/a?x=1&userName=u'],
  ['pages/a?userName=old&empty=&k=a=b', 'qvapplinkurl://t5/pages/a?userName=u&k=a'],
  ['qvapplinkurl://t5/pages/a', 'qvapplinkurl://t5/pages/a?userName=u'],
  ['', ''],
])('the page "%s" of a mini-program is linked as "%s"', (page, link) => {
  expect(addT5Link(parseJsonToUrl(page, { userName: 'u' }))).toBe(link)
})
