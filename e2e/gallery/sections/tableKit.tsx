/*
 * Lays out the small widgets of the table kit on one scrolling page, in titled groups with fixed
 * sample data. A few respond to a tap: the price rolls through a list of amounts, a toast appears,
 * the slide samples move between their two positions, and a panel opens from the last button. The
 * page holds the state for the slides and the panel, while the rolling price keeps its own. The
 * toast and the panel are driven through handles kept in refs.
 */
import { TableLoading } from '@table/published/loading'
import { AiLayout } from '@tableKit/kit/AiLayout'
import { Bubble } from '@tableKit/kit/Bubble'
import { Egg } from '@tableKit/kit/Egg'
import { FloatLayoutUseType } from '@tableKit/kit/FloatLayoutUseType'
import { Giftoast, type GiftoastHandle } from '@tableKit/kit/Giftoast'
import { Gradient } from '@tableKit/kit/Gradient'
import { GradientButton } from '@tableKit/kit/GradientButton'
import { Header, Headerhm } from '@tableKit/kit/Header'
import { HeaderLayout } from '@tableKit/kit/HeaderLayout'
import { ImageText } from '@tableKit/kit/ImageText'
import { useData } from '@tableKit/kit/itempriceHooks'
import { type KitPicture, kitPictures } from '@tableKit/kit/pictures'
import { RefillTag } from '@tableKit/kit/RefillTag'
import type { SheetHandle } from '@tableKit/kit/SlidingSheet'
import { XAddTag } from '@tableKit/kit/XAddTag'
import { useRef, useState } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { CachedImage } from '@/platform/components/CachedImage'
import { transition } from '@/platform/motion'
import { PageLinkButton } from '@/tableordering/ExtraWarehouse/TableorderingHome/parts/PageLinkButton'
import { Group } from '../parts/Group'

/**
 * The const assertion keeps the literal names, which FloatLayoutUseType needs as its type
 * argument. They also serve as labels and React keys.
 */
const slides = ['UP', 'DOWN', 'LEFT_RIGHT', 'RIGHT_LEFT'] as const
/**
 * The second message has no picture. The second Bubble takes the list from index 1, so it shows
 * that message alone.
 */
const messages = [
  { message: '王小姐加了 2 份超级至尊比萨', picture: '/pictures/avatar/1.svg' },
  { message: '点这里刷新' },
]

/**
 * The roll ends on 10, the same as the resting price, so the figure does not jump when the still
 * text returns. As 10 occurs twice, the rows are keyed by position and not by amount.
 */
const amounts = ['5', '10', '20', '10']

/** A price that rolls with a tap. */
function RollingPrice() {
  // A tap sets this to true, which swaps the empty list for the amounts; the end of the animation
  // sets it back. Another tap during the roll changes nothing, since the value is already true.
  const [isRolling, setRolling] = useState(false)
  // The hook's result is spread over two layers: ref and playAnimate belong to the still price,
  // animateStyle and itemList to the moving column.
  const roll = useData({
    price: '10',
    animatePriceList: isRolling ? amounts : [],
    // Without this reset the state would stay true, and a second tap would leave the list
    // unchanged and start no new roll.
    onAnimateEnd: () => setRolling(false),
  })
  // The column lies over the still price, and the box clips what sticks out. While the roll plays,
  // the still price turns transparent but remains in the layout, so the box keeps its size.
  return (
    <Pressable accessibilityRole="button" style={styles.priceBox} onPress={() => setRolling(true)}>
      <Text ref={roll.ref} style={[styles.price, roll.playAnimate && styles.unseen]}>
        {roll.price}
      </Text>
      <View style={[styles.column, roll.animateStyle]}>
        {roll.itemList.map((item, row) => (
          <Text key={row} style={styles.price}>
            {item}
          </Text>
        ))}
      </View>
    </Pressable>
  )
}

/** The widgets that the screens at the table share. */
export default function TableKit() {
  // True for as long as AiLayout is mounted. Opening sets it directly, but closing goes through
  // the sheet's handle and waits for onClose to set it to false. Setting it to false in the button
  // would remove the sheet at once, with no chance to play its closing.
  const [panel, setPanel] = useState(false)
  // Holds one slide type at a time, so pressing another sample sends the earlier one back to its
  // start. Undefined means that all four rest at the start.
  const [leaving, setLeaving] = useState<string>()
  // Filled through onRef when the panel hands over its handle; the button reads it only while
  // panel is true.
  const layout = useRef<SheetHandle>(null)
  const toast = useRef<GiftoastHandle>(null)
  // The toast and the panel stand beside the ScrollView, not in it, so they keep their place while
  // the page scrolls. The pictures group goes through the keys of kitPictures, so an image added
  // there shows up here without a change.
  return (
    <View style={styles.page}>
      <ScrollView>
        <Header title="选择就餐人数和一个放不下的很长很长的标题，后面的就看不见了" />
        <Headerhm title="今日订单" />
        <HeaderLayout isNotShow bg="/pictures/banner/festival.svg?w=750&h=120">
          <ImageText imageIcon="shopp" imageTitle="购物车" />
        </HeaderLayout>
        <View style={styles.list}>
          <Group title="ImageText">
            {(['quan', 'hui', 'zeng', 'prime', 'card', 'VJ', 'money_icon'] as const).map((icon) => (
              <ImageText key={icon} imageIcon={icon} imageTitle={icon} />
            ))}
          </Group>
          <Group title="pictures">
            {Object.keys(kitPictures).map((name) => (
              <CachedImage key={name} source={kitPictures[name as KitPicture]} style={styles.picture} />
            ))}
          </Group>
          <Group title="tags">
            <RefillTag />
            <RefillTag height={32} />
            <XAddTag addFoodNum={3} />
          </Group>
          <Group title="GradientButton">
            <GradientButton width={320} height={88}>
              <Text style={styles.white}>去结算</Text>
            </GradientButton>
            <GradientButton width={200} height={88} radius={[44, 0, 44, 0]}>
              <Text style={styles.white}>加菜</Text>
            </GradientButton>
          </Group>
          <Group title="Gradient">
            <Gradient
              text="会员专享"
              startColor="#FFE3B8"
              stopColor="#E0912B"
              customStyle={styles.gradient}
              textStyle={styles.brown}
            />
            <Gradient text="没有颜色" customStyle={styles.gradient} textStyle={styles.brown} />
          </Group>
          <Group title="rolling price, Giftoast">
            <RollingPrice />
            <Pressable accessibilityRole="button" onPress={() => toast.current?.showToast()}>
              <Text>保存喜好</Text>
            </Pressable>
          </Group>
          <Group title="Egg">
            <Egg customStyle={styles.egg} />
          </Group>
          <Group title="PageLinkButton, TableLoading">
            <PageLinkButton pageName="start" />
            <PageLinkButton pageName="start" text="去首页" />
            <View style={styles.waiting}>
              <TableLoading />
            </View>
          </Group>
          <Group title="Bubble">
            <View style={styles.bubbles}>
              <Bubble infoList={messages} />
              <Bubble
                infoList={messages.slice(1)}
                rightIcon={kitPictures.selectSeatBack}
                positionInfo={{ style: { right: 0, top: 0 }, arrowDirection: { top: true } }}
              />
            </View>
          </Group>
          <Group title="slides">
            {slides.map((type) => {
              // Gives the two ends of the movement for a box of 60 by 60: the first is the resting
              // state, the second the state after leaving.
              const [start, stop] = FloatLayoutUseType({ type, width: 60, height: 60 })
              // After a press on UP, leaving is 'UP' and that sample takes its stop values while
              // the other three keep their start. A second press clears leaving and the sample
              // moves back. The transition of 300 on transform and opacity turns the switch into a
              // movement.
              const { translateX, translateY, opacity } = leaving === type ? stop : start
              return (
                <Pressable
                  key={type}
                  accessibilityRole="button"
                  style={styles.window}
                  onPress={() => setLeaving(leaving === type ? undefined : type)}
                >
                  <Text
                    style={[
                      styles.slide,
                      transition('transform, opacity', 300),
                      { opacity, transform: [{ translateX }, { translateY }] },
                    ]}
                  >
                    {type}
                  </Text>
                </Pressable>
              )
            })}
          </Group>
          <Pressable
            accessibilityRole="button"
            onPress={() => (panel ? layout.current?.close() : setPanel(true))}
          >
            <Text>{panel ? '收起推荐' : '打开推荐'}</Text>
          </Pressable>
        </View>
      </ScrollView>
      <Giftoast ref={toast} />
      {panel && (
        <AiLayout
          height={300}
          showHeight={220}
          onRef={(handle) => {
            // The handle is kept for the button above, whose next press calls close on it.
            layout.current = handle
          }}
          onClose={() => setPanel(false)}
        >
          <View style={styles.panel}>
            <Text>搭配推荐</Text>
          </View>
        </AiLayout>
      )}
    </View>
  )
}

/**
 * The list's bottom padding of 300 equals the height given to AiLayout, which leaves room to
 * scroll the last button above the open panel. The still and the rolling price share one style, so
 * their lines are equally high and the digits line up. A window is as large as its slide and hides
 * the overflow, so a label that moves out disappears at the edge.
 */
const styles = StyleSheet.create({
  waiting: { width: 200, height: 160 },
  page: { flex: 1, backgroundColor: '#fff' },
  list: { padding: 16, gap: 16, paddingBottom: 300 },
  picture: { width: 28, height: 28, backgroundColor: '#ccc' },
  egg: { width: 30, height: 30, backgroundColor: '#eee' },
  gradient: { width: 100, height: 30, borderRadius: 8 },
  brown: { color: '#7a4a10' },
  priceBox: { overflow: 'hidden', backgroundColor: '#eee' },
  price: { fontSize: 16, lineHeight: 30, fontWeight: '600', color: '#d22333' },
  unseen: { opacity: 0 },
  column: { position: 'absolute', top: 0, left: 0 },
  white: { color: '#fff', fontSize: 16 },
  bubbles: { width: '100%', height: 130 },
  window: { width: 70, height: 70, overflow: 'hidden', backgroundColor: '#eee' },
  slide: { width: 70, height: 70, fontSize: 10, backgroundColor: '#fdd' },
  panel: {
    flex: 1,
    padding: 16,
    backgroundColor: '#ffe9d8',
    borderTopLeftRadius: 12,
    borderTopRightRadius: 12,
  },
})
