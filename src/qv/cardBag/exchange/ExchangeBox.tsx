import { type RefObject, useEffect, useRef } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { colors } from '@/common/base-core/theme'
import { tracker } from '@/common/tracking/tracker'
import { BRAND_ID } from '@/qv/cardBag/constants'
import { useTabSelectedItem, useWallet } from '@/qv/cardBag/state'
import { UseSheet, type UseSheetHandle } from '@/qv/cardBag/use/UseSheet'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { type CodeKind, codeTexts } from './codeTexts'

const kinds: CodeKind[] = ['exchange', 'bind']

/** In the wallet's header: the way to coupons that come with a code. Only this brand has such codes. */
export function ExchangeEntry() {
  const isReady = useWallet('init')
  const isOn = useWallet('switchJson').some(({ key, value }) => key === 'showRedeem' && value === 'true')
  const isOwn = useTabSelectedItem()?.brandId === BRAND_ID.QVHS
  const box = useRef<UseSheetHandle>(null)
  if (!isOn || !isOwn) return null
  if (!isReady) return <View style={styles.waiting} />
  return (
    <>
      <ExchangeButton onPress={() => box.current?.openAction()} />
      <ExchangeBox ref={box} />
    </>
  )
}

function ExchangeButton({ onPress }: { onPress(): void }) {
  useEffect(() => {
    tracker.onExposeEvent('couponpackage_exchangecode', null, { id: 'default' })
  }, [])
  return (
    <Pressable role="button" style={styles.edge} onPress={onPress}>
      <Text style={styles.entry}>兑换/绑定</Text>
    </Pressable>
  )
}

function ExchangeBox({ ref }: { ref: RefObject<UseSheetHandle | null> }) {
  function open(kind: CodeKind) {
    ref.current?.closeAction()
    void nav.navigateTo('@/qv/cardBag/exchange', { kind })
  }
  return (
    <UseSheet ref={ref} title="兑换/绑定">
      {kinds.map((kind) => (
        <Pressable key={kind} role="button" style={styles.choice} onPress={() => open(kind)}>
          <View style={styles.words}>
            <Text style={styles.name}>{codeTexts[kind].title}</Text>
            <Text style={styles.hint}>{codeTexts[kind].hint}</Text>
          </View>
          <QVIcon type="arrow-right" size={26} color={colors.textFaint} />
        </Pressable>
      ))}
    </UseSheet>
  )
}

const styles = StyleSheet.create({
  entry: { fontSize: ypx(14), color: '#111' },
  edge: { paddingRight: ypx(12) },
  waiting: {
    width: ypx(64),
    marginRight: ypx(12),
    height: ypx(18),
    borderRadius: ypx(4),
    backgroundColor: '#ededed',
  },
  choice: {
    flexDirection: 'row',
    alignItems: 'center',
    width: ypx(345),
    height: ypx(68),
    marginBottom: ypx(10),
    paddingHorizontal: ypx(16),
    borderRadius: ypx(8),
    backgroundColor: '#f7f7f7',
  },
  words: { flex: 1 },
  name: { fontSize: ypx(15), lineHeight: ypx(21), fontWeight: '500', color: '#111' },
  hint: { marginTop: ypx(2), fontSize: ypx(12), lineHeight: ypx(17), color: '#888' },
})
