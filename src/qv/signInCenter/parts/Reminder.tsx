/*
 * Shows the sign-in reminder's row and puts a question between the customer and the switch where
 * one is needed. A press does not change `isOn` here: the parent owns it, and the row asks for a
 * change through `onSwitch`. Switching on goes straight there if notifications are allowed, while
 * switching off waits for the answer in the modal.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { oru } from '@/common/base-core/oru'
import { NOTIFICATIONS } from '@/common/base-core/permissions'
import { colors } from '@/common/base-core/theme'
import { QVSwitch } from '@/qv/common-components/common/QVSwitch'
import { isGranted, readPermissions } from '@/qv/securityPrivacy/permissions'
import { SignReminderModal } from '@/qv/signInCenter/SignReminderModal'

interface ReminderProps {
  isOn: boolean
  /** Tells whether the choice was kept. */
  onSwitch(isOn: boolean): Promise<boolean | undefined>
}

/**
 * Zero is a question too, so the row compares `question` with undefined; a truthiness test would
 * never show the closing one.
 */
const [CLOSING, PERMISSION] = [0, 1]

/** A phone that does not tell what the app may do is taken at its word when the message comes. */
const mayNotify = () =>
  readPermissions().then(
    (states) => isGranted(states, NOTIFICATIONS),
    () => true,
  )

export function Reminder({ isOn, onSwitch }: ReminderProps) {
  const [question, setQuestion] = useState<number>()
  const close = () => setQuestion(undefined)
  async function toggle() {
    if (isOn) return setQuestion(CLOSING)
    if (!(await mayNotify())) return setQuestion(PERMISSION)
    // The toast waits for a truthy answer, so a choice that was not kept, false or undefined, is
    // not announced.
    if (await onSwitch(true)) oru.showToast('签到提醒已开启')
  }
  return (
    <View style={styles.row}>
      <View style={styles.words}>
        <Text style={styles.title}>签到提醒</Text>
        <Text style={styles.hint}>每天提醒我，不错过连签奖励</Text>
      </View>
      <QVSwitch accessibilityLabel="签到提醒" unCheckedColor="#d8d8d8" checked={isOn} onChange={toggle} />
      {question !== undefined && (
        <SignReminderModal
          isPop={question}
          closeWarnModal={close}
          closeAlarm={() => {
            // The modal goes at once and does not wait for `onSwitch` to settle.
            close()
            return onSwitch(false)
          }}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  words: { flex: 1, gap: ypx(2) },
  title: { fontSize: ypx(14), color: colors.text },
  hint: { fontSize: ypx(12), color: colors.textFaint },
})
