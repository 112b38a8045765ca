// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { sheets } from './sheets'
import { userServices } from './userServices'

test('bundles that ask for the login at the same time see one, and both hear how it ends', async () => {
  const { UserAuthService } = userServices
  // Neither call is awaited, so both are pending when the sheets are counted. The one answer
  // settles both, each in its own form.
  const logins = [
    UserAuthService!.login(),
    UserAuthService!.immediateLogin({ showSkipButton: true, bundleId: '' }),
  ]
  expect(sheets.get()).toHaveLength(1)
  const member = { token: 't' }
  sheets.get()[0].answer(member)
  expect(await Promise.all(logins)).toEqual([member, { code: 0, data: member }])

  // The shared login must be forgotten once it ends, or this call would open no new sheet.
  const next = UserAuthService!.login()
  sheets.get()[0].answer(null)
  expect(await next).toBeNull()
})

test('a login at another brand is kept until the member signs out, by whichever service', async () => {
  const united = userServices.UnitedUserService!
  const member = { token: 't' }
  const login = united.loginByBrand({ brand: 'ZDK' })
  // Read straight after the call, so the sheet has to open synchronously.
  sheets.get()[0].answer(member)
  expect(await login).toEqual({ data: { QV: member, ZDK: member } })
  expect(await united.getUsersByBrands({ brands: ['ZDK'] })).toEqual({ ZDK: member })
  await userServices.UserService!.logout()
  // A brand without a login is answered as null, not left out.
  expect(await united.getUsersByBrands({ brands: ['ZDK'] })).toEqual({ ZDK: null })
})
