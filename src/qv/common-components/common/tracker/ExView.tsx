import '@/common/tracking/exposureStyle'
import { memo, type ReactNode, useRef } from 'react'
import { Pressable, type StyleProp, View, type ViewProps, type ViewStyle } from 'react-native'
import { trackingService } from '@/common/base-core/hostServices'
import { classStyles } from '@/common/base-core/styleClasses'
import { type TrackedObject, tracker } from '@/common/tracking/tracker'
import { unheard } from '@/common/tracking/unheard'
import { useSeen } from '@/platform/seen'

/** An event, whose parameters are then what was seen. */
interface ExposureEvent {
  eventId: string
  params?: Record<string, unknown>
  options?: { id?: string; bl?: string }
  mainBrand?: string
  subBrand?: string
  pickupMethod?: string
}

export interface ExViewProps {
  /** What is seen; usually completed by `calculate_base_params`. Without it nothing is reported. */
  expInfo?: ExposureEvent | TrackedObject
  enable?: boolean
  /** Off: only `onExposure` hears of it. */
  autoReport?: boolean
  /** The share of the view that must be visible. */
  threshold?: number
  /** How long it must stay visible, in milliseconds. */
  duration?: number
  /** Reports each time the view comes back. */
  repeatable?: boolean
  /** Reports again for another record. */
  repeatableWithInfoChanged?: boolean
  /** For a view that is used again for something else, which is then seen anew. */
  uniqueId?: string
  onExposure?: () => void
  /** Makes the view a link, which unlike a button may hold buttons. A tap on one of those is not the view's. */
  onClick?: (event: unknown) => void
  /** What the customer calls the link; without it, all the texts inside. */
  accessibilityLabel?: string
  /** Laid over the style while the link is pressed. */
  pressedStyle?: StyleProp<ViewStyle>
  pointerEvents?: ViewProps['pointerEvents']
  className?: string
  'ex-class'?: string
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

const isEvent = (info: ExposureEvent | TrackedObject): info is ExposureEvent => Object.hasOwn(info, 'eventId')

/** The logger's number for what was seen. */
const exposureCode = 202

/** The element as the logger knows it. */
function exposureElement(info: ExposureEvent | TrackedObject): TrackedObject {
  if (!isEvent(info)) return info
  const { eventId, params = {}, options, ...brands } = info
  return { ...brands, id: options?.id || 'default', positionId: eventId, ext: params }
}

function report(info: ExposureEvent | TrackedObject) {
  if (!trackingService?.isEnabled()) return
  const bl = isEvent(info) && info.options?.bl
  const record = tracker.addEx(exposureElement(info))
  unheard(trackingService.log(exposureCode, bl ? { ...record, bl } : record))
}

/** Draws its children and reports once that the customer has seen them. */
export const ExView = memo(function ExView({
  expInfo,
  enable = true,
  autoReport = true,
  threshold = 0.3,
  duration = 1000,
  repeatable = false,
  repeatableWithInfoChanged = false,
  uniqueId = '',
  onExposure,
  onClick,
  accessibilityLabel,
  pressedStyle,
  pointerEvents,
  className = '',
  'ex-class': exClass = '',
  style,
  children,
}: ExViewProps) {
  const view = useRef<View>(null)
  useSeen(view, {
    active: enable && expInfo !== undefined,
    threshold,
    duration,
    repeatable,
    // Callers write the record anew on every drawing, so only its content can tell a change.
    subject: repeatableWithInfoChanged ? uniqueId + JSON.stringify(expInfo) : uniqueId,
    onSeen() {
      if (autoReport && expInfo) report(expInfo)
      onExposure?.()
    },
  })
  const frame = {
    ref: view,
    style: [classStyles(`exposure_mini ${className} ${exClass}`), style, pointerEvents && { pointerEvents }],
    children,
  }
  if (!onClick) return <View {...frame} />
  return (
    <Pressable
      accessibilityRole="link"
      accessibilityLabel={accessibilityLabel}
      {...frame}
      style={pressedStyle ? ({ pressed }) => [frame.style, pressed && pressedStyle] : frame.style}
      onPress={onClick}
    />
  )
})

export default ExView
