/*
 * Shows the birthday and, while there is none, leads through setting it. A press opens a notice,
 * its button opens the date picker, and a picked day goes to `onSave`. The only state is whether
 * the notice is up; the saved day comes back through the `birthday` prop.
 */
import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { colors } from '@/common/base-core/theme'
import { dayOf, trueTime } from '@/common/base-core/utilities/clock'
import { pickDate } from '@/platform/components/date-picker/pickDate'
import { NoticePopup } from './NoticePopup'

interface BirthdayRowProps {
  /** As "2001-02-28"; empty while it is not told. */
  birthday: string
  onSave(birthday: string): unknown
}

/**
 * A function and not a constant, so that a screen left open past midnight still gets the right
 * last day.
 */
const today = () => dayOf(trueTime())

/** The birthday, which can be told once. */
export function BirthdayRow({ birthday, onSave }: BirthdayRowProps) {
  const [isTold, setTold] = useState(false)

  async function choose() {
    // The notice goes first, so that it does not stay up together with the picker.
    setTold(false)
    const day = await pickDate({ value: '1995-01-01', min: '1920-01-01', max: today(), title: '生日' })
    // When no day comes back nothing is saved, and the row can be pressed again.
    if (day) await onSave(day)
  }
  // A birthday that is not empty locks the row: the press then only explains why. The notice, and
  // with it the picker, is reached only from an empty one.
  const press = () => (birthday ? oru.showToast('生日设置后不能修改') : setTold(true))
  return (
    <View style={styles.row}>
      <Text style={styles.title}>生日</Text>
      <View style={styles.right}>
        <Text style={birthday ? styles.day : styles.missing}>{birthday || '请选择生日'}</Text>
      </View>
      <Pressable role="button" aria-label="生日" onPress={press} style={StyleSheet.absoluteFill} />
      {isTold && (
        <NoticePopup
          title="生日只能设置一次"
          text="请选择真实的生日，生日当月可以领取生日礼，详见"
          link={{
            text: '会员权益',
            open() {
              // Closed before leaving; otherwise the notice would still be up on the way back from
              // the other page.
              setTold(false)
              void nav.navigateTo('@/qv/mineVip/equity', { code: 'BIRTHDAY' })
            },
          }}
          button="去设置"
          onPress={choose}
          onClose={() => setTold(false)}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: ypx(58),
    paddingHorizontal: ypx(12),
    backgroundColor: colors.surface,
  },
  title: { fontSize: ypx(14), color: '#333' },
  right: { width: ypx(200), alignItems: 'flex-end' },
  missing: { fontSize: ypx(14), color: '#ff0000' },
  day: { fontSize: ypx(14), color: '#333' },
})
