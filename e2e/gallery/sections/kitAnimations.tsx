/*
 * Puts each animation of the kit in a named row and drives them all from one flag, which the
 * button at the top flips. Each row turns that flag into whatever its component expects: a play
 * prop, an inverted disabled prop, or a new target number. Three of the animations report back
 * when they end, and their names are collected in the line under the button.
 */
import { type ReactNode, useState } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { BounceAnimation } from '@/qv/common-components/common/animation/BounceAnimation'
import { CardBgAnimate } from '@/qv/common-components/common/animation/CardBgAnimate'
import { MoveAnimation } from '@/qv/common-components/common/animation/MoveAnimation'
import { NumberScrollAnimation } from '@/qv/common-components/common/animation/NumberScrollAnimation'
import { PriceScrollAnimation } from '@/qv/common-components/common/animation/PriceScrollAnimation'
import { ScaleAnimation } from '@/qv/common-components/common/animation/ScaleAnimation'
import { SequentialScaleAnimation } from '@/qv/common-components/common/animation/SequentialScaleAnimation'
import { TranslateInAnimation } from '@/qv/common-components/common/animation/TranslateInAnimation'
import { YellowPriceAnimate } from '@/qv/common-components/common/animation/YellowPriceAnimate'
import { QVButton } from '@/qv/common-components/common/buttons/QVButton'

/**
 * Each part holds exactly one ¥, which the splitter below relies on.
 */
const formula = ['单点¥128', '-套餐省¥39', '=到手¥89']
/**
 * Cuts a formula part at its ¥ so that words and amount can be styled apart: '-套餐省¥39' becomes
 * prefix '-套餐省' and amount '¥39'.
 */
const split = (text: string) => {
  // Only the first two pieces are kept, so text after a second ¥ would be dropped, and text
  // without a ¥ would leave the amount undefined.
  const [prefix, amount] = text.split('¥')
  // The separator is lost in the split, so it is put back in front of the amount.
  return { prefix, amount: `¥${amount}`, suffix: '' }
}

/**
 * The group role and label let a row be found by its name, apart from the visible text that
 * repeats it.
 */
function Row({ name, children }: { name: string; children: ReactNode }) {
  return (
    <View role="group" aria-label={name} style={styles.row}>
      <Text style={styles.name}>{name}</Text>
      {children}
    </View>
  )
}

function Offer() {
  return <Text style={styles.box}>限时优惠</Text>
}

/** Everything that moves in the brand kit; the button plays it, and again lets it rest. */
export default function KitAnimations() {
  // Off at first, so the number row starts at 90 and the price row at 12 with no list of steps;
  // turning it on sends them to 2768 and 30, the latter with the steps 12, 18, 22, 30.
  const [isOn, setOn] = useState(false)
  // Only ever appended to, so an animation that ends twice is listed twice, in the order the ends
  // came in.
  const [ended, setEnded] = useState<string[]>([])
  // Returns the callback for one name. It appends to the latest list rather than the one from its
  // own render, so two animations ending close together both get recorded.
  const tell = (name: string) => () => setEnded((before) => [...before, name])
  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.list}>
      <QVButton title={isOn ? '停下' : '播放'} style={styles.button} onClick={() => setOn(!isOn)} />
      <Text>{`结束：${ended.join('、')}`}</Text>
      <Row name="跳动">
        <ScaleAnimation play={isOn}>
          <Offer />
        </ScaleAnimation>
      </Row>
      <Row name="弹起">
        <BounceAnimation playAnimate={isOn} duration={400} onBounceEnd={tell('弹起')}>
          <Offer />
        </BounceAnimation>
      </Row>
      <Row name="滑入">
        <TranslateInAnimation disabled={!isOn} duration={500} initX={750}>
          <Offer />
        </TranslateInAnimation>
      </Row>
      <Row name="移开">
        <MoveAnimation playAnimate={isOn} duration={400} translateX={200} onAnimateEnd={tell('移开')}>
          <Offer />
        </MoveAnimation>
      </Row>
      <Row name="闪光">
        <CardBgAnimate isNeedAnimation={isOn}>
          <Offer />
        </CardBgAnimate>
      </Row>
      <Row name="依次放大">
        <SequentialScaleAnimation
          circular={isOn}
          duration={300}
          textArr={['选', '好', '了'].map((text) => ({ text, style: { paddingHorizontal: 4 } }))}
        />
      </Row>
      <Row name="价格抖动">
        <YellowPriceAnimate
          isNeedAnimation={isOn}
          contentText={formula}
          colorbefor="#5A2800"
          colorAfter="#D22333"
          splitCNYWithCache={split}
        />
      </Row>
      <Row name="滚动数字">
        <NumberScrollAnimation end={isOn ? 2768 : 90} style={{ fontSize: 28 }} isShowFinished />
      </Row>
      <Row name="滚动价格">
        <PriceScrollAnimation
          price={isOn ? 30 : 12}
          animatePriceList={isOn ? [12, 18, 22, 30] : undefined}
          onAnimateEnd={tell('价格')}
        />
      </Row>
    </ScrollView>
  )
}

/**
 * Rows clip their overflow because some content starts or ends far from its place: one row slides
 * in from an initX of 750, another moves by 200.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.surface },
  list: { gap: 12, padding: 16 },
  button: { width: '100%', height: 44 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 24, minHeight: 56, overflow: 'hidden' },
  name: { width: 72, color: colors.textSoft },
  box: { padding: 12, borderRadius: rpx(16), backgroundColor: '#fff6e8', fontSize: 15 },
})
