import { useState } from 'react'
import { baseAuth } from '@/common/auth/baseAuth'
import { BasePage } from '@/common/base-components/page/BasePage'
import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { colors } from '@/common/base-core/theme'
import { beginForAnother } from '@/platform/customerChange'
import type { HostUser } from '@/platform/host/contract'
import { useDidShow } from '@/platform/navigation/PageContext'
import { signOut } from '@/qv/myHome/checkLogin'
import { openAsMember } from '@/qv/myHome/links'
import { ListItemButtonComponent } from './rows/ListItemButtonComponent'
import { ListItemComponent } from './rows/ListItemComponent'
import { Section } from './rows/Section'

const open = (page: string) => () => nav.navigateTo(page)
const openOwn = (page: string) => () => openAsMember(open(page))

/** "设置": what a member decides about the account and the app. */
export default function SettingsPage() {
  const [user, setUser] = useState<HostUser | null>()
  const look = async () => setUser(await baseAuth.getUser())
  useDidShow(() => void look())

  async function leave() {
    if (!(await oru.confirm('退出登录', '退出后仍可以浏览菜单，下单时再登录'))) return
    await signOut()
    beginForAnother()
  }
  async function signIn() {
    if (await baseAuth.login()) await look()
  }
  return (
    <BasePage title="设置" backgroundColor={colors.page}>
      <Section title="账号">
        <ListItemComponent title="个人信息" onPress={openOwn('@/qv/mySetting/profile')} />
        <ListItemComponent title="重置密码" onPress={openOwn('@/qv/mySetting/password')} />
        <ListItemComponent title="余额设置" onPress={openOwn('@/qv/mySetting/balance')} />
      </Section>
      <Section title="隐私">
        <ListItemComponent title="个性化推荐" onPress={openOwn('@/qv/recommend/home')} />
        <ListItemComponent title="安全与隐私" onPress={open('@/qv/securityPrivacy/index')} />
      </Section>
      <Section>
        <ListItemComponent title="其他" onPress={open('@/qv/mySetting/other')} />
      </Section>
      {user !== undefined && (
        <Section>
          {user?.token ? (
            <ListItemButtonComponent text="退出登录" style={{ color: colors.brand }} action={leave} />
          ) : (
            <ListItemButtonComponent text="登录" style={{ color: colors.brand }} action={signIn} />
          )}
        </Section>
      )}
    </BasePage>
  )
}
