/*
 * Lists the entries of the security and privacy section, each leading to a page of its own. Rows
 * about the member's own data or account go through openAsMember, while the others navigate
 * directly. The rows for permissions and for the app icon also describe how the phone stands,
 * which usePhoneState reads whenever the page is shown.
 */
import { useState } from 'react'
import { StyleSheet, Text } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { colors } from '@/common/base-core/theme'
import { useDidShow } from '@/platform/navigation/PageContext'
import { openAsMember } from '@/qv/myHome/links'
import { EntryRow, MySettingItem } from './MySettingItem'
import { isGranted, permissions, readPermissions } from './permissions'
import { IconType, QvAppIconImpl } from './QvAppIconImpl'

const open = (page: string) => () => nav.navigateTo(`@/qv/securityPrivacy/${page}`)
const openOwn = (page: string) => () => openAsMember(open(page))

const { getAppIconType, setAppIconType, isMethodSupport } = QvAppIconImpl
/**
 * Reading and changing must both be supported. Otherwise the icon row is left out and the current
 * type is not asked for.
 */
const canChangeIcon = () => isMethodSupport(getAppIconType) && isMethodSupport(setAppIconType)

/** How things stand on the phone; nothing while, or where, the phone does not say. */
function usePhoneState() {
  const [refused, setRefused] = useState<string[]>()
  const [iconType, setIconType] = useState<number>()
  useDidShow(() => {
    // A failed read leaves the list as it was, at first undefined, and the row then shows its
    // general text. With only the location granted, the list becomes 通知 and 日历, and the row says
    // 通知、日历未开启 in red.
    readPermissions().then(
      (states) =>
        setRefused(permissions.filter(({ code }) => !isGranted(states, code)).map(({ title }) => title)),
      () => undefined,
    )
    // Guarded by the same test as the row. When the type cannot be read, it stays undefined and
    // the row says 标准图标.
    if (canChangeIcon()) getAppIconType().then(setIconType, () => undefined)
  })
  return { refused, iconType }
}

/** "安全与隐私": what the app keeps of the member, and what the member can do about it. */
export default function SecurityPrivacyPage() {
  const { refused, iconType } = usePhoneState()
  return (
    <BasePage title="安全与隐私" headerFontSize={16} backgroundColor={colors.page}>
      <Text style={styles.introduction}>你可以随时查看、下载和管理应用保存的个人信息。</Text>
      <EntryRow title="查看和下载个人信息" onPress={openOwn('personalInfo')} />
      <EntryRow title="收货地址" onPress={openOwn('addresses')} />
      <EntryRow title="与第三方共享的信息" onPress={open('thirdParties')} />
      <Text style={styles.introduction}>手机与账号</Text>
      <MySettingItem
        title="系统权限"
        describe={refused?.length ? `${refused.join('、')}未开启` : '位置、通知和日历'}
        isRed={Boolean(refused?.length)}
        onPress={open('systemSettings')}
      />
      {canChangeIcon() && (
        <MySettingItem
          title="应用图标"
          describe={iconType === IconType.typeVip ? '会员图标' : '标准图标'}
          onPress={open('appIcon')}
        />
      )}
      <MySettingItem title="账户注销" describe="注销后不能恢复" isRed onPress={openOwn('cancelAccount')} />
    </BasePage>
  )
}

const styles = StyleSheet.create({
  introduction: {
    paddingHorizontal: ypx(16),
    paddingVertical: ypx(12),
    fontSize: ypx(12),
    color: colors.textFaint,
  },
})
