/*
 * Shows the kit's buttons, gradients and dashed lines on one scrolling page. The tappable samples
 * share a single handler that raises the counter at the top, so the number tells whether a press
 * got through to the handler. Disabled buttons receive the same handler, which makes a press they
 * let through visible too. The gradient and line samples below are plain display and leave the
 * counter alone.
 */
import { useState } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { GradientButton } from '@/qv/common-components/common/buttons/GradientButton'
import { QVAuthorizeButton } from '@/qv/common-components/common/buttons/QVAuthorizeButton'
import { QVButton } from '@/qv/common-components/common/buttons/QVButton'
import { QVButtonLoading } from '@/qv/common-components/common/buttons/QVButtonLoading'
import { GradientLabel } from '@/qv/common-components/common/gradients/GradientLabel'
import { QVDashedLine } from '@/qv/common-components/common/gradients/QVDashedLine'
import { QVGradient } from '@/qv/common-components/common/gradients/QVGradient'

/**
 * Served at 400 by 100, while the button that uses it is rpx(260) by rpx(72), so the picture's
 * proportions differ a little from the button's.
 */
const banner = '/pictures/banner/rice.svg?w=400&h=100'

export default function KitButtons() {
  const [taps, setTaps] = useState(0)
  // Works from the previous value, so several presses before the next render are all counted.
  const count = () => setTaps((before) => before + 1)
  // The samples pair a sized button with the unsized first one, and vary one trait at a time after
  // that: border, disabled state, icon, long text, background picture. The second gradient button
  // has no text and no stop colour, and the last label has no colours at all, which leaves those
  // cases to the components.
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <Text style={styles.taps}>{`点击次数 ${taps}`}</Text>
      <View style={styles.row}>
        <QVButton title="确定" onClick={count} />
        <QVButton title="去看看" bordered onClick={count} style={styles.wide} />
        <QVButton title="不可用" disabled onClick={count} style={styles.wide} />
        <QVButton title="可提示" disabled onDisabledClick bordered onClick={count} style={styles.wide} />
      </View>
      <View style={styles.row}>
        <QVButton title="喜欢" iconType="like" iconColor="#fff" onClick={count} style={styles.wide} />
        <QVButton
          title="超过按钮宽度的很长文字"
          onClick={count}
          style={styles.wide}
          textStyle={styles.small}
        />
        <QVButton title="图片按钮" background_image={banner} onClick={count} style={styles.picture} />
      </View>
      <View style={styles.row}>
        <QVButtonLoading
          title="加入购物车"
          style={styles.cart}
          onClick={() => {
            // Counted at once, before the wait begins, so the counter moves when the press arrives
            // and not when the work is done.
            count()
            // Resolves after one second and never rejects. Returning the promise hands the button
            // something to wait on; without the return it would get undefined.
            return new Promise((done) => setTimeout(done, 1000))
          }}
        />
        <QVAuthorizeButton onPress={count}>
          <Text style={styles.link}>登录后查看</Text>
        </QVAuthorizeButton>
      </View>
      <GradientButton
        btnText="立即领取"
        startColor="#ff7a4d"
        stopColor="#d22333"
        styleInfo={styles.pill}
        onClick={count}
      />
      <GradientButton startColor="#d22333" styleInfo={styles.pill} onClick={count} />
      <QVGradient
        gradientStopArr={[
          { offset: 0, stopColor: '#fff1e0' },
          { offset: 0.5, stopColor: '#ffe0d0' },
          { offset: 1, stopColor: '#ffc9c4' },
        ]}
        gradientStyle={styles.card}
      >
        <Text>会员专享好礼</Text>
      </QVGradient>
      <QVDashedLine />
      <QVDashedLine lineWidth={180} lineHeight={0.5} lineColor="#999" dashArray={[3, 3]} />
      <View style={styles.row}>
        <QVDashedLine direction="vertical" lineWidth={40} lineColor="#d22333" />
        <GradientLabel
          text="限时"
          startColor="#d22333"
          stopColor="#ff9a5a"
          styleInfo={styles.label}
          textStyle={styles.white}
        />
        <GradientLabel text="没有底色" styleInfo={styles.label} />
      </View>
    </ScrollView>
  )
}

/**
 * Sizes wrapped in rpx are converted by that helper, while bare numbers are taken as they are, so
 * the two kinds should not be mixed up when one is changed. The picture's radius of 36 is half its
 * height of 72, which gives fully round ends, and the hidden overflow cuts the background image to
 * that shape.
 */
const styles = StyleSheet.create({
  page: { padding: 16, gap: 16, backgroundColor: '#fff' },
  taps: { fontSize: 16 },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
  wide: { width: rpx(160), height: rpx(64) },
  small: { fontSize: rpx(26) },
  picture: { width: rpx(260), height: rpx(72), borderRadius: rpx(36), overflow: 'hidden' },
  cart: { width: rpx(220), height: rpx(92) },
  link: { fontSize: rpx(28), color: '#d22333', padding: 8 },
  pill: { borderRadius: 24 },
  card: { height: 64, borderRadius: 12 },
  label: { width: 90, height: 28, borderRadius: 6 },
  white: { color: '#fff', fontSize: 13 },
})
