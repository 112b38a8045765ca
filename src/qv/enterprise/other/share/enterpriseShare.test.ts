import { beforeEach, expect, test, vi } from 'vitest'
import { layoutService } from '@/common/base-core/layoutService'
import { hostModules } from '@/platform/host/bridge'
import { bindActions } from '@/qv/enterprise/state/actions'
import { enterpriseShare } from './enterpriseShare'

const chat = vi.mocked(hostModules.WXService!)
const toast = vi.spyOn(layoutService, 'toast')

beforeEach(() => {
  vi.clearAllMocks()
  chat.isInstalled.mockResolvedValue(true)
  bindActions.setEnterpriseCmsData({ enterpriseShareTitle: '公司', communityShareTitle: '小区' })
})

test.each([
  [false, { sharefrom: 'register' }, '公司', 'sharefrom=register&enterpriseType=enterprise'],
  [true, {}, '小区', 'enterpriseType=community'],
])('what is shared, in a community: %s', (isCommunity, params, title, query) => {
  bindActions.setEnterpriseData({ isCommunity })
  const message = enterpriseShare.messenger.getShareMessage(params)
  expect(message).toMatchObject({ title, path: expect.stringMatching(new RegExp(`\\?${query}$`)) })
  expect(message.programPath).toContain(`&sharefrom=${isCommunity ? '' : 'register'}&enterpriseType=`)
  expect(params).toHaveProperty('enterpriseType', isCommunity ? 'community' : 'enterprise')
})

test.each([
  ['分享成功', () => chat.shareMini.mockResolvedValue({ errCode: 0 })],
  ['分享失败', () => chat.shareMini.mockResolvedValue({ errCode: -2 })],
  ['分享失败', () => chat.shareMini.mockRejectedValue(new Error('no answer'))],
  ['本机未安装微信，无法分享', () => chat.isInstalled.mockResolvedValue(false)],
])('sharing ends with "%s"', async (message, prepare) => {
  prepare()
  await enterpriseShare.shareMini({})
  expect(toast).toHaveBeenCalledWith(expect.objectContaining({ message }))
})
