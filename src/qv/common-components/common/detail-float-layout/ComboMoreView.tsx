import { memo, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react'
import { Pressable, StyleSheet, Text, type ViewStyle } from 'react-native'
import { env } from '@/common/base-core/env'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { transition } from '@/platform/motion'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import commonComponentsTracker from '@/qv/common-components/common/tracker/commonComponentsTracker'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import { calculate_base_params } from '@/qv/common-components/common/tracker/tracker'

export const MORE_VIEW_SOURCE = { MEAL_SELECTOR: 'meal-selector' } as const

export interface ComboMoreViewHandle {
  /** 1 while there is more to see and 0 at the end; without a figure, what is below is being scrolled. */
  set_more_view_ref_opacity(change: { opacity?: number }): void
}

interface ComboMoreViewProps {
  ref?: Ref<ComboMoreViewHandle>
  /** The product's name and link id, joined by "_". */
  product?: string
  getType?: string
  uniqueId?: string
  /** Instead of the usual distance from the lower edge, in design units. */
  bottomPosition?: number
  /** The round selector of a set meal shows the button without a product, and reports nothing. */
  source?: (typeof MORE_VIEW_SOURCE)['MEAL_SELECTOR']
  onClick?: () => void
}

const eventId = 'foodnorms_seemore'
const settling = 500

/** Leads further down. It goes while the customer scrolls and comes back when the scrolling has settled. */
export const ComboMoreView = memo(function ComboMoreView({ ref, ...props }: ComboMoreViewProps) {
  const { product = '', getType = '', uniqueId = '', bottomPosition = 238, source, onClick } = props
  const [opacity, setOpacity] = useState(0)
  const next = useRef(0)
  const settle = useRef<ReturnType<typeof setTimeout>>(undefined)

  useImperativeHandle(
    ref,
    () => ({
      set_more_view_ref_opacity({ opacity: wanted }) {
        if (wanted !== undefined) {
          next.current = wanted
          if (!settle.current) setOpacity(wanted)
          return
        }
        clearTimeout(settle.current)
        setOpacity(0)
        settle.current = setTimeout(() => {
          settle.current = undefined
          setOpacity(next.current)
        }, settling)
      },
    }),
    [],
  )
  useEffect(() => () => clearTimeout(settle.current), [])

  const isOfMeal = source === MORE_VIEW_SOURCE.MEAL_SELECTOR
  if (!product && !isOfMeal) return null

  const press = () => {
    onClick?.()
    if (isOfMeal) return
    commonComponentsTracker.onEvent(eventId, {
      eventType: 'onClickEvent',
      params: { product, type: getType, uniqueid: uniqueId },
      options: { id: eventId },
    })
  }
  const expInfo = {
    eventId,
    params: { product, type: getType },
    options: { id: `${eventId}_${product}`, bl: env.configs.bl },
  }
  return (
    <ExView
      expInfo={calculate_base_params({ scene: 'view', original_params: expInfo })}
      enable={!isOfMeal}
      style={[styles.place, { bottom: rpx(bottomPosition), opacity }, fading, opacity === 0 && unseen]}
    >
      <Pressable accessibilityRole="button" style={styles.pill} onPress={press}>
        <Text style={styles.text}>查看更多</Text>
        <QVIcon type="arrow-down" size={32} color="#616161" />
      </Pressable>
    </ExView>
  )
})

const fading: ViewStyle = transition('opacity, visibility', 160)
/** Out of reach as well: what lies below it is the customer's. */
const unseen: ViewStyle = { visibility: 'hidden' }

const styles = StyleSheet.create({
  place: { position: 'absolute', left: rpx(271), zIndex: 10 },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: rpx(4),
    width: rpx(208),
    height: rpx(80),
    borderRadius: rpx(40),
    backgroundColor: colors.surface,
    boxShadow: '0 2px 12px rgba(0, 0, 0, 0.16)',
  },
  text: { fontSize: rpx(28), color: '#616161' },
})
