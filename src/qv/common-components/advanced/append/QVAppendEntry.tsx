/*
 * Shows one of three forms for an order that can take more: a line of text at the settlement, a
 * card in the order's details, and a bar on the menu or when no page is given. The countdown is
 * worked out once at the top and handed down, while the deadlines come from the order or booking
 * date. Card and bar share the help and the entry button and are wrapped for exposure tracking;
 * the settlement line has neither.
 */
import { useEffect } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { eventCenter } from '@/platform/events'
import { HelpIcon } from '@/qv/common-components/advanced/HelpIcon'
import { exposureOf } from '@/qv/common-components/advanced/menu-card/menuCardTracking'
import { QVButton } from '@/qv/common-components/common/buttons/QVButton'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import { adClickedWithObject } from '@/qv/common-components/common/tracker/tracker'
import { type AppendState, bookingDeadline, orderDeadline } from './appendTimes'
import { useAppendCountdown } from './useAppendCountdown'

/**
 * Adds the event to the shared event map, so that its name and payload are type-checked wherever
 * it is triggered.
 */
declare module '@/platform/events' {
  interface AppEvents {
    APPEND_ORDER_CHANGE: [isAppend?: boolean]
  }
}

interface QVAppendEntryProps {
  page?: 'MENU' | 'SETTLEMENT' | 'ORDER_DETAIL'
  /**
   * Without it, or without isAppend in it, nothing is drawn.
   */
  appendInfo?: AppendState
  /** For how long after the order more can be added. */
  addMinutes?: number
  /**
   * Not shown here, just handed to onHelpPress.
   */
  addRuler?: string
  /** Begins the addition, or gives it up. */
  handleAppendOrder?(): unknown
  /**
   * Called when the countdown reaches its end, whichever form is shown, provided the phone is
   * online.
   */
  onTickOver?(): void
  onHelpPress?(addRuler: string): void
}

/**
 * The forms can rely on the info and the countdown; an empty countdown means there is none to
 * show.
 */
type FormProps = QVAppendEntryProps & { appendInfo: AppendState; countdown: string }

const SAND = '#F8E5BB'
const BROWN = '#5A2800'

/** Tells that an order just placed can take more without a second delivery fee, and for how long. */
export function QVAppendEntry({ appendInfo = {}, ...props }: QVAppendEntryProps) {
  const { page } = props
  const { isAppend, orderId } = appendInfo
  // Has to stay above the early returns, as hooks must run in the same order on each render.
  const countdown = useAppendCountdown(appendInfo, props.onTickOver)
  // The menu is told on mount and at each change, also when isAppend is false or missing and
  // nothing is drawn.
  useEffect(() => {
    if (page === 'MENU') eventCenter.trigger('APPEND_ORDER_CHANGE', isAppend)
  }, [page, isAppend])

  if (!isAppend) return null
  if (page === 'SETTLEMENT') return <Note countdown={countdown} />
  // Form and tracking position are picked together so that they cannot drift apart.
  const [Form, positionId] =
    page === 'ORDER_DETAIL' ? [Card, 'orderdetails_addition'] : [Bar, 'menu_addition']
  return (
    <ExView threshold={0.5} expInfo={exposureOf({ id: orderId, positionId, ext: { orderid: orderId } })}>
      <Form {...props} appendInfo={appendInfo} countdown={countdown} />
    </ExView>
  )
}

const Time = ({ text }: { text: string }) => <Text style={styles.time}>{text}</Text>

function Note({ countdown }: { countdown: string }) {
  return (
    <Text style={styles.note}>
      已有订单按本单送达时间合并配送
      {countdown && (
        <>
          ，追加还剩
          <Time text={countdown} />
        </>
      )}
    </Text>
  )
}

function Card(props: FormProps) {
  // Empty without a booking; the order's own deadline then takes its place, along with the remark
  // that the time may shift.
  const booked = bookingDeadline(props.appendInfo)
  return (
    <View style={styles.card}>
      <View style={styles.row}>
        <Text style={styles.title}>追加商品免配送费</Text>
        <EntryButton {...props} />
      </View>
      <View style={styles.row}>
        <Text style={styles.detail}>
          请在
          <Time text={booked || orderDeadline(props.appendInfo, props.addMinutes)} />
          前尽快完成追加
          {!booked && '(具体时间视配送情况调整)'}
        </Text>
        <Help {...props} />
      </View>
    </View>
  )
}

/**
 * Gives the text before the time, the time and the text after it, so that the bar can colour just
 * the middle part.
 */
function barWords({ appendInfo, addMinutes, countdown }: FormProps) {
  const booked = bookingDeadline(appendInfo)
  // Before the addition starts the bar names a clock time: an order from 12:03 with 15 minutes
  // gives 12:18.
  if (!appendInfo.isAppending)
    return ['请在', booked || orderDeadline(appendInfo, addMinutes), '前完成商品追加,可享免配送费']
  // A booking goes before the countdown, which stays empty for booked orders.
  if (booked) return ['请在', booked, '前尽快完成追加商品']
  // The countdown is also empty while more than 300 seconds are left, hence the wording without a
  // time.
  return countdown ? ['还剩', countdown, '，请尽快完成追加商品'] : ['', '', '请尽快完成追加商品']
}

function Bar(props: FormProps) {
  const [before, time, after] = barWords(props)
  // With a booking the time includes month and day, so the font goes from 22 to 20 to help it fit
  // on one line.
  return (
    <View style={[styles.row, styles.bar]}>
      <Text numberOfLines={1} style={[styles.barText, !!props.appendInfo.bookingDate && styles.withDate]}>
        {before}
        <Time text={time} />
        {after}
      </Text>
      <Help {...props} />
      <EntryButton {...props} />
    </View>
  )
}

function Help({ page, addRuler = '', onHelpPress }: FormProps) {
  // The tap is tracked even if no help handler is given.
  function ask() {
    const positionId = page === 'ORDER_DETAIL' ? 'orderdetails_questionicon' : 'menu_questionicon'
    adClickedWithObject({ id: page, positionId, ext: {} })
    onHelpPress?.(addRuler)
  }
  return (
    <Pressable role="button" aria-label="追加规则" style={styles.help} onPress={ask}>
      <HelpIcon size={26} />
    </Pressable>
  )
}

function EntryButton({ appendInfo: { isAppending }, handleAppendOrder }: FormProps) {
  // One handler serves both directions, so the caller has to tell from its own state whether to
  // begin or give up. The theme colour is read at each render, not once in the style sheet.
  return (
    <QVButton
      title={isAppending ? '退出追加' : '追加商品'}
      bordered={isAppending}
      titleColor={isAppending ? BROWN : '#fff'}
      style={[
        styles.button,
        isAppending ? styles.exit : { backgroundColor: ThemeColorManager.getPrimaryColor() },
      ]}
      textStyle={styles.buttonText}
      onClick={handleAppendOrder}
    />
  )
}

/**
 * The button's automatic left margin pushes it to the right end of the row in both card and bar.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  time: { fontWeight: '500', fontVariant: ['tabular-nums'], color: colors.kitRed },
  note: { marginBottom: rpx(24), fontSize: rpx(22), textAlign: 'right', color: '#888888' },
  card: { padding: rpx(24), paddingBottom: rpx(8), borderRadius: rpx(16), backgroundColor: colors.surface },
  title: { fontSize: rpx(28), fontWeight: '500', color: '#111111' },
  detail: { flexShrink: 1, fontSize: rpx(22), color: '#888888' },
  bar: { height: rpx(60), paddingHorizontal: rpx(24), backgroundColor: SAND },
  barText: { flexShrink: 1, fontSize: rpx(22), color: BROWN },
  withDate: { fontSize: rpx(20) },
  help: {
    alignItems: 'center',
    justifyContent: 'center',
    width: rpx(60),
    height: rpx(60),
    marginLeft: rpx(-8),
  },
  button: { width: rpx(120), height: rpx(40), marginLeft: 'auto', borderRadius: rpx(20) },
  exit: { borderColor: BROWN, backgroundColor: SAND },
  buttonText: { fontSize: rpx(22) },
})
