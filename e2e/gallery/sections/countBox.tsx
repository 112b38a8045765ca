/*
 * Tries QVCountBox in its variants and sends a picture flying when a dish is added. A Dish keeps
 * its own count and hands the place of its plus button to the page, which starts the one shared
 * QVFlyPoint. Presses that the box turns down are reported to the page as well, which shows the
 * name of the last such dish.
 */
import { useRef, useState } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { Confirm } from '@/common/base-components/confirm/Confirm'
import { colors } from '@/common/base-core/theme'
import {
  type CountBoxHandle,
  QVCountBox,
  type QVCountBoxProps,
} from '@/qv/common-components/common/count-box/QVCountBox'
import { type FlyPointHandle, QVFlyPoint } from '@/qv/common-components/common/fly-point/QVFlyPoint'

/**
 * Position decides the picture: index 0 takes 10401 and the last, index 10, takes 10411, so a dish
 * put in between shifts those after it. Names must differ, as they are the React keys.
 */
const dishes: [name: string, props: QVCountBoxProps][] = [
  ['超级至尊比萨', {}],
  ['意式肉酱面', { count: 2, maxLimit: 5, textCanClick: true }],
  ['香烤鸡翅', { count: 100, textCanClick: true }],
  ['十二寸拼盘', { count: 3, minLimit: 3, minusShow: true }],
  ['提拉米苏', { soldout: true }],
  ['双人套餐', { type: 'arrow', count: 1, soldout: true }],
  ['儿童餐', { type: 'spec', specText: '2份起购', iconProps: { type: 'add', size: 24, color: '#fff' } }],
  ['选规格', { type: 'spec', specText: '选规格', isShowIcon: false }],
  ['大号按钮', { count: 12, iconSize: 56, textCanClick: true }],
  ['团购装', { count: 1200, textCanClick: true }],
  [
    '店内主题色',
    {
      count: 1,
      plusStyle: { backgroundColor: '#0a7d4b', borderColor: '#0a7d4b' },
      minusIconColor: '#0a7d4b',
    },
  ],
]

/** Quantities that can be raised, lowered and typed; what is added flies to the corner of the cart. */
export default function CountBoxes() {
  // Null until QVFlyPoint is mounted; the dishes get a function that reads it when called, not the
  // value it had at render.
  const fly = useRef<FlyPointHandle>(null)
  const [refused, setRefused] = useState('')
  return (
    <View style={styles.page}>
      <Text style={styles.note}>{`最近被拒：${refused}`}</Text>
      <ScrollView contentContainerStyle={styles.list}>
        {dishes.map(([name, props], index) => (
          <Dish
            key={name}
            name={name}
            box={props}
            image={`/pictures/pizza/${10401 + index}.svg`}
            fly={(from) => fly.current?.start(from)}
            onRefused={() => setRefused(name)}
          />
        ))}
      </ScrollView>
      <QVFlyPoint ref={fly} />
      <Confirm />
    </View>
  )
}

interface DishProps {
  name: string
  box: QVCountBoxProps
  image: string
  fly: FlyPointHandle['start']
  onRefused: () => void
}

function Dish({ name, box, image, fly, onRefused }: DishProps) {
  // box.count is read once, at mounting; without one the count starts at 0.
  const [count, setCount] = useState(box.count ?? 0)
  const counter = useRef<CountBoxHandle>(null)
  // The count is raised first, so the number doesn't wait for the measuring. If no layout comes
  // back the flight is left out, but the dish stays added.
  const add = async () => {
    setCount(count + 1)
    const layout = await counter.current?.getPlusLayout()
    if (layout) fly({ x: layout.pageX, y: layout.pageY, image })
  }
  // count follows the spread box so that the state wins over the starting number; the other way
  // round, a dish with count: 2 would stay at 2. minLimit and maxLimit pass through to QVCountBox
  // and are not checked here.
  return (
    <View role="group" aria-label={name} style={styles.dish}>
      <Text style={styles.name}>{name}</Text>
      <QVCountBox
        {...box}
        ref={counter}
        count={count}
        onPlus={add}
        onMinus={() => setCount(count - 1)}
        plusDisableClick={onRefused}
        minusDisableClick={onRefused}
        onPressNum={({ currentCount }) => setCount(currentCount)}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.surface },
  note: { padding: 16, fontSize: 14, color: colors.textSoft },
  list: { paddingBottom: 80 },
  dish: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: 60,
    marginHorizontal: 16,
    borderBottomWidth: 1,
    borderBottomColor: colors.line,
  },
  name: { fontSize: 16, color: colors.text },
})
