import { traits } from '@/common/base-core/traits'
import { BaseAuth } from './UnitedAuth'
import { HostAuth } from './HostAuth'

/** Everybody's way to the signed-in user, the login and the logout. */
export const baseAuth = (traits.loginForAllBrands ? new BaseAuth() : new HostAuth()) as BaseAuth
