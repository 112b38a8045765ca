/*
 * Checks serviceAction on a web address, with and without a user code, and on an app link.
 */
import { expect, test } from 'vitest'
import { serviceAction } from './serviceAction'

/**
 * The escaped dollar sign keeps ${userCode} as literal text for serviceAction to fill.
 */
const web = `https://help.example/entry?appTitle=${encodeURIComponent('在线 客服')}&user=\${userCode}`

test('a web page gets its title and learns who asks; any other action stays as it is', () => {
  const action = serviceAction(web, 'QV1')
  expect(action).toMatchObject({
    url: `qvapplinkurl://t2?title=${encodeURIComponent('在线 客服')}`,
    body: {
      appTitle: '在线 客服',
      h5: expect.stringMatching(/user=\w{3}QV1\w{4}$/),
    },
  })
  expect(serviceAction(web)).toMatchObject({ body: { h5: web } })
  expect(serviceAction('qvapplinkurl://t3/scan', 'QV1')).toBe('qvapplinkurl://t3/scan')
})
