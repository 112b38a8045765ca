import { maskedPhone } from '@/common/base-core/utilities/maskedPhone'
import type { HostUser } from '@/platform/host/contract'
import { seal } from '../fieldCipher'
import { profileOf } from '../model/profile'
import type { Session } from '../model/sessions'

/** A signed-in member as the app and the phone know one. */
export function userRecord({ token, member }: Session, isNewUser = false): HostUser {
  const { userCode, phone, email, registeredAt, unionId } = member
  return {
    token,
    muid: `M${userCode}`,
    phone,
    bPhone: phone,
    email,
    isNewUser,
    registeredDate: registeredAt,
    ...profileOf(member),
    su: {
      userCode,
      id: userCode,
      userType: '1',
      phone,
      phoneDescription: maskedPhone(phone),
      email,
      emailDescription: email.replace(/^(..).*@/, '$1***@'),
    },
    wxlapp: unionId ? { unionid: unionId } : undefined,
  }
}

const sealFields = (record: Record<string, unknown>, fields: string[]) => ({
  ...record,
  ...Object.fromEntries(fields.map((field) => [field, seal(String(record[field]))])),
})

/** The same with the personal fields sealed, as an app may ask for it. */
export const sealedUser = (user: HostUser): HostUser => ({
  ...sealFields(user, ['phone', 'bPhone', 'email']),
  su: sealFields(user.su!, ['phone', 'phoneDescription', 'email', 'emailDescription']),
})
