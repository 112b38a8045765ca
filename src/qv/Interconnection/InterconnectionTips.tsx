import { useEffect, useState } from 'react'
import { type StyleProp, StyleSheet, Text, type TextStyle, type ViewStyle } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons'
import { X } from '@/common/base-components/icons'
import { rpx } from '@/common/base-core/metrics'
import { classStyles } from '@/common/base-core/styleClasses'
import { colors } from '@/common/base-core/theme'
import { eventCenter } from '@/platform/events'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import { checkOpen } from './checkOpen'
import { FrequencyManager } from './FrequencyManager'
import type { Rule } from './frequency'
import { interconnectionTracker } from './interconnectionTracker'
import { subscribeService } from './subscribeService'

declare module '@/platform/events' {
  interface AppEvents {
    Interconnection_Tips_show: [tips: { scenKey: string }]
    Interconnection_Tips_hide: [tips: { scenKey: string }]
  }
}

interface InterconnectionTipsProps {
  /** The position of the app; without it there is no bar. */
  scenKey?: string
  /** Said where the position's rules have no words of their own. */
  content?: string
  btnText?: string
  iconColor?: string
  className?: string
  style?: StyleProp<ViewStyle>
  textStyle?: StyleProp<TextStyle>
  buttonStyle?: StyleProp<ViewStyle>
  buttonTextStyle?: StyleProp<TextStyle>
}

/** The position's rule while its bar may show. */
async function allowedRule(scenKey: string): Promise<Rule | undefined> {
  const left = await FrequencyManager.getAvailableFrequency(scenKey)
  const rule = await FrequencyManager.getRuleItemByKey(scenKey)
  if (!rule) return
  interconnectionTracker.pushStatus(rule.positionKey, (await checkOpen()).isOpen)
  return left > 0 ? rule : undefined
}

/**
 * A bar that asks the customer to switch on the app's notifications. Layers that must not close under a tap
 * that is meant for it hear when it comes, and when it goes in whatever way.
 */
export function InterconnectionTips({ scenKey, ...look }: InterconnectionTipsProps) {
  return scenKey ? <TipBar key={scenKey} scenKey={scenKey} {...look} /> : null
}

function TipBar({
  scenKey,
  content = '开启优惠券变动提醒，不错过优惠消息~',
  btnText = '立即开启',
  iconColor = '#592907',
  className = '',
  style,
  textStyle,
  buttonStyle,
  buttonTextStyle,
}: InterconnectionTipsProps & { scenKey: string }) {
  const [rule, setRule] = useState<Rule>()

  useEffect(() => {
    let isWanted = true
    allowedRule(scenKey).then(
      (allowed) => {
        if (!isWanted || !allowed) return
        setRule(allowed)
        FrequencyManager.setFrequencyCache(scenKey)
      },
      (error) => console.warn('InterconnectionTips', error),
    )
    return () => {
      isWanted = false
    }
  }, [scenKey])

  useEffect(() => {
    if (!rule) return
    eventCenter.trigger('Interconnection_Tips_show', { scenKey })
    return () => void eventCenter.trigger('Interconnection_Tips_hide', { scenKey })
  }, [rule, scenKey])

  if (!rule) return null
  function close(closed: Rule) {
    setRule(undefined)
    FrequencyManager.todayClose(scenKey)
    interconnectionTracker.tipsClose(closed)
  }
  const openSettings = (opened: Rule) =>
    subscribeService.requestSubscribeMessage({ scenKey, showtype: 'stripes' }, () => {
      setRule(undefined)
      interconnectionTracker.tipsOpen(opened)
    })
  return (
    <ExView expInfo={interconnectionTracker.tipsEx(rule)} style={[styles.bar, classStyles(className), style]}>
      <ThrottleButton accessibilityLabel="关闭提醒" style={styles.cross} onClick={() => close(rule)}>
        <X size={18} lineWidth={14} color={iconColor} accessibilityLabel="" />
      </ThrottleButton>
      <Text numberOfLines={1} style={[styles.text, textStyle]}>
        {rule.showText || content}
      </Text>
      <ThrottleButton style={[styles.button, buttonStyle]} onClick={() => openSettings(rule)}>
        <Text style={[styles.buttonText, buttonTextStyle]}>{btnText}</Text>
      </ThrottleButton>
    </ExView>
  )
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    width: '100%',
    minHeight: rpx(72),
    paddingLeft: rpx(16),
    paddingRight: rpx(24),
    backgroundColor: '#fff3e0',
  },
  cross: { width: rpx(36), height: rpx(36), alignItems: 'center', justifyContent: 'center' },
  text: { flex: 1, marginHorizontal: rpx(12), fontSize: rpx(24), color: '#592907' },
  button: {
    width: rpx(148),
    height: rpx(42),
    borderRadius: rpx(21),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.brand,
  },
  buttonText: { fontSize: rpx(24), color: colors.surface },
})
