import { expect, test } from 'vitest'
import { initialChoice, panelHeight } from './vGoldOptions'
import { dealSmallYellowTextColor } from './yellowStrip'

test.each([
  ['满100元还差20.5元可用', '满100元|还差|20.5!|元可用'],
  ['再逛逛', '再逛逛'],
  ['', ''],
])('what is missing stands out in "%s"', (text, parts) => {
  const shown = dealSmallYellowTextColor(text).map(
    ({ type, content }) => content + (type === 'number' ? '!' : ''),
  )
  expect(shown.join('|')).toBe(parts)
})

const rules = ['A', 'B', 'C', 'D', 'E'].map((code) => ({ code, isDefault: code === 'B' ? 1 : 0 }))
const open = { status: 1 }
test.each([
  ['the rule on the order', open, 'C', 'C', false],
  ['a deduction that was drawn', open, 'drawn', undefined, true],
  ['the draw, where there is one', open, undefined, undefined, true],
  ['the usual rule else', null, undefined, 'B', false],
])('the panel of V-gold opens on %s', (_case, luckyRule, code, chosen, isRandom) => {
  const { currSelect, selectRandom } = initialChoice({ ruleVos: rules, luckyRule }, code ? { code } : {})
  expect([currSelect.code, selectRandom]).toEqual([chosen, isRandom])
})

test('many rules scroll', () => {
  expect(panelHeight({ ruleVos: rules, luckyRule: open })).toBe(520 + 117 + 10)
})
