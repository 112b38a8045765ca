/*
 * Shows a grid of buttons that clear the storage, copy login data, log in or out, or run actions
 * added by the configuration. A press goes through run, which waits for the action and turns a
 * failure into a log entry and a message. The actions therefore let their errors through and
 * report only success, where they report at all.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { baseAuth } from '@/common/auth/baseAuth'
import { env } from '@/common/base-core/env'
import { rpx } from '@/common/base-core/metrics'
import { oru } from '@/common/base-core/oru'
import { colors } from '@/common/base-core/theme'
import { clearStorage } from '@/platform/storage'
import { copyText } from './copyText'

interface Utility {
  title: string
  /**
   * May return a promise or nothing; run awaits either. A promise has to be returned, otherwise
   * its failure escapes run.
   */
  event: () => unknown
}

/**
 * Titles must differ, also from those of the added tools, because they serve as React keys; they
 * also name the tool in the failure message. Copying the token without a user copies an empty
 * string.
 */
const utilities: Utility[] = [
  {
    title: '清空缓存',
    // The message waits for the clearing, so a rejected clearStorage leads to the failure message
    // instead.
    async event() {
      await clearStorage()
      await oru.showToast('清空缓存成功')
    },
  },
  { title: '复制token', event: async () => copyText((await baseAuth.getUser())?.token ?? '') },
  { title: '复制用户信息', event: async () => copyText(JSON.stringify(await baseAuth.getUser())) },
  { title: '登录', event: () => baseAuth.login() },
  { title: '退出登录', event: () => baseAuth.logout() },
  {
    title: '退出登录并解绑(小程序)',
    // The steps depend on each other: if unbinding fails, the user stays logged in and no success
    // is shown.
    async event() {
      await baseAuth.unbind3rd()
      await baseAuth.logout()
      await oru.showToast('解绑成功')
    },
  },
]

/**
 * The call stands inside the try block, so an action that throws at once and one that rejects
 * later end in the same catch.
 */
async function run({ title, event }: Utility) {
  try {
    await event()
  } catch (error) {
    console.error(title, error)
    await oru.showToast(`${title}失败`)
  }
}

/** Tools for testers, with those that the configuration adds. */
export default function Utilities() {
  // Read at each render and drawn after the built-in tools; without a configured list nothing is
  // added.
  const added: Utility[] = env.configs.gitInfo?.customFuncList ?? []
  return (
    <View style={styles.grid}>
      {[...utilities, ...added].map((utility) => (
        <Pressable
          key={utility.title}
          accessibilityRole="button"
          style={({ pressed }) => [styles.button, pressed && styles.pressed]}
          onPress={() => run(utility)}
        >
          <Text style={styles.label}>{utility.title}</Text>
        </Pressable>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', padding: rpx(20) },
  button: {
    margin: rpx(10),
    paddingHorizontal: rpx(28),
    height: rpx(72),
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colors.textFaint,
    borderRadius: rpx(36),
  },
  pressed: { backgroundColor: colors.page },
  label: { fontSize: rpx(26), color: colors.text },
})
