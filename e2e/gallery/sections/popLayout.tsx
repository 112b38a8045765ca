/*
 * Shows one pop-up product sheet in three variants, chosen by the button that opens it. The button
 * stores its name in kind, and the picture, the sticky header and the body of the sheet are
 * derived from that name on the next render. The measured heights of the body's blocks and the
 * presses on the tabs go out as events through eventCenter, while changeRoundListIndex lets the
 * sheet set the same tab state from its side. The open and close callbacks write to the line of
 * text at the top of the page.
 */
import { useRef, useState } from 'react'
import { type LayoutChangeEvent, Pressable, StyleSheet, Text, View } from 'react-native'
import { Confirm } from '@/common/base-components/confirm/Confirm'
import { getArea, rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { eventCenter } from '@/platform/events'
import { QVButton } from '@/qv/common-components/common/buttons/QVButton'
import { QVCountBox } from '@/qv/common-components/common/count-box/QVCountBox'
import { PopLayout } from '@/qv/common-components/common/detail-float-layout/PopLayout'
import type { PartLayout } from '@/qv/common-components/common/detail-float-layout/usePartInView'
import { QVNetImage } from '@/qv/common-components/common/net-image/QVNetImage'

/**
 * Read once when the module loads, so later renders keep using the same two numbers. PopLayout
 * gets them separately and also as a sum in top_hold_min_height, so they have to come from the
 * same reading.
 */
const { top: screenTop, titleBarHeight } = getArea()
/**
 * The order of the keys is the order of the rounds on screen. The first option of a round is drawn
 * as picked, such as 经典手拍 under 饼底, and nothing here changes that choice. Options serve as React
 * keys, so a round must not hold the same one twice.
 */
const rounds = {
  饼底: ['经典手拍', '芝心', '薄脆', '拉丝厚底'],
  酱料: ['番茄', '黑椒', '蒜香', '照烧', '奶油'],
  加料: ['双倍芝士', '菌菇', '培根', '玉米粒', '菠萝', '橄榄'],
  口味: ['正常', '少盐', '多辣', '不要洋葱'],
}

/**
 * Called with a name during render, it returns the layout handler for that block. A selection
 * block 600 high that starts at 450 sends { layout_name: 'selection', height: 600, y: 450 }. The y
 * is relative to the parent view, and the two reported blocks sit in a fragment, which adds no
 * view, so their offsets share one origin.
 */
const report =
  (layout_name: PartLayout['layout_name'], more = {}) =>
  (event: LayoutChangeEvent) => {
    const { height, y } = event.nativeEvent.layout
    // Fields in more are spread last, so they would replace a height or y of the same name.
    eventCenter.trigger('ON_COMBO_LAYOUT_LISTENER', { layout_name, height, y, ...more })
  }

/** A product over the page, with a wide picture or a square one, or with little to say. */
export default function PopLayouts() {
  const sheet = useRef<PopLayout>(null)
  // Empty until the first press. The empty name matches neither 宽图 nor 短内容, so the body then has
  // the square picture together with the tabs and rounds.
  const [kind, setKind] = useState('')
  const [log, setLog] = useState('')
  // Shared by the sticky tabs and the copy inside the body, so both mark the same tab.
  const [tab, setTab] = useState(0)
  // The range 1 to 9 is handed to QVCountBox as its limits; the handlers below apply no bound of
  // their own.
  const [count, setCount] = useState(1)
  const open = (name: string) => () => {
    setKind(name)
    setTab(0)
    // Opening waits until this handler has returned. A direct call would run while the sheet still
    // holds the props of the previous kind, because the state set above takes effect only with a
    // later render.
    queueMicrotask(() => sheet.current?.open({ zIndex: 9999 }))
  }
  // Tab 0 sends 'selection' and tab 1 sends 'detail'. The state is set here as well, so the
  // highlight moves without waiting for the sheet to report back.
  const choose = (index: number) => () => {
    setTab(index)
    eventCenter.trigger('ON_SHOW_MORE_CLICK', { click_type: index === 0 ? 'selection' : 'detail' })
  }
  // Kept as a function because the sheet takes its sticky header as one; the body calls it for a
  // second copy.
  const tabs = () => (
    <View style={styles.tabs}>
      {['选择规格', '商品详情'].map((name, index) => (
        <Pressable
          key={name}
          role="tab"
          aria-selected={tab === index}
          style={styles.tab}
          onPress={choose(index)}
        >
          <Text style={[styles.tabText, tab === index && styles.chosen]}>{name}</Text>
        </Pressable>
      ))}
    </View>
  )
  // The wide variant differs in three places that belong together: it passes long_image, pulls the
  // picture up by the height of the title bar, and uses the fixed wide size instead of a square.
  const isWide = kind === '宽图'
  // Side of the square picture. If rpx(430) gives 215 and the title bar is 44 high, the side is
  // 171.
  const picture = rpx(430) - titleBarHeight
  return (
    <View style={styles.page}>
      <Text>{`最近：${log}`}</Text>
      {['宽图', '方图', '短内容'].map((name) => (
        <QVButton key={name} title={name} style={styles.button} onClick={open(name)} />
      ))}
      <PopLayout
        ref={sheet}
        title="超级至尊比萨"
        titleLines={1}
        titleBarHeight={titleBarHeight}
        screenTop={screenTop}
        top_hold_min_height={titleBarHeight + screenTop}
        long_image={isWide ? '/pictures/pizza/10401.svg' : undefined}
        product="超级至尊比萨_10401"
        getType="单品"
        bottomPosition={170}
        renderStickyHeader={kind === '短内容' ? undefined : tabs}
        changeRoundListIndex={setTab}
        customBottom
        renderBottom={
          <View style={styles.footer}>
            <QVCountBox
              textCanClick
              count={count}
              minLimit={1}
              maxLimit={9}
              onPlus={() => setCount(count + 1)}
              onMinus={() => setCount(count - 1)}
              onPressNum={({ currentCount }) => setCount(currentCount)}
            />
            <QVButton title="记住喜好" style={styles.add} onClick={() => sheet.current?.showToast()} />
          </View>
        }
        onOpen={() => setLog('已打开')}
        onClose={() => setLog('已关闭')}
      >
        <View style={[styles.picture, isWide && { marginTop: -titleBarHeight }]}>
          <QVNetImage
            newBgImage
            src="/pictures/pizza/10401.svg"
            mode="aspectFill"
            style={isWide ? styles.wide : { width: picture, height: picture }}
          />
        </View>
        {kind !== '短内容' && (
          <>
            <View onLayout={report('combo_title')}>{tabs()}</View>
            <View onLayout={report('selection')}>
              {Object.entries(rounds).map(([round, options]) => (
                <View key={round} style={styles.round}>
                  <Text style={styles.roundTitle}>{round}</Text>
                  <View style={styles.options}>
                    {options.map((option, index) => (
                      <Text key={option} style={[styles.option, index === 0 && styles.picked]}>
                        {option}
                      </Text>
                    ))}
                  </View>
                </View>
              ))}
            </View>
            <Text style={styles.roundTitle}>商品详情</Text>
            {[1, 2, 3].map((index) => (
              <QVNetImage
                key={index}
                src={`/pictures/banner/${index}.svg?w=750&h=600`}
                style={styles.detail}
              />
            ))}
          </>
        )}
        <View style={styles.end} />
      </PopLayout>
      <Confirm />
    </View>
  )
}

/**
 * The footer is positioned absolutely and takes no room in the flow, so end adds a blank strip of
 * rpx(170) after the content to let the last picture scroll clear of it.
 */
const styles = StyleSheet.create({
  page: { flex: 1, gap: 12, padding: 16, backgroundColor: colors.surface },
  button: { width: '100%', height: 44 },
  picture: { alignItems: 'center', marginBottom: rpx(12) },
  wide: { width: rpx(750), height: rpx(408) },
  tabs: { flexDirection: 'row', justifyContent: 'center', gap: 48, backgroundColor: '#fff' },
  tab: { paddingVertical: 12 },
  tabText: { fontSize: 15, color: colors.textSoft },
  chosen: { color: colors.brand, fontWeight: '600' },
  round: { paddingVertical: 12 },
  roundTitle: { paddingHorizontal: 16, paddingVertical: 8, fontSize: 16, fontWeight: '600' },
  options: { flexDirection: 'row', flexWrap: 'wrap', gap: 12, paddingHorizontal: 16 },
  option: { padding: 14, borderRadius: 8, backgroundColor: '#f6f6f6', fontSize: 14 },
  picked: { backgroundColor: colors.brandPale, color: colors.brand },
  detail: { width: rpx(750), height: rpx(600) },
  end: { height: rpx(170) },
  footer: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    padding: 16,
    paddingBottom: 24,
    backgroundColor: '#fff',
  },
  add: { width: 200, height: 44 },
})
