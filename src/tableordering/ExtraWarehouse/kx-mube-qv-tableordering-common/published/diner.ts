/*
 * Publishes two groups of operations for callers outside: the login requests of mini-programs, and
 * a gift query for bank coupons that does nothing. Neither request asks for a loading layer or a
 * confirmation, and a failed one ends as a console warning, so the promise of a dispatched call
 * still resolves. Callers get no reply data back.
 */
import { Api } from '@table/config/api'
import { tableRequest } from '@table/request/tableRequest'
import { diner } from '@table/state/global/slice'
import { addOperations } from '@/common/base-core/moduleRegistry'
import '@table/state/bankCoupon'
import { dispatched } from './dispatched'

/** Logins of mini-programs. The replies are not written down: who has them is signed in. */

const quiet = { showLoading: false, confirm: false }

const published = 'tableorderingExtraWarehouseKxmubeqvtableorderingcommonRedux'

const operations = {
  getThirdUserInfo: () =>
    tableRequest({
      url: Api.getThirdUserInfo,
      param: {
        aliPayEncrypteData: { authCode: '' },
        wxEncryptedData: { code: '', encryptedData: '', iv: '' },
      },
      ...quiet,
    }).catch((error) => void console.warn('getThirdUserInfo', error)),

  async querySmallProgramMemberInfo({ token }: { token?: string } = {}) {
    if (!token) return
    // The token is put on the diner before the request goes out, so it stays there even if the
    // request fails.
    const user = diner()
    user.token = token
    try {
      const { data } = await tableRequest({
        url: Api.querySmallProgramMemberInfoNew,
        param: { openId: user.thirdId, token, channelId: '8' },
        ...quiet,
      })
      if (data?.code === 0) console.log('====querySmallProgramMemberInfo  res=====')
    } catch (error) {
      console.warn('====querySmallProgramMemberInfo  error=====', error)
    }
  },
}

addOperations(`${published}Global`, dispatched(operations))
addOperations(`${published}Bankcoupon`, dispatched({ getChooseGiftData() {} }))
