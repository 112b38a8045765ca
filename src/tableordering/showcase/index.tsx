import { type ReactNode, useState } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { QVSelector } from '@/qv/common-components/advanced/QVAdvanceComponents'
import { QVCountBox, QVIcon, QVRadio, QVTag } from '@/qv/common-components/common/QVCommonComponents'

/** The brand kit's small components in their main variants, for designers and developers. No screen leads here. */
export default function ComponentShowcasePage() {
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <Tags />
      <CounterBoxes />
      <Icons />
      <Radios />
      <Selectors />
    </ScrollView>
  )
}

function Group({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View role="group" aria-label={title} style={styles.group}>
      <Text style={styles.title}>{title}</Text>
      <View style={styles.samples}>{children}</View>
    </View>
  )
}

const notAlone = () => ({
  colorStyle: { backgroundColor: colors.surface, textColor: '#888' },
  tagStyle: [styles.tag, styles.outlined],
  textStyle: styles.tagText,
})

function Tags() {
  return (
    <Group title="QVTag">
      <QVTag
        title="买过"
        colorStyle={{ backgroundColor: colors.page, textColor: '#111' }}
        tagStyle={[styles.tag, styles.bought]}
        textStyle={styles.tagText}
      />
      <QVTag type="tip_title" promotionTip="气泡提示#销量第一" />
      <QVTag type="quick_pickup" />
      <QVTag type="quick_pickup" radius />
      <QVTag type="quick_pickup" radius isNew />
      <QVTag title="单点不送" {...notAlone()} />
      <QVTag
        title="9折"
        colorStyle={{ backgroundColor: colors.kitRed, textColor: colors.surface }}
        tagStyle={[styles.tag, styles.lower]}
      />
      <QVTag
        title="尊享卡"
        isShowIcon
        iconType="vip"
        colorStyle={{ backgroundColor: '#5A2800', textColor: '#FAD7A0' }}
      />
      <QVTag
        title="超级好吃"
        round={false}
        colorStyle={{ backgroundColor: '#F58219', textColor: colors.surface }}
      />
      <QVTag title="比萨" type="button" />
    </Group>
  )
}

function CounterBoxes() {
  const [count, setCount] = useState(0)
  const shared = {
    count,
    maxLimit: 10,
    onPlus: () => setCount(count + 1),
    onMinus: () => setCount(count - 1),
  }
  return (
    <Group title="CounterBox">
      <QVCountBox {...shared} iconSize={48} />
      <QVCountBox {...shared} />
      <QVCountBox {...shared} iconSize={48} type="arrow" />
      <QVCountBox {...shared} type="arrow" />
      <QVCountBox
        type="spec"
        specText="2份起购"
        iconProps={{ type: 'add', size: 30, color: colors.surface }}
      />
    </Group>
  )
}

function Icons() {
  return (
    <Group title="QVIcon">
      <View style={styles.samples}>
        <QVIcon type="add" />
        <QVIcon type="subtract" />
        <QVIcon type="close" />
        <QVIcon type="check" />
      </View>
      <View style={styles.samples}>
        <QVIcon type="arrow-up" size={200} />
        <QVIcon type="arrow-down" size={200} />
        <QVIcon type="arrow-left" size={40} />
        <QVIcon type="arrow-right" size={100} />
      </View>
    </Group>
  )
}

function Radios() {
  const pale = {
    normalBorderColor: '#ddd',
    selectedBorderColor: '#ddd',
    disabledBorderColor: '#ddd',
    disabledColor: '#ddd',
  }
  const dark = { normalBorderColor: '#999' }
  return (
    <Group title="QVRadio">
      <QVRadio disabled={false} isShowIcon={false} />
      <QVRadio />
      <QVRadio colorStyle={pale} />
      <QVRadio colorStyle={dark} radioStyle={{ marginRight: rpx(6) }} />
      <QVRadio colorStyle={dark} />
    </Group>
  )
}

function Selectors() {
  const wings = {
    title: '烤翅',
    showVip: true,
    tagText: '单点不送',
    tagProps: notAlone(),
  }
  return (
    <Group title="QVSelector">
      <QVSelector {...wings} isSelected minPlusLabel="2份起购" showAttrIcon />
      <QVSelector {...wings} type="count" price={12} count={1} isSelected isRadio={false} />
      <QVSelector {...wings} type="count" price={12} count={1} isSelected isRadio />
      <QVSelector {...wings} type="text-count" price={10} count={1} />
      <QVSelector {...wings} type="text" isSelected minPlusLabel="2份起购" desc="11111112222" showAttrIcon />
    </Group>
  )
}

const styles = StyleSheet.create({
  page: {
    gap: rpx(20),
    paddingTop: rpx(180),
    paddingHorizontal: rpx(20),
    paddingBottom: rpx(40),
    backgroundColor: colors.surface,
  },
  group: { padding: rpx(16), borderWidth: 1, borderColor: '#ccc' },
  title: { marginBottom: rpx(16), fontSize: rpx(28), textAlign: 'center', color: '#111' },
  samples: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-evenly',
    gap: rpx(20),
    width: '100%',
  },
  tag: { height: rpx(32) },
  tagText: { fontSize: rpx(20) },
  bought: { marginLeft: rpx(12), borderWidth: 1, borderColor: '#F4F4F4' },
  outlined: { borderWidth: 1, borderColor: '#888' },
  lower: { marginTop: rpx(12) },
})
