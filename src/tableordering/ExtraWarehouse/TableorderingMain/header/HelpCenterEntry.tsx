import { kitPictures } from '@tableKit/kit/pictures'
import { Pressable, StyleSheet, Text } from 'react-native'
import { openLink } from '@/common/base-core/linkOpener'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { hostAddress } from '@/common/network/deployment'
import { CachedImage } from '@/platform/components/CachedImage'

const navToHelpCenter = () => openLink(`${hostAddress('res')}help/ordering.html`, '帮助中心')

export function HelpCenterEntry() {
  return (
    <Pressable accessibilityRole="link" style={styles.row} onPress={navToHelpCenter}>
      <CachedImage source={kitPictures.help_center_icon} style={styles.icon} />
      <Text style={styles.text}>帮助中心</Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', height: ypx(40), paddingBottom: ypx(5) },
  icon: { width: ypx(14), height: ypx(14), marginLeft: ypx(10), marginRight: ypx(6) },
  text: { fontSize: ypx(12), color: colors.textFaint },
})
