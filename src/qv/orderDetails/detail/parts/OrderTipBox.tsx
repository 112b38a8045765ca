import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { colors } from '@/common/base-core/theme'
import type { OrderPageContent } from '@/qv/orderDetails/wire/content'

/** The editors' small print. What they put in square brackets is a link, and ends its line. */
export function OrderTipBox({ data: [tip] = [] }: { data: OrderPageContent['orderDetailTips'] }) {
  if (!tip) return null
  const open = () =>
    nav.navigateWithAction({ url: 'qvapplinkurl://t2/', body: { h5: tip.action?.body?.h5 ?? '' } })
  return (
    <View style={styles.box}>
      <Text style={[styles.text, styles.title]}>{tip.title}</Text>
      {tip.largeText?.split('\n').map((line, place) => {
        const [, lead = line, link] = /^([^[]*)\[([^\]]*)\]/.exec(line) ?? []
        return (
          <Text key={place} style={styles.text}>
            {lead}
            {link ? (
              <Text role="link" onPress={open} style={styles.link}>
                {link}
              </Text>
            ) : null}
          </Text>
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  box: { paddingHorizontal: rpx(16), paddingTop: rpx(8) },
  title: { marginBottom: rpx(15) },
  text: { color: colors.textFaint, fontSize: rpx(24), lineHeight: rpx(36) },
  link: { color: colors.textSoft, fontWeight: '500' },
})
