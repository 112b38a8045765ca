import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { NOTIFICATIONS, openPermissionSetting } from '@/common/base-core/permissions'
import { colors } from '@/common/base-core/theme'
import { CentredDialog } from '@/qv/mySetting/CentredDialog'

interface SignReminderModalProps {
  /** 1 asks for the phone's permission, anything else whether the reminder shall end. */
  isPop: number
  closeAlarm(): unknown
  closeWarnModal(): void
}

export function SignReminderModal({ isPop, closeAlarm, closeWarnModal }: SignReminderModalProps) {
  const openSettings = () => {
    closeWarnModal()
    return openPermissionSetting(NOTIFICATIONS)
  }
  const { title, text, left, right } =
    isPop === 1
      ? {
          title: '开启通知',
          text: '您未授权，请前往设置打开Torvanel通知',
          left: { label: '取消', onPress: closeWarnModal },
          right: { label: '开启', onPress: openSettings },
        }
      : {
          title: '你确定要关闭签到提醒吗？',
          text: '开启签到提醒可帮助您完成连续签到奖',
          left: { label: '马上关闭', onPress: closeAlarm },
          right: { label: '我再想想', onPress: closeWarnModal },
        }
  return (
    <CentredDialog label={title} style={styles.box} onClose={closeWarnModal}>
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      <Text style={styles.text}>{text}</Text>
      <View style={styles.buttons}>
        <Pressable role="button" onPress={left.onPress} style={styles.button}>
          <Text style={styles.label}>{left.label}</Text>
        </Pressable>
        <Pressable role="button" onPress={right.onPress} style={[styles.button, styles.filled]}>
          <Text style={[styles.label, styles.onRed]}>{right.label}</Text>
        </Pressable>
      </View>
    </CentredDialog>
  )
}

const styles = StyleSheet.create({
  box: {
    width: ypx(270),
    height: ypx(144),
    alignItems: 'center',
    paddingTop: ypx(22),
    borderRadius: ypx(12),
  },
  title: { fontSize: ypx(16), fontWeight: 'bold', color: colors.text },
  text: { marginTop: ypx(8), fontSize: ypx(12), color: colors.textSoft },
  buttons: { flexDirection: 'row', gap: ypx(14), marginTop: ypx(20) },
  button: {
    width: ypx(110),
    height: ypx(38),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colors.brand,
    borderRadius: ypx(19),
    backgroundColor: colors.surface,
  },
  filled: { backgroundColor: colors.brand },
  label: { fontSize: ypx(14), fontWeight: 'bold', color: colors.brand },
  onRed: { color: colors.surface },
})
