/*
 * Lets the member pick one of two app icons and has the phone put it in place. The phone's own
 * answer about the present icon decides which choice is marked; a tap sends the new type to the
 * phone, tells how it went and then asks again. The page keeps no choice of its own.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { useAnswer } from '@/common/base-core/hooks/useAnswer'
import { ypx } from '@/common/base-core/metrics'
import { oru } from '@/common/base-core/oru'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'
import { BrandMark } from '@/qv/myHome/BrandMark'
import { MemberContent } from '@/qv/myHome/MemberContent'
import { IconType, QvAppIconImpl } from './QvAppIconImpl'

/**
 * `type` is the enum's number, 0 or 1, and the only part that reaches the phone. The colours
 * merely paint a likeness on this page, so changing them leaves the real icon as it is.
 */
const choices = [
  { type: IconType.typeDefault, name: '标准图标', ground: colors.brand, ink: '#ffffff' },
  { type: IconType.typeVip, name: '会员图标', ground: '#2a2520', ink: '#f1c87c' },
]

/** "应用图标": how the app looks on the phone's home screen. */
export default function AppIconPage() {
  const answer = useAnswer(QvAppIconImpl.getAppIconType)
  const choose = useOneAtATime(async (type: number) => {
    try {
      // On a phone that lacks this call the promise is rejected, and the tap ends in the same
      // toast as any other failure.
      await QvAppIconImpl.setAppIconType(type)
      oru.showToast('图标已更换')
    } catch {
      oru.showToast('图标没有换成，请稍后再试')
    }
    // Asked after success and failure alike, so that the mark follows what the phone reports and
    // not what was tapped.
    answer.retry()
  })
  // With `chosen` 0, a tap on type 0 stops at the comparison and type 1 alone goes on to `choose`.
  // A number that fits neither type leaves both unmarked, and both can be tapped.
  return (
    <BasePage title="应用图标" headerFontSize={16} backgroundColor={colors.surface}>
      <MemberContent record={answer}>
        {(chosen) => (
          <View role="radiogroup" aria-label="应用图标" style={styles.choices}>
            {choices.map(({ type, name, ground, ink }) => (
              <Pressable
                key={type}
                role="radio"
                aria-label={name}
                aria-checked={type === chosen}
                onPress={() => type !== chosen && choose(type)}
                style={styles.choice}
              >
                <View style={[styles.frame, type === chosen && styles.chosen]}>
                  <View style={[styles.icon, { backgroundColor: ground }]}>
                    <BrandMark size={ypx(54)} color={ink} ground={ground} />
                  </View>
                </View>
                <Text style={[styles.name, type === chosen && styles.chosenName]}>{name}</Text>
              </Pressable>
            ))}
          </View>
        )}
      </MemberContent>
    </BasePage>
  )
}

/**
 * The frame has its border at all times, transparent until chosen, so that marking an icon does
 * not shift the layout.
 */
const styles = StyleSheet.create({
  choices: { flexDirection: 'row', justifyContent: 'space-evenly', paddingTop: ypx(48) },
  choice: { alignItems: 'center', gap: ypx(12) },
  frame: { padding: ypx(5), borderWidth: 2, borderColor: 'transparent', borderRadius: ypx(24) },
  chosen: { borderColor: colors.brand },
  icon: {
    width: ypx(84),
    height: ypx(84),
    borderRadius: ypx(18),
    alignItems: 'center',
    justifyContent: 'center',
  },
  name: { fontSize: ypx(14), color: colors.textSoft },
  chosenName: { color: colors.brand, fontWeight: '600' },
})
