import { Pressable, StyleSheet, Text, View } from 'react-native'
import { isIOS, rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { eventCenter } from '@/platform/events'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import { exposureOf, TAB_LABELS, trackClick } from './productEvents'
import { useThrottled } from './useThrottled'

interface TitleTabsProps {
  /** What their events say of the product. */
  params: { product: string; type: string }
  selected: number
  hasDetails: boolean
  onChange: (index: number) => void
}

const TABS = [
  { eventId: 'foodnorms_customizationtab', click_type: 'selection' },
  { eventId: 'foodnorms_productdetailstab', click_type: 'detail' },
]

/** Jumps between the choices and what there is to read. */
export function TitleTabs({ params, selected, hasDetails, onChange }: TitleTabsProps) {
  const underline = { backgroundColor: ThemeColorManager.getPrimaryColor() }
  const choose = useThrottled((index: number) => {
    const { eventId, click_type } = TABS[index]
    trackClick(eventId, params, String(index))
    onChange(index)
    eventCenter.trigger('ON_SHOW_MORE_CLICK', { click_type })
  }, 500)
  return (
    <View role="tablist" style={styles.bar}>
      {TABS.slice(0, hasDetails ? 2 : 1).map(({ eventId }, index) => (
        <Pressable key={eventId} role="tab" aria-selected={index === selected} onPress={() => choose(index)}>
          <ExView expInfo={exposureOf(eventId, params, `${eventId}_${index}_${params.product}`)}>
            <Text style={[styles.title, index === selected && styles.selected]}>{TAB_LABELS[index]}</Text>
          </ExView>
          <View style={[styles.underline, index === selected && underline]} />
        </Pressable>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    gap: rpx(56),
    paddingHorizontal: rpx(24),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.line,
  },
  title: { fontSize: rpx(30), lineHeight: rpx(80), color: colors.textSoft },
  selected: { fontWeight: '600', color: '#111111' },
  underline: { height: rpx(isIOS ? 4 : 6), borderRadius: rpx(3) },
})
