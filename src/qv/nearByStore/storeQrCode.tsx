import { StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { BasePage } from '@/common/base-components/page/BasePage'
import { getArea, ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { usePage } from '@/platform/navigation/PageContext'
import { useChatCode } from './useChatCode'

/** The code of a store's chat group, large enough to be scanned from another phone. */
export default function StoreQrCodePage() {
  const { storeCode = '', activityId, name } = usePage<Record<string, string>>()?.options ?? {}
  const code = useChatCode(storeCode, activityId)
  const { top, titleBarHeight } = getArea()
  // The card stands 100 below the screen's edge, or closer to a title bar that ends later.
  const marginTop = Math.max(ypx(12), ypx(100) - top - titleBarHeight)
  return (
    <BasePage title="餐厅福利群" disableScroll backgroundColor="#f2f2f2">
      <View style={[styles.card, { marginTop }]}>
        <Text accessibilityRole="header" numberOfLines={2} style={styles.title}>
          {name || '加入餐厅福利群'}
        </Text>
        <NetworkImage src={code} mode="aspectFit" accessibilityLabel="福利群二维码" style={styles.code} />
        <Text style={styles.text}>用微信扫一扫，加入餐厅福利群</Text>
      </View>
    </BasePage>
  )
}

const styles = StyleSheet.create({
  card: {
    alignSelf: 'center',
    width: ypx(351),
    minHeight: ypx(432),
    paddingHorizontal: ypx(45),
    borderRadius: ypx(8),
    backgroundColor: colors.surface,
  },
  title: {
    marginTop: ypx(29),
    marginBottom: ypx(25),
    textAlign: 'center',
    fontSize: ypx(20),
    fontWeight: '700',
    color: '#2c3540',
  },
  code: { width: '100%', height: ypx(260), marginBottom: ypx(16) },
  text: { textAlign: 'center', fontSize: ypx(14), color: '#919aa7' },
})
