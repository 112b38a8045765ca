/*
 * Picks the layout for one option and wraps it in what suits its way of being chosen. It keeps no
 * state: a tap calls onClick, and a stepper calls its own handlers from the same props.
 */
import { memo } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { CountSelector, ImageSelector } from './pictureLayouts'
import { hasStepper, isChosen, type SelectorProps } from './selectorProps'
import { TextCountSelector, TextSelector } from './textLayouts'

const layouts = {
  image: ImageSelector,
  text: TextSelector,
  count: CountSelector,
  'text-count': TextCountSelector,
}

/** One option of a product. What is chosen, and what may be, is the caller's. */
export const QVSelector = memo(function QVSelector(props: SelectorProps) {
  const { type = 'image', title, soldout, allowSoldOutClick, disabled, onClick } = props
  const Layout = layouts[type] ?? ImageSelector
  // The raised style comes last, so the caller's style cannot change the zIndex.
  const style = [styles.option, props.style, styles.raised]
  // Sold out alone blocks the tap, allowSoldOutClick lifts that, and disabled blocks it in either
  // case.
  const isDead = Boolean((soldout && allowSoldOutClick !== true) || disabled)
  if (type === 'count')
    return (
      <View role="group" aria-label={title} style={style}>
        <Layout {...props} />
      </View>
    )
  // An option with a stepper holds controls of its own, so it is announced as a group and not as a
  // checkbox.
  const role = hasStepper(props)
    ? ({ role: 'group', 'aria-label': title } as const)
    : ({ role: 'checkbox', 'aria-checked': isChosen(props) } as const)
  return (
    <Pressable {...role} disabled={isDead} style={style} onPress={() => onClick?.()}>
      <Layout {...props} />
    </Pressable>
  )
})

const styles = StyleSheet.create({
  option: { alignItems: 'center' },
  raised: { zIndex: 5 },
})
