/*
 * Renders a page frame with its own header and footer, and a list of examples that bring up layers
 * over it. The sheets and the centred card are elements kept in the `layer` state and drawn
 * through renderOutside, so opening one replaces the last. The dialog is driven through an
 * instance handed over by onRef, the toast through an action sent to the store, and loading and
 * scrolling through props of the frame. What a layer or the user info button reports goes into
 * `told`, which is printed under the examples.
 */
import { globalActions } from '@table/state/global/slice'
import { BasePage } from '@tableKit/kit/BasePage'
import { BogoQvLayout } from '@tableKit/kit/BogoQvLayout'
import { ButtonToGetUserInfo } from '@tableKit/kit/ButtonToGetUserInfo'
import { Confirm } from '@tableKit/kit/Confirm'
import { GradientButton } from '@tableKit/kit/GradientButton'
import { Header } from '@tableKit/kit/Header'
import { ModalSpecial } from '@tableKit/kit/ModalSpecial'
import { SpFloatLayout } from '@tableKit/kit/SpFloatLayout'
import { ToastMask } from '@tableKit/kit/ToastMask'
import { type ReactNode, useState } from 'react'
import { Animated, Pressable, StyleSheet, Text, View } from 'react-native'
import { Provider } from 'react-redux'
import { store } from '@/common/base-core/store/store'
import { Examples } from '../parts/Examples'

/**
 * Nothing here animates this value, and it is made once outside the component, so renders share
 * the same object.
 */
const half = new Animated.Value(0.5)
const dishes = ['超级至尊比萨', '夏威夷风情比萨', '奶油蘑菇汤', '经典意式肉酱面', '香草冰淇淋']

/**
 * Fills any number of rows by going round the five names: with 12 rows, row 11 takes 11 % 5 = 1,
 * the second name.
 */
function Sheet({ rows = 5 }: { rows?: number }) {
  return (
    <View style={styles.sheet}>
      {Array.from({ length: rows }, (_, row) => (
        <Text key={row} style={styles.row}>
          {dishes[row % dishes.length]}
        </Text>
      ))}
    </View>
  )
}

/** The table's page frame, and the layers that it can have above it. */
export default function TableLayers() {
  const [layer, setLayer] = useState<ReactNode>()
  const [told, setTold] = useState('')
  // Stays undefined until the scroll example is pressed, so the frame gets no position to go to at
  // first.
  const [scrollTop, setScrollTop] = useState<number>()
  const [isLoading, setLoading] = useState(false)
  // Filled by passing the setter as onRef. While it is null the dialog example does nothing.
  const [dialog, setDialog] = useState<Confirm | null>(null)
  // Accepts whatever the layer passes and joins it with commas, so close('a', 1) is shown as
  // onClose(a,1) and close() as onClose().
  const close = (...reason: unknown[]) => {
    setLayer(undefined)
    setTold(`onClose(${reason})`)
  }

  const examples = {
    底部弹层: () =>
      setLayer(
        <SpFloatLayout onClose={close}>
          <Sheet />
        </SpFloatLayout>,
      ),
    很长的弹层: () =>
      setLayer(
        <SpFloatLayout onClose={close}>
          <Sheet rows={20} />
        </SpFloatLayout>,
      ),
    变白的弹层: () =>
      setLayer(
        <SpFloatLayout _opacityAnimation={half} onClose={close}>
          <Sheet />
        </SpFloatLayout>,
      ),
    半高弹层: () =>
      setLayer(
        <BogoQvLayout onClose={close}>
          <Sheet rows={12} />
        </BogoQvLayout>,
      ),
    // ModalSpecial gets no onClose here, so the card's own button has to clear the layer. The
    // arrow function keeps the press event out of `told`.
    居中: () =>
      setLayer(
        <ModalSpecial>
          <Pressable role="button" style={styles.card} onPress={() => close()}>
            <Text>知道了</Text>
          </Pressable>
        </ModalSpecial>,
      ),
    对话框: () =>
      dialog?.show({
        title: '网络不稳定',
        mes: '啊哦，网络不太顺畅哦~ 请重试一下。',
        opts: [
          { text: '取消', onClick: dialog.close },
          {
            text: '再试一下',
            color: true,
            countdown: { seconds: 3, disabledText: '{seconds}秒后再试一下' },
            onClick: dialog.close,
          },
        ],
      }),
    // Dispatches on the store directly, because the Provider below wraps the ToastMask alone and
    // not this component.
    提示: () => store.dispatch(globalActions.showToast({ title: '点一下就消失' })),
    加载() {
      setLoading(true)
      // setTimeout hands its third argument to the callback, so this is setLoading(false) after
      // two seconds.
      setTimeout(setLoading, 2000, false)
    },
    // Goes back and forth: undefined or 0 leads to 400, and 400 leads to 0.
    滚动: () => setScrollTop(scrollTop ? 0 : 400),
  }
  return (
    <BasePage
      backgroundColor="#f4f4f4"
      showCustomHeader
      renderHeader={<Header title="确认订单" />}
      showCustomFooter
      renderFooter={
        <View style={styles.footer}>
          <ButtonToGetUserInfo onClick={(user) => setTold(Object.keys(user).join())}>
            <GradientButton width={320} height={88} radius={44}>
              <Text style={styles.white}>我是谁</Text>
            </GradientButton>
          </ButtonToGetUserInfo>
        </View>
      }
      renderOutside={
        <>
          {layer}
          <Confirm onRef={setDialog} />
          <Provider store={store}>
            <ToastMask />
          </Provider>
        </>
      }
      scrollTop={scrollTop}
      pageLoading={isLoading}
    >
      <Examples examples={examples} />
      <Text style={styles.row}>{told}</Text>
      <Sheet rows={20} />
    </BasePage>
  )
}

const styles = StyleSheet.create({
  sheet: { borderTopLeftRadius: 12, borderTopRightRadius: 12, backgroundColor: '#fff' },
  row: { padding: 16 },
  card: { padding: 32, borderRadius: 12, backgroundColor: '#fff' },
  footer: { alignItems: 'center', padding: 8, backgroundColor: '#fff' },
  white: { color: '#fff', fontSize: 16 },
})
