import { storageService } from '@/common/base-core/hostServices'
import { ofCustomer } from '@/platform/customerStorage'
import type { WalletParams } from './useUserInfo'

/**
 * Tells the phone what the wallet was opened with, without what the router adds. A login is no business of who
 * reads the phone's storage.
 */
export function keepParams({ token: _secret, _startProps, _actionType, ...params }: WalletParams) {
  storageService
    ?.persistProperty(ofCustomer('QVCARDBAGPARAMS'), JSON.stringify(params))
    .catch((error: unknown) => console.warn('QVCARDBAGPARAMS', error))
}
