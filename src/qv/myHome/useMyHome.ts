import { useState } from 'react'
import { baseAuth } from '@/common/auth/baseAuth'
import { userService } from '@/common/base-core/hostServices'
import type { HostUser } from '@/platform/host/contract'
import { useDidShow } from '@/platform/navigation/PageContext'
import { newestOnly } from '@/platform/newestOnly'
import { loadContent, loadMyLevel } from '@/qv/mineVip/loading'
import { mineHome, nobody, setMineHome, useMineHome } from '@/qv/mineVip/state'
import { getUserInfo, keepLevel, recallLevel } from './checkLogin'
import { memberApi } from './memberApi'
import type { MemberAssets } from './wire'

interface KnownAssets extends MemberAssets {
  /** Whose they are. */
  userCode?: string
}

const codeOf = (user: HostUser | null) => user?.su?.userCode

/** Who the page is for, and what the member can spend; both are looked at anew whenever the page comes into view. */
export function useMyHome() {
  const user = useMineHome('user')
  const [assets, setAssets] = useState<KnownAssets>()
  /** Whether there is a member at all; the phone is still being asked at first. */
  const [isChecked, setChecked] = useState(user !== null)

  async function loadAssets({ token = '', su }: HostUser) {
    try {
      setAssets({ ...(await memberApi.assets(token)), userCode: su?.userCode })
    } catch (error) {
      console.warn('The amounts of 我的 stay as they were.', error)
    }
  }

  const [loads] = useState(newestOnly)

  async function load() {
    const isNewest = loads.ask()
    // The phone answers at once; the login itself reads its switches first.
    const known = (await userService?.getUser()) ?? null
    // Another customer sees nothing of the former one while the login is checked.
    if (codeOf(known) !== codeOf(mineHome().user)) setMineHome({ ...nobody, user: known })
    setChecked(true)
    if (known?.token) void recallLevel(known)
    const member = await getUserInfo()
    if (!isNewest()) return
    if (!member) {
      setMineHome(nobody)
      return loadContent()
    }
    void loadAssets(member)
    const record = await loadMyLevel(member)
    if (record && codeOf(mineHome().user) === codeOf(member)) await keepLevel(record, member)
  }
  useDidShow(() => void load())

  async function signIn() {
    if (await baseAuth.login()) await load()
  }
  const isKnown = user !== null && assets?.userCode === codeOf(user)
  return { user, isChecked, assets: isKnown ? assets : undefined, load, signIn }
}
