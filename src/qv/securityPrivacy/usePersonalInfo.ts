/*
 * Loads the three parts of the member's information side by side and reports how far that has
 * come. The user record, the registration date and the profile live in the hook's own state, while
 * the addresses go to the shared store. The state becomes 'whole' only when no part was rejected,
 * and without a token at the end the page gives way to the section's index.
 */
import { useState } from 'react'
import { asMember } from '@/common/auth/asMember'
import { getToken } from '@/common/auth/baseAuth'
import { userService } from '@/common/base-core/hostServices'
import { nav } from '@/common/base-core/nav'
import { formatTime } from '@/common/base-core/utilities/formatTime'
import type { HostUser } from '@/platform/host/contract'
import { useDidShow } from '@/platform/navigation/PageContext'
import type { MemberProfile } from '@/qv/mineVip/wire'
import { memberApi } from '@/qv/myHome/memberApi'
import { loadAddresses } from './state'

const getNowTime = (date: number) => formatTime(date, 'yyyy年MM月dd日')

/** The day on which the member has joined; empty when it cannot be found. */
async function registrationDate({ registeredDate, token = '', su }: HostUser): Promise<string> {
  // A date from the host saves the request. A failed request gives an empty string, so a missing
  // date does not make the whole state 'failed'.
  if (registeredDate) return getNowTime(registeredDate)
  return memberApi.getRegisterTime(token, su?.id ?? '').then(getNowTime, () => '')
}

/** What the app keeps of the member, each part as it comes. Who will not sign in goes back to where everybody can be. */
export function usePersonalInfo() {
  const [info, setInfo] = useState<HostUser>()
  const [profile, setProfile] = useState<MemberProfile>()
  const [register, setRegister] = useState('')
  const [state, setState] = useState<'waiting' | 'failed' | 'whole'>('waiting')

  async function loadUser() {
    const user = await userService?.getUser()
    if (!user?.token) throw new Error('The phone knows no member.')
    // Set before the date is asked for, so that the account rows need not wait for it.
    setInfo(user)
    setRegister(await registrationDate(user))
  }
  const loadProfile = async (token: string) => setProfile(await memberApi.profile(token))

  async function getReiceData() {
    setState('waiting')
    const parts = [asMember(loadUser), asMember(loadAddresses), asMember(loadProfile)]
    // allSettled waits for all three, so one failure neither hides the others nor ends the wait
    // early.
    const missing = (await Promise.allSettled(parts)).filter(({ status }) => status === 'rejected')
    if (!(await getToken())) return nav.redirectTo('@/qv/securityPrivacy/index')
    if (missing.length > 0) console.warn('A part of the personal information is missing.', missing)
    setState(missing.length > 0 ? 'failed' : 'whole')
  }
  useDidShow(() => void getReiceData())
  return { info, profile, register, state, getReiceData }
}
