import { useRef, useState } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { CachedImage } from '@/platform/components/CachedImage'
import { transition } from '@/platform/motion'
import { AddButton } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-component/kit/AddButton'
import {
  AiLayout,
  type AiLayoutHandle,
} from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-component/kit/AiLayout'
import { Bubble } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-component/kit/Bubble'
import { Egg } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-component/kit/Egg'
import { FloatLayoutUseType } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-component/kit/FloatLayoutUseType'
import { GradientButton } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-component/kit/GradientButton'
import {
  Header,
  Headerhm,
} from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-component/kit/Header'
import { HeaderLayout } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-component/kit/HeaderLayout'
import { ImageText } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-component/kit/ImageText'
import { PulseRing } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-component/kit/PulseRing'
import {
  type KitPicture,
  kitPictures,
} from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-component/kit/pictures'
import { RefillTag } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-component/kit/RefillTag'
import { XAddTag } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-component/kit/XAddTag'
import { Group } from '../parts/Group'

const slides = ['UP', 'DOWN', 'LEFT_RIGHT', 'RIGHT_LEFT'] as const
const messages = [
  { message: '王小姐加了 2 份超级至尊比萨', picture: '/pictures/avatar/1.svg' },
  { message: '点这里刷新' },
]

/** The widgets that the screens at the table share. */
export default function TableKit() {
  const [panel, setPanel] = useState(false)
  const [leaving, setLeaving] = useState<string>()
  const layout = useRef<AiLayoutHandle>(null)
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
          <Group title="AddButton, PulseRing, Egg">
            <AddButton title="加购" picture="/pictures/pizza/10101.svg" onPress={() => {}} />
            <View>
              <GradientButton width={320} height={80} radius={44}>
                <Text style={styles.white}>去凑单</Text>
              </GradientButton>
              <PulseRing />
            </View>
            <Egg customStyle={styles.egg} />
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
              const [start, stop] = FloatLayoutUseType({ type, width: 60, height: 60 })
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
      {panel && (
        <AiLayout
          height={300}
          showHeight={220}
          onRef={(handle) => {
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

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#fff' },
  list: { padding: 16, gap: 16, paddingBottom: 300 },
  picture: { width: 28, height: 28, backgroundColor: '#ccc' },
  egg: { width: 30, height: 30, backgroundColor: '#eee' },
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
