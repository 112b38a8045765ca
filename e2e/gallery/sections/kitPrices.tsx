/*
 * Shows prices, tags, radios and switches in titled groups. Prices and most tags are fixed
 * samples, while one boolean feeds the interactive controls. Pressing any control wired to it
 * flips the value, so the linked radios and switches change together, some of them in the opposite
 * sense.
 */
import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { QVPrice } from '@/qv/common-components/common/QVPrice'
import { QVRadio } from '@/qv/common-components/common/QVRadio'
import { QVSwitch } from '@/qv/common-components/common/QVSwitch'
import { QVTag } from '@/qv/common-components/common/tag/QVTag'
import { Group } from '../parts/Group'

export default function KitPrices() {
  // Starts true, so the first radio and the first switch begin selected, and their inverted
  // neighbours do not.
  const [on, setOn] = useState(true)
  // Takes no argument and ignores any value a control passes, so the new state always comes from
  // the old one. The 比萨 tag calls it too, which gives that tag a visible effect in the groups
  // below.
  const flip = () => setOn((before) => !before)
  // Prices are strings, so that '12', '12.5' and '128.00' reach the component with their decimals
  // as written. Tip titles are one string with a # between the two parts, and the sample '#只有右边'
  // leaves the part before it empty. Radios without a click handler keep their given state
  // whatever the flag does, so they show the disabled, selected and resized looks side by side.
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <Group title="QVPrice">
        <QVPrice price="12.5" isSpecial />
        <QVPrice price="12" />
        <QVPrice price="20" originPrice="25" />
        <QVPrice price="20" originPrice="25" isReservePrice />
        <QVPrice price="1288.00" originPrice="1688" isSpecial isShowQi />
        <QVPrice price="128.00" originPrice="168" isShowQi inMenu isCouponScene />
        <QVPrice
          price="5.5"
          rmbPrefix="-"
          size={32}
          step={8}
          priceStyle={styles.red}
          rmbStyle={styles.red}
          rmbPrefixStyle={styles.red}
        />
        <View role="group" aria-label="短价格" style={styles.menuCard}>
          <QVPrice price="39.9" originPrice="49.9" isSpecial inMenu />
        </View>
        <View role="group" aria-label="长价格" style={styles.menuCard}>
          <QVPrice price="1288.5" originPrice="1688" isSpecial inMenu isShowQi />
        </View>
        <View style={styles.menuCard}>
          <QVPrice price="12888.00" isShowQi />
        </View>
      </Group>
      <Group title="QVTag">
        <QVTag
          title="买过"
          colorStyle={{ backgroundColor: '#F4F4F4', textColor: '#111' }}
          tagStyle={styles.outlined}
          textStyle={{ fontSize: rpx(20) }}
        />
        <QVTag type="tip_title" promotionTip="气泡提示#销量第一" />
        <QVTag type="quick_pickup" />
        <QVTag type="quick_pickup" radius />
        <QVTag type="quick_pickup" isNew />
        <QVTag type="timeout_pay" />
        <QVTag title="9折" colorStyle={{ backgroundColor: '#D22333', textColor: '#fff' }} />
        <QVTag
          title="尊享卡"
          isShowIcon
          iconType="vip"
          colorStyle={{ backgroundColor: '#5A2800', textColor: '#FAD7A0' }}
        />
        <QVTag title="热销榜第1名" isShowIcon />
        <QVTag title="辣" />
        <QVTag
          title="超级好吃"
          round={false}
          colorStyle={{ backgroundColor: '#F58219', textColor: '#fff' }}
        />
        <QVTag title="比萨" type="button" onTagClick={flip} />
        <QVTag title="这是一个很长很长很长很长很长很长很长很长很长的标签" />
        <QVTag type="tip_title" promotionTip="#只有右边" />
        <QVTag type="tip_title" promotionTip="气泡提示#放不下的部分" style={{ maxWidth: rpx(200) }} />
        <View style={styles.dark}>
          <QVTag type="tip_title" promotionTip="气泡提示#销量第一" color="white" />
          <QVTag type="quick_pickup" color="white" />
        </View>
      </Group>
      <Group title="QVRadio">
        <QVRadio isSelected={on} accessibilityLabel="选中" onClick={flip} />
        <QVRadio isSelected={!on} isShowIcon accessibilityLabel="带图标" onClick={flip} />
        <QVRadio disabled />
        <QVRadio disabled isSelected />
        <QVRadio disabled isShowIcon />
        <QVRadio isSelected size={56} iconSize={40} />
        <QVRadio colorStyle={{ normalBorderColor: '#999' }} />
      </Group>
      <Group title="QVSwitch">
        <QVSwitch checked={on} accessibilityLabel="需要餐具" onChange={flip} />
        <QVSwitch checked={!on} accessibilityLabel="开发票" onChange={flip} />
        <QVSwitch checked={on} width={50} height={28} color="#1f9d55" onChange={flip} />
      </Group>
    </ScrollView>
  )
}

/**
 * The menu card is only rpx(180) wide, so that a short price such as 39.9 and a long one such as
 * 1288.5 can be compared in the same tight space; widening it would take away the point of the
 * long samples. The dark row gives the white tags a red ground, as they would hardly show on the
 * white page.
 */
const styles = StyleSheet.create({
  page: { padding: 16, gap: 20, backgroundColor: '#fff' },
  red: { color: '#D22333' },
  menuCard: { width: rpx(180), backgroundColor: '#f8f5f3' },
  outlined: { height: rpx(32), borderWidth: 0.5, borderColor: '#ccc' },
  dark: { flexDirection: 'row', gap: 8, padding: 8, borderRadius: 6, backgroundColor: '#D22333' },
})
