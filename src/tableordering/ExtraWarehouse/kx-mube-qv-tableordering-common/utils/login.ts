import { followUser } from '@table/state/global/diner'
import { baseAuth } from '@/common/auth/baseAuth'
import { register } from '@/common/base-core/moduleRegistry'
import { formatTime } from '@/common/base-core/utilities/formatTime'

export const TableLogin = {
  formatTime,
  /** In ms. */
  expireDate: 2_592_000_000,
  /** Whoever has signed in on the phone sits at the table as that member; a guest's dishes come along. */
  loginByOption: followUser,
  async loginOnHost() {
    await baseAuth.login()
    await TableLogin.loginByOption()
  },
}

/** For a tap on a login control. Nobody is signed in afterwards if the diner gave up. */
export const handleClickLoginButton = () => TableLogin.loginOnHost()

register('tableorderingExtraWarehouseKxmubeqvtableorderingcommonUtilsLogin', {
  TableLogin,
  handleClickLoginButton,
})
