import { register } from '@/common/base-core/moduleRegistry'

/** How the service calls the ways in which a diner can reach it. The app itself has a number and no name. */
export const channel: Record<string, string | undefined> = { alipay: 'ALIPAY', weapp: 'WEAPP', web: 'H5' }
export const channelId: Record<string, string | undefined> = {
  rn: '1',
  alipay: '2',
  WEBALIPAY: '3',
  weapp: '4',
  web: '6',
  h5: '6',
  WEBWEAPP: '7',
}

register('tableorderingExtraWarehouseKxmubeqvtableorderingcommonConfigChannel', {
  channel,
  channelId,
  default: {},
})
