import { StyleSheet, Text, View } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { rpx, screen } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { CachedImage } from '@/platform/components/CachedImage'

/** Says in place of a survey why there is none. */
export const SurveyState = ({ picture, message }: { picture: string; message: string }) => (
  <BasePage title="用餐调研" backgroundColor={colors.surface} disableScroll>
    <View style={styles.box}>
      <CachedImage source={{ uri: picture }} resizeMode="contain" style={styles.picture} />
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
