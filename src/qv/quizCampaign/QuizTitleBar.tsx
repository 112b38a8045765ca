import { StyleSheet, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { getArea, ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { backPicture } from '@/common/marketing/pictures'
import { QuizRuleTag, type QuizRuleTagProps } from './QuizRuleTag'

/** Lies over the quiz: the way back, and the one to the rules. */
export function QuizTitleBar(rules: QuizRuleTagProps) {
  const { top, titleBarHeight } = getArea()
  return (
    <View style={[styles.bar, { top, height: titleBarHeight }]}>
      <ThrottleButton accessibilityLabel="返回" style={styles.back} onClick={() => nav.navigateBack()}>
        <NetworkImage src={backPicture} needDefaultImage={false} style={styles.icon} />
      </ThrottleButton>
      <QuizRuleTag {...rules} style={styles.rules} />
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    right: 0,
    left: 0,
    zIndex: 200,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    pointerEvents: 'box-none',
  },
  back: { marginLeft: ypx(10) },
  icon: { width: ypx(28), height: ypx(28) },
  rules: {},
})
