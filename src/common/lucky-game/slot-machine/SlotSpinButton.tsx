/*
 * Places the slot machine's draw button and reports it to the tracker with the campaign's id. It
 * keeps no state: the machine says whether it is spinning and gets the tap through onSpin. While
 * it spins, the button is disabled and a tap that still comes through is dropped.
 */
import { StyleSheet } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { GameImageButton } from '@/common/lucky-game/GameImageButton'
import type { LuckyGameProps } from '@/common/lucky-game/game'
import { CachedImage } from '@/platform/components/CachedImage'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import { btnbg, btntext } from './images/pictures'

interface SlotSpinButtonProps {
  spinning: boolean
  onSpin: () => void
  params: LuckyGameProps['params']
}

export function SlotSpinButton({ spinning, onSpin, params: { cid, channel } }: SlotSpinButtonProps) {
  // One channel is reported under a position of its own; any other, or none, falls back to the
  // common one.
  const position = channel === 'wechatCommunity' ? 'lotteryDrawButton_0_wechat' : 'lotteryDrawButton_0'
  return (
    <ExView expInfo={{ id: cid, positionId: position }} style={styles.place}>
      <GameImageButton
        accessibilityLabel="立即抽奖"
        disabled={spinning}
        onClick={() => !spinning && onSpin()}
        renderBgImg={<CachedImage source={btnbg} style={styles.background} />}
        renderTextImg={<CachedImage source={btntext} style={styles.text} />}
        buttonStyle={styles.button}
        buttonTextStyle={styles.textPlace}
      />
    </ExView>
  )
}

const styles = StyleSheet.create({
  place: { marginTop: rpx(150), marginLeft: rpx(196), width: rpx(357), height: rpx(105), zIndex: 3 },
  button: { position: 'absolute', top: 0, left: 0 },
  background: { width: rpx(357), height: rpx(105) },
  textPlace: { position: 'absolute', top: rpx(16), left: rpx(20) },
  text: { width: rpx(315), height: rpx(65) },
})
