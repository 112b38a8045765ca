import { beforeEach, expect, test } from 'vitest'
import { env } from '@/common/base-core/env'
import { DataControl } from './DataControl'

const startAs = (labelName: string) =>
  env.init(null, {
    brand: 'qv',
    envName: 'uat',
    labelName,
    gitInfo: { date: 'Fri Mar 7 12:00:00 2025 +0800', commit: '1a2b3c4d5e' },
  })

beforeEach(() => DataControl.resetStoreValues())

test.each([
  ['takeout', 'qvhs_delivery', 'takeout'],
  ['', 'qvhs_delivery_exp_wx', 'delivery'],
  ['', 'qvpre_takeout', 'takeout'],
])('with the label "%s" and the portal %s the flow is %s', (label, portalType, pureBl) => {
  startAs(label)
  DataControl.setValues('portalType', portalType)
  expect(DataControl.getChannelInfo()).toEqual({ pureBl })
})

test('a visitor who came through an unknown portal asks as the sale mode does', () => {
  startAs('takeout')
  DataControl.setValues('portalType', 'constructor')
  DataControl.setValues('portalSource', 'poster')
  const params = DataControl.apiCommonParams()
  expect(params).toMatchObject({ brand: 'QVDI_CO', token: '', ticket: '', clientVersion: 'v5.307(1a2b3c4d)' })
  expect(params).not.toHaveProperty('portalSource')
  expect(DataControl.apiCommonParams({ portalSource: true }).portalSource).toBe('poster')
})
