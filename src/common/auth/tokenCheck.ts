import { unitedUserService } from '@/common/base-core/hostServices'
import { mainBrand, type User } from './users'

export type TokenCheck = Record<string, { valid: boolean } | undefined>

/** Asks the host which of the brands' logins still hold. */
export async function checkTokenByBrands(tokens: Record<string, string>): Promise<TokenCheck> {
  if (!unitedUserService) throw new Error('This phone cannot check a login.')
  return unitedUserService.checkTokenByBrands({ tokens, mainBrand: mainBrand() })
}

/** Whether the user's login still holds. One that does not, or cannot be checked, is cleaned up. */
export async function holdsLogin(user: User | null, cleanup: () => unknown): Promise<boolean> {
  const brand = mainBrand()
  if (!brand || !user?.token) return false
  try {
    const check = await checkTokenByBrands({ [brand]: user.token })
    if (check[brand]?.valid) return true
  } catch (error) {
    console.warn('The login could not be checked.', error)
  }
  await cleanup()
  return false
}
