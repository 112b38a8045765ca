import { secretaryOrigin } from '@/common/network/deployment'
import { askFramingPage } from '@/platform/host/framingPage'
import { DataControl } from './DataControl'
import { secretaryParamsOf } from './secretaryParams'

/** The partner's channel; false unless an operator orders for a customer. */
export const getSecretaryParams = () => secretaryParamsOf(DataControl.getValue('URL_ENTRY_PARAMS'))

export const askHostPage = <Result = unknown>(method: string, ...args: unknown[]) =>
  askFramingPage<Result>(secretaryOrigin, method, args)

const question =
  (method: string) =>
  <Result = unknown>(...args: unknown[]) =>
    askHostPage<Result>(method, ...args)

/** The operator's page, which knows whom the order is for. */
export const hostPage = {
  getUser: question('getUser'),
  getStore: question('getStore'),
  getAddress: question('getAddress'),
  getOperator: question('getOperator'),
  getBookingDate: question('getBookingDate'),
  getMoveType: question('getMoveType'),
  getEnterpriseInfo: question('getEnterpriseInfo'),
  getChannelInfo: question('getChannelInfo'),
  backToHome: question('backToHome'),
}
