/*
 * Shows for each permission whether it is on, and leads to the phone's settings on a tap.
 * useAnswer runs readPermissions and MemberContent hands the states to the render function, but
 * the rows themselves come from the fixed list of permissions, so their number and order do not
 * depend on what the host reports. The states are read again after a return to the page and after
 * the settings call, since they can change outside the app.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { useAnswer } from '@/common/base-core/hooks/useAnswer'
import { ypx } from '@/common/base-core/metrics'
import { openPermissionSetting } from '@/common/base-core/permissions'
import { colors } from '@/common/base-core/theme'
import { useDidReturn } from '@/platform/navigation/PageContext'
import { useOneAtATime } from '@/platform/oneAtATime'
import { MemberContent } from '@/qv/myHome/MemberContent'
import { RowArrow } from './MySettingItem'
import { isGranted, permissions, readPermissions } from './permissions'

/** "系统权限": what the phone lets the app do. A tap leads to the phone's own settings. */
export default function SystemSettingsPage() {
  const answer = useAnswer(readPermissions)
  // Without a new read on return, a row would go on saying 去开启 after the member has switched the
  // permission on in the settings.
  useDidReturn(answer.retry)
  const open = useOneAtATime(async (code: number) => {
    await openPermissionSetting(code)
    // Comes after the await, so that the states are not read before the settings call has
    // resolved. If that call rejects, this read is skipped.
    answer.retry()
  })
  return (
    <BasePage title="系统权限" headerFontSize={16} backgroundColor={colors.surface}>
      <View style={styles.instruction}>
        <Text style={styles.instructionText}>
          我们只在用到时才申请权限。你可以随时在手机的系统设置里开启或关闭。
        </Text>
      </View>
      <MemberContent record={answer}>
        {(states) =>
          permissions.map(({ code, title, purpose }) => {
            // When the host reports only the location, with status 1, 位置 says 已开启 and the two
            // others say 去开启.
            const isOn = isGranted(states, code)
            return (
              <Pressable
                key={code}
                role="button"
                aria-label={`${title}，${isOn ? '已开启' : '去开启'}`}
                onPress={() => open(code)}
                style={styles.row}
              >
                <View style={styles.words}>
                  <Text style={styles.name}>{title}</Text>
                  <Text numberOfLines={1} style={styles.purpose}>
                    {purpose}
                  </Text>
                </View>
                <Text style={[styles.state, !isOn && styles.off]}>{isOn ? '已开启' : '去开启'}</Text>
                <RowArrow />
              </Pressable>
            )
          })
        }
      </MemberContent>
    </BasePage>
  )
}

/**
 * The row has a fixed height, which is why the purpose is held to one line: a longer text is cut
 * instead of making its row taller than the others.
 */
const styles = StyleSheet.create({
  instruction: { height: ypx(60), justifyContent: 'center', paddingHorizontal: ypx(16) },
  instructionText: { fontSize: ypx(12), lineHeight: ypx(18), color: colors.textFaint },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: ypx(66),
    paddingLeft: ypx(16),
    paddingRight: ypx(14),
    borderBottomWidth: 1,
    borderColor: '#f5f5f5',
  },
  words: { width: '73%', gap: ypx(4) },
  name: { fontSize: ypx(14), fontWeight: 'bold', color: '#333' },
  purpose: { fontSize: ypx(12), color: colors.textFaint },
  state: { flex: 1, textAlign: 'right', fontSize: ypx(12), color: colors.textFaint },
  off: { color: colors.brand },
})
