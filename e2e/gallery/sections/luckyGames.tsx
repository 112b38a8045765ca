/*
 * Runs one of three lucky games against a pretended server, chosen by the address of the page. All
 * three get the same `common` props: the prizes, the texts, a draw that answers late and a
 * callback for the end. A button below decides whether the next draw wins, and the text beside it
 * shows what the game reported.
 */
import { useState } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { ExButton } from '@/common/base-components/buttons'
import { sleep } from '@/common/base-core/utilities/async'
import { ClawMachine, PrizeWheel, SlotMachine } from '@/common/lucky-game'
import type { GamePrize } from '@/common/lucky-game/game'

const wishes = new URLSearchParams(location.search)
/**
 * Without the parameter the slot machine shows. A name other than the three below shows no game,
 * only the button and the text.
 */
const game = wishes.get('game') ?? 'slot'

/**
 * The extra values go through `URLSearchParams`, which encodes the Chinese texts for the address.
 */
const picture = (id: string, more: Record<string, string> = {}) =>
  `${location.origin}/pictures/luckyGame/${id}.svg?${new URLSearchParams(more)}`

const all: GamePrize[] = [
  { name: '招牌比萨免费吃', image: picture('prize-pizza') },
  { name: '满39减5元券', image: picture('prize-coupon', { text: '5元' }) },
  { name: '100V金', image: picture('prize-gold') },
  { name: '可乐一杯', image: picture('prize-cola') },
  { name: '盐酥鸡米花一份', image: picture('prize-nuggets') },
  { name: '神秘礼盒', image: picture('prize-gift') },
  { name: '满79减12元券', image: picture('prize-coupon', { text: '12元' }) },
  { name: '满99减20元券', image: picture('prize-coupon', { text: '20元' }) },
]

/** The games with a server that answers after a moment; `?game=claw&count=3` shows another one, with fewer prizes. */
export default function LuckyGames() {
  // Cut once, so the array stays the same object across renders. A count of 3 keeps the first
  // three prizes, and one above 8 still gives eight.
  const [prizes] = useState(() => all.slice(0, Number(wishes.get('count') ?? 8)))
  const [wins, setWins] = useState(true)
  const [heard, setHeard] = useState('')
  const common = {
    params: { cid: 'gallery' },
    prizes,
    chances: '还剩3次机会',
    cost: '每次抽奖消耗50V金',
    // The remainder keeps the index inside a short list: eight prizes give index 2, two give 0,
    // and one gives 0. `undefined` stands for no win. `wins` comes from the render whose `onDraw`
    // was called, so pressing the button during the 600 ms does not change a draw under way.
    async onDraw() {
      await sleep(600)
      return wins ? prizes[2 % prizes.length] : undefined
    },
    onEnd: (prize?: GamePrize) => setHeard(prize ? `抽中：${prize.name}` : '没有抽中'),
  }
  return (
    <ScrollView contentContainerStyle={styles.page}>
      {game === 'slot' && (
        <SlotMachine {...common} background={picture('slot', { tone: 'red', text: '转出好运' })} />
      )}
      {game === 'claw' && (
        <ClawMachine {...common} background={picture('claw', { tone: 'violet', text: '夹住美味' })} />
      )}
      {game === 'wheel' && (
        <PrizeWheel
          {...common}
          background={picture('disc', { tone: 'green', count: String(prizes.length) })}
        />
      )}
      <View style={styles.row}>
        <ExButton txt={wins ? '会中奖' : '不会中奖'} onClick={() => setWins(!wins)} />
        <Text style={styles.heard}>{heard}</Text>
      </View>
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  page: { paddingTop: 60, paddingBottom: 40, backgroundColor: '#c8242f' },
  row: { marginTop: 40, alignItems: 'center', gap: 12 },
  heard: { color: '#fff', fontSize: 16 },
})
