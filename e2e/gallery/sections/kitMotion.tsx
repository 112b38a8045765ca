/*
 * Shows the swipers and the flash, expand and fade components together on one page. The looping
 * swipers are told to advance by themselves, while the card swiper follows an index held here and
 * reports changes back to it. Three buttons drive the rest: one flips a flag, one switches a
 * height, and one opens a dialog through its ref. The dialog's own button closes it through the
 * same ref.
 */
import { useRef, useState } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { QVButton } from '@/qv/common-components/common/buttons/QVButton'
import { ExpandAnimation } from '@/qv/common-components/common/ExpandAnimation'
import { FlashAnimation } from '@/qv/common-components/common/FlashAnimation'
import {
  FadeInOutLayer,
  type FadeInOutLayerHandle,
} from '@/qv/common-components/common/modal-layer/FadeInOutLayer'
import { QVPeekSwiper } from '@/qv/common-components/common/swiper/QVPeekSwiper'
import { QVSwiper } from '@/qv/common-components/common/swiper/QVSwiper'

/**
 * Also lends its colours to the first swiper, which reads them by slide index, so it needs at
 * least as many entries as that swiper has slides, now three. The ids must be unique, as the card
 * swiper is told to take its keys from them.
 */
const cards = [
  { id: 6, name: 'Velocard', color: '#ffe1d6' },
  { id: 7, name: '尊享卡', color: '#fbe3bc' },
  { id: 40, name: '臻味卡', color: '#dcebe0' },
]

export default function KitMotion() {
  // Null until the layer is mounted, hence the optional calls in the buttons that open and close
  // it.
  const layer = useRef<FadeInOutLayerHandle>(null)
  const [flashing, setFlashing] = useState(false)
  // Goes to the card swiper as current and is set by its onChangeIndex, so the margins, which
  // depend on it, are worked out afresh after each move.
  const [card, setCard] = useState(0)
  // Switches between 60 and 120, as the button sets it to 180 minus the old value: 180 - 60 = 120,
  // then 180 - 120 = 60. A new starting value needs a new sum, or the two heights change.
  const [height, setHeight] = useState(60)
  // Keeps the text of the last slide pressed, which shows whether a press reaches the slide inside
  // a moving swiper.
  const [opened, setOpened] = useState('')
  // The end cards get smaller outer margins, having no neighbour to reveal there. With three
  // cards, index 0 has 12px before and 65px after, index 1 has 73px and 65px, and index 2 has 73px
  // and 4px.
  const last = cards.length - 1
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <QVSwiper
        dataArr={['一', '二', '三']}
        swiperStyle={styles.banner}
        autoplay
        circular
        interval={2500}
        showDots
        renderSwiperItem={(text, index) => (
          <Pressable
            accessibilityRole="button"
            style={[styles.fill, { backgroundColor: cards[index].color }]}
            onPress={() => setOpened(text)}
          >
            <Text style={styles.big}>{text}</Text>
          </Pressable>
        )}
      />
      <Text>{`点开：${opened}`}</Text>
      <QVSwiper
        dataArr={['公告：今日全场包邮', '公告：新品上市']}
        swiperStyle={styles.notice}
        autoplay
        circular
        vertical
        disableTouch
        interval={2000}
        renderSwiperItem={(text) => <Text style={styles.line}>{text}</Text>}
      />
      <QVPeekSwiper
        dataArr={cards}
        keyExtractor="id"
        swiperStyle={{ width: rpx(670), height: 120 }}
        itemStyle={{ width: rpx(500) }}
        swiperProps={{
          current: card,
          nextMargin: card === last ? '4px' : '65px',
          previousMargin: card === 0 ? '12px' : '73px',
          placeHoldWidth: 24,
        }}
        onChangeIndex={setCard}
        renderSwiperItem={({ name, color }) => (
          <View style={[styles.card, { backgroundColor: color }]}>
            <Text>{name}</Text>
          </View>
        )}
      />
      <FlashAnimation
        animation_play_state={flashing ? 'running' : 'paused'}
        animation_play_state_paused={2400}
        animation_view_loading_completed
        styles={styles.flash}
      >
        <Text>闪动的卡片</Text>
      </FlashAnimation>
      <View style={styles.row}>
        <QVButton title="闪动" style={styles.button} onClick={() => setFlashing((before) => !before)} />
        <QVButton title="展开" style={styles.button} onClick={() => setHeight((before) => 180 - before)} />
        <QVButton title="弹层" style={styles.button} onClick={() => layer.current?.openAction()} />
      </View>
      <ExpandAnimation expandHeight={height}>
        <Text>{'第一行\n第二行\n第三行\n第四行\n第五行\n第六行'}</Text>
      </ExpandAnimation>
      <FadeInOutLayer ref={layer} containerStyle={styles.dialog}>
        <Text>【以下餐品或优惠将移除】</Text>
        <QVButton title="确认" style={styles.button} onClick={() => layer.current?.closeAction()} />
      </FadeInOutLayer>
    </ScrollView>
  )
}

/**
 * The notice height and its line height are both 32, so one line fills the vertical swiper
 * exactly; change them together. The same goes for the card's rpx(500) width and 120 height, which
 * repeat the item width and swiper height given in the JSX.
 */
const styles = StyleSheet.create({
  page: { padding: 16, gap: 16, backgroundColor: '#fff' },
  banner: { width: '100%', height: 120, borderRadius: 12, overflow: 'hidden' },
  fill: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  big: { fontSize: 32 },
  notice: { height: 32 },
  line: { lineHeight: 32 },
  card: { width: rpx(500), height: 120, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
  flash: { padding: 16, borderRadius: 8 },
  row: { flexDirection: 'row', gap: 12 },
  button: { width: rpx(160), height: rpx(64) },
  dialog: {
    width: rpx(640),
    padding: 20,
    gap: 20,
    borderRadius: 12,
    alignItems: 'center',
    backgroundColor: '#fff',
  },
})
