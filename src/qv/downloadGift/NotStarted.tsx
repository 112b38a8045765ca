import { StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import emptyBox from '@/qv/common-components/common/common-error-view/img/emptyBox.svg'

export const NotStarted = () => (
  <View style={styles.view}>
    <NetworkImage src={emptyBox} needDefaultImage={false} style={styles.picture} />
    <Text style={styles.title}>抱歉，活动还没开始～</Text>
    <Text style={styles.text}>请耐心等待</Text>
  </View>
)

const styles = StyleSheet.create({
  view: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.surface },
  picture: { width: rpx(456), height: rpx(404) },
  title: { marginTop: rpx(24), fontSize: rpx(32), color: colors.text },
  text: { marginTop: rpx(12), fontSize: rpx(26), color: colors.textFaint },
})
