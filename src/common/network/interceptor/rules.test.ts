import { expect, test } from 'vitest'
import type { RequestResult } from '@/common/network/types'
import { findProject, judgeFailure, judgeReply, type RuleFile } from './rules'

const file: RuleFile = {
  projects: [
    {
      hostReg: 'https://a.cn,/shop/',
      shortName: 'SHOP',
      uniqueKeyPos: 'log.id',
      commRules: [
        { type: 500 },
        { type: 503, title: '升级中', action: { type: 0 } },
        { type: -100, title: '太慢了' },
        { type: -101, errPos: 'state', errReg: 9, title: '关门了', action: { type: 1 } },
      ],
      methodRules: [
        {
          methodReg: '/pay',
          rules: [
            { errPos: 'list[0].code', errReg: 7, title: '余额不足', code: '1', thirdShort: 'PAY' },
            {
              errPos: 'code',
              errReg: '8',
              title: '已付',
              code: '2',
              thirdShort: 'PAY',
              action: { type: 0 },
              uniqueKeyPos: 'note',
              parse: '{"type":1,"method":"\\\\d+"}',
            },
            {
              errPos: 'code',
              errReg: '9',
              title: '坏',
              code: '3',
              thirdShort: 'P',
              uniqueKeyPos: 'note',
              parse: '{',
            },
          ],
        },
      ],
    },
  ],
}
const [project] = file.projects

test.each([
  ['https://a.cn/x', false],
  ['see https://a.cn/x', true],
  ['https://b.cn/shop/x', true],
  ['https://b.cn/x', false],
])('a project owns the addresses that hold a piece of its host, but not at their start: %s', (url, owned) => {
  expect(findProject(file, url)).toBe(owned ? project : undefined)
})

const judge = (code: number, json: unknown, url = 'https://b.cn/shop/pay') =>
  judgeReply(project, url, { code, json } as RequestResult, 'lost')

test.each<[name: string, code: number, json: unknown, change: object]>([
  ['a status without words', 500, null, { message: 'lost', content: 'lost', isRuleError: true }],
  ['a status', 503, null, { message: '升级中', content: '升级中', action: { type: 0 }, isRuleError: true }],
  [
    'a marked body',
    -101,
    { state: '9' },
    { code: '9', message: '关门了', content: '关门了', action: { type: 1 }, isRuleError: true },
  ],
  ['a body that is not marked', -101, { list: [{ code: 7 }] }, { action: { type: 1 }, isRuleError: true }],
  [
    'the path, with the first part of the trace id',
    -1,
    { list: [{ code: '7' }], traceId: 'ab1-cd2' },
    {
      code: 7,
      flag: 'SHOP_PAY_1_ab1',
      content: '余额不足',
      message: '余额不足(SHOP_PAY_1_ab1)',
      isRuleError: true,
    },
  ],
  [
    'a key of its own',
    -1,
    { code: 8, note: 'no 42!', log: { id: 'x' } },
    {
      code: '8',
      flag: 'SHOP_PAY_2_42',
      content: '已付',
      message: '已付(SHOP_PAY_2_42)',
      action: { type: 0 },
      isRuleError: true,
    },
  ],
  [
    "the project's key for a rule that cannot be read",
    -1,
    { code: 9, note: 'n', log: { id: 'x' } },
    { code: '9', flag: 'SHOP_P_3_x', content: '坏', message: '坏(SHOP_P_3_x)', isRuleError: true },
  ],
  [
    'no key where there is only a record',
    -1,
    { list: [{ code: 7 }], errData: { n: 1 } },
    { code: 7, flag: 'SHOP_PAY_1', content: '余额不足', message: '余额不足(SHOP_PAY_1)', isRuleError: true },
  ],
  ['nothing', -1, { code: 1 }, {}],
  ['no body', 404, null, {}],
])('a reply is judged by %s', (_case, code, json, change) => {
  expect(judge(code, json)).toEqual(change)
})

test('a request without an answer is judged by its own code, or as -1', () => {
  const failure = { errorCode: '-100' } as RequestResult
  expect(judgeFailure(project, failure)).toEqual({
    code: '-100',
    message: '太慢了',
    content: '太慢了',
    isRuleError: true,
  })
  expect(judgeFailure(project, {} as RequestResult)).toEqual({})
  const forAll = { ...project, commRules: [{ type: -1 }] }
  for (const errorCode of [undefined, '', 500])
    expect(judgeFailure(forAll, { errorCode } as RequestResult)).toEqual({ code: -1, isRuleError: true })
})
