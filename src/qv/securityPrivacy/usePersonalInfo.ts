import { useState } from 'react'
import { baseAuth } from '@/common/auth/baseAuth'
import { userService } from '@/common/base-core/hostServices'
import { formatTime } from '@/common/base-core/utilities/formatTime'
import type { HostUser } from '@/platform/host/contract'
import { useDidShow } from '@/platform/navigation/PageContext'
import type { MemberProfile } from '@/qv/mineVip/wire'
import { memberApi } from '@/qv/myHome/memberApi'
import { loadAddresses } from './state'

const getNowTime = (date: number) => formatTime(date, 'yyyy年MM月dd日')

/** The day on which the member has joined; empty when it cannot be found. */
async function registrationDate({ registeredDate, token = '', su }: HostUser): Promise<string> {
  if (registeredDate) return getNowTime(registeredDate)
  return memberApi.getRegisterTime(token, su?.id ?? '').then(getNowTime, () => '')
}

/** What the app keeps of the member, each part as it comes. A guest is told so to `onGuest`. */
export function usePersonalInfo(onGuest: () => unknown) {
  const [info, setInfo] = useState<HostUser>()
  const [profile, setProfile] = useState<MemberProfile>()
  const [register, setRegister] = useState('')

  async function loadUser() {
    const user = await userService?.getUser()
    if (!user?.token) return
    setInfo(user)
    setRegister(await registrationDate(user))
  }

  async function getReiceData() {
    const user = await baseAuth.getUser()
    if (!user?.token) return onGuest()
    const missing = (error: unknown) => console.warn('A part of the personal information is missing.', error)
    void loadUser().catch(missing)
    void loadAddresses(user.token).catch(missing)
    memberApi.profile(user.token).then(setProfile, missing)
  }
  useDidShow(() => void getReiceData())
  return { info, profile, register, getReiceData }
}
