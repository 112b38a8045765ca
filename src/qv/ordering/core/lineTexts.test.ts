import { expect, test } from 'vitest'
import { formatSpecText, formatYellowTip } from './lineTexts'

test('the amounts of a tip are marked, those of a tier in its colour', () => {
  const tips = [
    { tip: '再买{1}减{0}', labelList: ['5', '20'], collectType: '2' },
    { tip: '没有金额' },
    { tip: '差{0}', labelList: ['9'], collectType: '5' },
  ]
  expect(formatYellowTip(tips)).toEqual([
    '再买<^price$><red>20<^price$>减<^price$><red>5<^price$>',
    '差<^price$><tier>9<^price$>',
  ])
})

test.each([
  ['P', false, 'B/x×2,y'],
  ['P', true, 'x×2,y'],
  ['M', false, 'x×2,y'],
])('the choices of a line of kind %s, base hidden: %s', (menuFlag, hideBase, text) => {
  const condimentItemDetailList = [
    { showNameCn: 'x', quantity: 2 },
    { quantity: 3 },
    { showNameCn: 'y', quantity: 1 },
  ]
  expect(formatSpecText({ menuFlag, base: { descCn: 'B' }, condimentItemDetailList }, hideBase)).toBe(text)
})
