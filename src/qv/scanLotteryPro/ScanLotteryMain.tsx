import { ScrollView, type ScrollViewProps, StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { ClawMachine, PrizeWheel, SlotMachine } from '@/common/lucky-game'
import type { LuckyGameProps } from '@/common/lucky-game/game'
import { openJumpLink } from '@/common/marketing/jumpLinks'
import { drawTypeMap } from './constants'
import { Letter } from './Letter'
import { Popups } from './popups/Popups'
import { type Lottery, useScanLottery } from './useScanLottery'
import { WinnersMarquee } from './WinnersMarquee'

const games = { slot: SlotMachine, claw: ClawMachine, wheel: PrizeWheel }

interface ScanLotteryMainProps extends Lottery {
  /** The ways to share that the campaign has; without them the customer is led to order. */
  sendCard?: () => void
  openPoster?: () => void
  onScroll: ScrollViewProps['onScroll']
}

const noPrizes: LuckyGameProps['prizes'] = []

function chancesText(count: number): string {
  if (count < 0) return '试试手气'
  return count > 0 ? `还剩${count}次机会` : '机会用完啦'
}

/** The lottery itself: its game, what the customer has won, and what is said about it. */
export function ScanLotteryMain({ sendCard, openPoster, onScroll, ...lottery }: ScanLotteryMainProps) {
  const { params, activity } = lottery
  const { pageData = {} } = activity
  const { game = 'slot', prizes = noPrizes, machine = '', drawType, letter, orderLink } = pageData
  const { cost, isShared, winners, popup, setPopup, draw, tell, askAgain, mayDraw } = useScanLottery(lottery)
  const count = useAppSelector(({ scanLotteryPro }) => scanLotteryPro.canDrawCount)
  const isForOrder = drawType === drawTypeMap.order
  /** The next order brings a draw. Who has come with the code of an order may have used that one up. */
  const needsOrder = isForOrder && count <= 0 && !params.orderId
  /** A share does. */
  const bringsDraws = Boolean(activity.baseData?.canShareToIncrease)
  const Game = games[game] ?? SlotMachine
  const order = () => openJumpLink(orderLink, { fromCid: params.cid })

  return (
    <ScrollView
      showsVerticalScrollIndicator={false}
      scrollEventThrottle={16}
      onScroll={onScroll}
      style={{ backgroundColor: pageData.groundColour }}
      contentContainerStyle={styles.page}
    >
      <NetworkImage src={pageData.ground} needDefaultImage={false} style={styles.ground} />
      <View style={styles.winners}>
        <WinnersMarquee data={winners} />
      </View>
      <Game
        params={params}
        prizes={prizes}
        background={machine}
        chances={needsOrder ? '下单就能抽' : chancesText(count)}
        cost={cost ? `每次抽奖消耗${cost}V金` : isForOrder ? '每笔订单可抽奖一次' : '免费抽奖，天天有机会'}
        mayDraw={mayDraw}
        onDraw={draw}
        onEnd={tell}
      />
      <View style={styles.strip}>
        <ThrottleButton
          style={styles.link}
          onClick={() => nav.navigateTo('@/qv/scanLotteryPro/list', { cid: lottery.cid })}
        >
          <Text style={styles.linkText}>我的奖品</Text>
        </ThrottleButton>
        {bringsDraws ? (
          <ThrottleButton style={styles.link} onClick={() => setPopup({ kind: 'ways' })}>
            <Text style={styles.linkText}>更多机会</Text>
          </ThrottleButton>
        ) : (
          openPoster && (
            <ThrottleButton style={styles.link} onClick={openPoster}>
              <Text style={styles.linkText}>分享活动</Text>
            </ThrottleButton>
          )
        )}
      </View>
      {letter && <Letter {...letter} />}
      <Popups
        popup={popup}
        activity={activity}
        drawsLeft={count}
        needsOrder={needsOrder}
        isShared={isShared}
        onClose={() => setPopup(undefined)}
        askAgain={askAgain}
        showWays={() => setPopup({ kind: 'ways' })}
        order={order}
        sendCard={bringsDraws ? sendCard : undefined}
        openPoster={bringsDraws ? openPoster : undefined}
      />
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  page: { paddingBottom: rpx(60) },
  ground: { position: 'absolute', top: 0, left: 0, width: rpx(750), height: rpx(1700) },
  winners: { height: 28, marginTop: rpx(330), marginBottom: rpx(16) },
  strip: {
    zIndex: 20,
    width: rpx(750),
    marginTop: rpx(-36),
    paddingTop: rpx(72),
    flexDirection: 'row',
    justifyContent: 'center',
    gap: rpx(32),
    pointerEvents: 'box-none',
  },
  link: {
    width: rpx(220),
    height: rpx(68),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: rpx(2),
    borderColor: 'rgba(255, 240, 200, 0.7)',
    borderRadius: rpx(34),
    backgroundColor: 'rgba(0, 0, 0, 0.28)',
  },
  linkText: { fontSize: rpx(28), color: '#fff3d0' },
})
