/*
 * Checks which replies become an error for the customer, and how its flag is joined from code and
 * trace.
 */
import { expect, test } from 'vitest'
import { toRuleError } from './ruleError'

// 100050006 is quiet, while 10005006 has only eight digits and is shown. Without a traceId the
// blank after the code stays, as in '7 '.
test.each([
  [{ code: 0, msg: 'ok' }, undefined],
  [{ code: 120000999 }, undefined],
  [{ code: 100050006 }, undefined],
  [{ code: 7, data: { dataAddr: {} }, encodeList: ['dataAddr.phone'] }, undefined],
  [{ code: 7, data: { dataAddr: {} } }, '7 '],
  [{ code: 10005006 }, '10005006 '],
  [{ code: 100050014, traceId: 't1' }, '100050014 _t1'],
  [{ code: 100050014, traceId: 't1', webId: 'w9' }, '100050014 _t1_w9'],
])('%j is shown with the flag %j', (reply, flag) => {
  expect(toRuleError(reply)).toEqual(flag ? expect.objectContaining({ flag, isRuleError: true }) : false)
})
