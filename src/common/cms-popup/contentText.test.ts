/*
 * Pins down how contentText finds words in loosely shaped content and turns markup into lines. The
 * first table runs both extractors on the same value, because they differ on purpose: one looks
 * inside JSON text and joins parts with line breaks, the other does neither.
 */
import { expect, test } from 'vitest'
import { contentText, extractRichContent, extractRuleText, htmlToPlainText } from './contentText'

// The two record cases show the fallback of the rule search: { data: … } is entered because it is
// the only value, while a code beside it stops that, so only the rich search, which knows the key
// data, finds the words.
test.each<[name: string, value: unknown, rule: string, rich: string]>([
  ['nothing', null, '', ''],
  ['a text that holds a record', '{"ruleText":" 规则 "}', '规则', '{"ruleText":" 规则 "}'],
  ['a text that only looks like one', '{规则}', '{规则}', '{规则}'],
  ['several parts', ['一', '', '二'], '一\n二', '一二'],
  ['a record in a record', { data: { ruleText: '内' } }, '内', ''],
  ['a record beside another', { data: { text: '内' }, code: 0 }, '', '内'],
  ['a field that is empty', { content: 0, desc: '说明' }, '说明', '0'],
  ['the number 0', 0, '0', '0'],
])('the words are found in %s', (_name, value, rule, rich) => {
  expect([extractRuleText(value), extractRichContent(value)]).toEqual([rule, rich])
})

// The rule search parses the string but finds nothing in two unnamed fields. The rich search must
// then get the parsed record, or the raw JSON would be shown.
test('the text of a record without a rule shows its content, not itself', () => {
  expect(contentText('{"code":0,"data":{"html":"<p>说明</p>"}}')).toBe('说明')
  expect(contentText('{"code":0,"data":{}}')).toBe('')
})

// The depth limit ends this search; without it the recursion would overflow the stack.
test('a record that holds itself has no words', () => {
  const record: Record<string, unknown> = {}
  record.data = record
  expect([extractRuleText(record), extractRichContent(record)]).toEqual(['', ''])
})

// In the last row &amp;lt; becomes &lt; first and then <, since ampersands are replaced before
// angle brackets.
test.each([
  ['<ul><li class="a">一</li><li>二</li></ul>', '• 一\n• 二'],
  ['<h2>标题</h2><p>甲<BR />乙</p>', '标题\n甲\n乙'],
  ['a\n\n\n\n\nb\\nc\r\nd', 'a\n\nb\nc\nd'],
  ['1&nbsp;&lt;&nbsp;2 &amp;lt;', '1 < 2 <'],
])('%j reads as %j', (html, text) => {
  expect(htmlToPlainText(html)).toBe(text)
})
