import { StyleSheet, Text, View } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { rpx, screen } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { CachedImage, drawnPicture, type Picture } from '@/platform/components/CachedImage'

const sheet = (sign: string) =>
  drawnPicture(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 400 300" fill="none" stroke-linecap="round" stroke-linejoin="round"><ellipse cx="200" cy="272" rx="130" ry="14" fill="#f3ede6"/><rect x="116" y="34" width="168" height="224" rx="14" fill="#fff" stroke="#eadfd2" stroke-width="4"/><rect x="164" y="20" width="72" height="30" rx="10" fill="#d65a4a"/><g stroke="#e3d6c6" stroke-width="9"><path d="M178 92H258M178 132H258M178 172H228"/></g><g stroke="#d65a4a" stroke-width="7"><path d="M138 92l8 8 14-16M138 132l8 8 14-16"/></g><circle cx="276" cy="222" r="42" fill="#d65a4a"/><g stroke="#fff" stroke-width="9">${sign}</g></svg>`,
  )

export const endedPicture = sheet('<path d="M256 222l14 15 26-30"/>')
export const notStartedPicture = sheet('<path d="M276 198V224L294 234"/>')

/** Says in place of a survey why there is none. */
export const SurveyState = ({ picture, message }: { picture: Picture; message: string }) => (
  <BasePage title="用餐调研" backgroundColor={colors.surface} disableScroll>
    <View style={styles.box}>
      <CachedImage source={picture} style={styles.picture} />
      <Text style={styles.message}>{message}</Text>
    </View>
  </BasePage>
)

const styles = StyleSheet.create({
  box: {
    height: screen.height * 0.7,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.surface,
  },
  picture: { width: rpx(400), aspectRatio: 4 / 3 },
  message: {
    marginTop: rpx(24),
    paddingHorizontal: rpx(60),
    fontSize: rpx(28),
    color: colors.text,
    textAlign: 'center',
  },
})
