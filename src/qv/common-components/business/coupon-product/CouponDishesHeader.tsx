import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { STATUS_BAR_HEIGHT } from '@/qv/common-components/common/commonComponentsConstants'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'

interface CouponDishesHeaderProps {
  title?: string
  hasStatusBarSpace?: boolean
  onBack(): void
}

/** Stands over the dishes that are picked for a coupon. */
export function CouponDishesHeader({ title, hasStatusBarSpace = true, onBack }: CouponDishesHeaderProps) {
  return (
    <View style={[styles.header, hasStatusBarSpace && styles.belowStatusBar]}>
      <View style={styles.bar}>
        <Text role="heading" numberOfLines={1} style={styles.title}>
          {title}
        </Text>
        <Pressable role="button" aria-label="返回" style={styles.back} onPress={onBack}>
          <QVIcon type="arrow-left" size={56} color="#333333" />
        </Pressable>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  header: { backgroundImage: 'linear-gradient(#FFE3DF, #FFFFFF)' },
  belowStatusBar: { paddingTop: STATUS_BAR_HEIGHT },
  bar: { alignItems: 'center', justifyContent: 'center', height: ypx(44) },
  title: { maxWidth: '76%', fontSize: ypx(17), fontWeight: '500', color: '#111111' },
  back: { position: 'absolute', left: 0, padding: ypx(8) },
})
