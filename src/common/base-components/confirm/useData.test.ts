/*
 * Checks the values that useData derives, calling it as a plain function, which works because it
 * uses no React hook. Sizes are written in design units and go through rpx only when they are
 * compared.
 */
import { StyleSheet } from 'react-native'
import { expect, test } from 'vitest'
import { rpx } from '@/common/base-core/metrics'
import { useData } from './useData'

const cancel = { txt: '取消' }
const confirm = { txt: '确定' }

test.each([
  ['one button fills the card', { btnList: [confirm] }, [544]],
  ['two share it', { btnList: [cancel, confirm] }, [256, 256]],
  ['stacked ones fill it', { btnList: [cancel, confirm], btnDirection: 'column' as const }, [544, 544]],
  ['a width of its own stays', { btnList: [{ ...cancel, style: { width: 9 } }, confirm] }, [undefined, 256]],
])('%s', (_case, props, widths) => {
  const { buttons } = useData(props)
  // The guard keeps undefined as it is: a button with a width of its own gets no width from its
  // wrapper.
  expect(buttons.map(({ viewStyle }) => viewStyle?.width)).toEqual(widths.map((width) => width && rpx(width)))
})

test('the first of stacked buttons is the lesser one', () => {
  const [first, second] = useData({ btnList: [cancel, confirm], btnDirection: 'column' }).buttons
  expect(first.btnProp).toMatchObject({ type: 'txt' })
  expect(StyleSheet.flatten(first.btnProp.txtStyle)).toEqual({ fontSize: rpx(28) })
  expect(second.btnProp).toEqual(confirm)
})

// A title takes 44 + 16 = 60 from both limits: 116 - 60 = 56 and 528 - 60 = 468. closeTo allows
// for rounding, as the code subtracts sizes that are already converted.
test.each([
  ['title and text', { title: '标题' }, { marginTop: 16, minHeight: 56, maxHeight: 468 }],
  ['text alone', {}, { marginTop: 64, minHeight: 116, maxHeight: 528 }],
])('the height of %s', (_case, props, style) => {
  const expected = Object.entries(style).map(([key, value]) => [key, expect.closeTo(rpx(value))])
  expect(useData(props).ctnStyle).toEqual(Object.fromEntries(expected))
})

test('a title that stands alone takes the place of the text', () => {
  const { showScrollView, titleStyles } = useData({
    title: '标题',
    showContent: false,
    titleStyle: { color: 'red', marginTop: 5 },
  })
  // The box then takes the text's minimum height, and the caller's margin of 5 replaces the usual
  // 64.
  expect(showScrollView).toBe(false)
  expect(titleStyles.title).toEqual({ color: 'red' })
  expect(titleStyles.titleBox).toMatchObject({ marginTop: 5, minHeight: rpx(108) })
})
