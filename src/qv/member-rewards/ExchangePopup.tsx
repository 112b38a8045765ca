import { useEffect, useRef, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { asMember } from '@/common/auth/asMember'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { apiGeneral } from '@/common/network/apiGeneral'
import { LinearGradient } from '@/platform/components/LinearGradient'
import { useOneAtATime } from '@/platform/oneAtATime'
import { CentredLayer } from './CentredLayer'

interface ExchangePopupProps {
  reward: { rewardTitle?: string; rewardIcon?: string; gold: number }
  /** Does the exchange; the popup stays until it is through. */
  onConfirm: () => Promise<unknown>
  onClose: () => void
}

/** What the member can spend; nothing when it cannot be read. */
async function readBalance(): Promise<number | undefined> {
  try {
    const reply = await asMember((token) => apiGeneral.getKGold(token))
    const gold = Number((reply?.data as { gold?: unknown } | null | undefined)?.gold)
    return Number.isFinite(gold) ? gold : undefined
  } catch (error) {
    console.warn('The V-gold could not be read.', error)
  }
}

const downwards = { x1: 0, y1: 0, x2: 0, y2: 1 }
const ground = [
  { offset: 0, color: '#ffe9c4' },
  { offset: 1, color: '#fffaf1' },
]

/** Above all pages and their layers, but below what is said of the exchange itself. */
const overPages = 4000

/** Asks before V-gold is given for a reward, and says what is there to spend. */
export function ExchangePopup({ reward, onConfirm, onClose }: ExchangePopupProps) {
  const { rewardTitle, rewardIcon, gold } = reward
  const [balance, setBalance] = useState<number>()
  const isSpending = useRef(false)
  const confirm = useOneAtATime(async () => {
    isSpending.current = true
    try {
      await onConfirm()
    } finally {
      isSpending.current = false
    }
  })
  /** Nobody leaves while V-gold is being spent. */
  const close = () => {
    if (!isSpending.current) onClose()
  }
  useEffect(() => {
    readBalance().then(setBalance)
  }, [])
  const lacks = balance === undefined ? 0 : gold - balance
  return (
    <CentredLayer label="V金兑换" zIndex={overPages} cross={{ size: 24, gap: 16 }} onClose={close}>
      <LinearGradient stops={ground} axis={downwards} style={styles.box}>
        <Text accessibilityRole="header" style={styles.heading}>
          V金兑换
        </Text>
        <View style={styles.title}>
          <Text numberOfLines={1} style={styles.titleText}>
            {rewardTitle}
          </Text>
        </View>
        <Text style={styles.price}>
          <Text style={styles.gold}>{gold}</Text> V金
        </Text>
        <NetworkImage src={rewardIcon} mode="aspectFit" needDefaultImage={false} style={styles.picture} />
        <Pressable
          role="button"
          aria-disabled={lacks > 0}
          disabled={lacks > 0}
          onPress={confirm}
          style={styles.bottom}
        >
          <View style={[styles.button, lacks > 0 && styles.disabled]}>
            <Text style={styles.buttonText}>{lacks > 0 ? `还差${lacks}V金` : '确认兑换'}</Text>
          </View>
          <Text style={styles.balance}>{balance === undefined ? ' ' : `你有${balance}V金可用`}</Text>
        </Pressable>
      </LinearGradient>
    </CentredLayer>
  )
}

const styles = StyleSheet.create({
  box: { width: ypx(311), height: ypx(330), borderRadius: ypx(16) },
  heading: {
    position: 'absolute',
    top: ypx(24),
    left: ypx(30),
    fontSize: ypx(22),
    fontWeight: '700',
    color: '#7a4a12',
  },
  title: {
    position: 'absolute',
    top: ypx(80),
    left: ypx(30),
    width: ypx(108),
    height: ypx(30),
    justifyContent: 'center',
  },
  titleText: { fontSize: ypx(16), fontWeight: '500', color: '#000' },
  price: { position: 'absolute', top: ypx(118), left: ypx(30), fontSize: ypx(13), color: '#7a4a12' },
  gold: { fontSize: ypx(26), fontWeight: '700', color: '#d2541c' },
  picture: {
    position: 'absolute',
    top: ypx(60),
    right: ypx(20),
    width: ypx(130),
    height: ypx(130),
    borderRadius: ypx(12),
  },
  bottom: {
    position: 'absolute',
    bottom: 0,
    width: ypx(311),
    height: ypx(120),
    alignItems: 'center',
    justifyContent: 'center',
  },
  button: {
    width: ypx(220),
    height: ypx(44),
    borderRadius: ypx(22),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.brand,
  },
  disabled: { backgroundColor: colors.disabled },
  buttonText: { fontSize: ypx(16), fontWeight: '600', color: colors.surface },
  balance: { marginTop: ypx(10), fontSize: ypx(12), color: '#8a7a62' },
})
