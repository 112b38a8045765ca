/*
 * Chooses the popup for the lottery's current state and draws it above the pages. `Popups` passes
 * its props on to `Shown`, which switches on `popup.kind`; without a popup no case matches and
 * nothing is drawn. State stays with the caller: buttons call the functions that it hands in, some
 * of them through `then`, which closes first. The `noChance` popup can lead on to `ways` by
 * calling `showWays`.
 */
import { StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { openToUse } from '@/common/marketing/jumpLinks'
import type { DrawnPrize } from '@/common/marketing/lottery/wire'
import { ModalBox } from '@/common/marketing/ModalBox'
import { LotteryPopup } from '@/common/marketing/popups/LotteryPopup'
import { AbovePages } from '@/platform/AbovePages'
import type { Popup } from '@/qv/scanLotteryPro/useScanLottery'
import type { ScanLotteryActivity } from '@/qv/scanLotteryPro/wire'
import { ActionSheet } from './ActionSheet'
import { ChoicePopup } from './ChoicePopup'
import { emptyCup, inviteIcon, posterIcon } from './images'
import { TextPopup } from './TextPopup'

interface PopupsProps {
  popup?: Popup
  activity: ScanLotteryActivity
  drawsLeft: number
  /** No order has brought a draw yet. */
  needsOrder: boolean
  /** Today's share has brought its draw. */
  isShared: boolean
  onClose: () => void
  askAgain: () => unknown
  showWays: () => void
  order: () => unknown
  /** Only shares that bring a draw. */
  sendCard?: () => void
  openPoster?: () => void
}

/** Whatever lies over the lottery; there is one at a time. */
export const Popups = (props: PopupsProps) => (
  <AbovePages>
    <Shown {...props} />
  </AbovePages>
)

function Shown({ popup, activity, drawsLeft, needsOrder, isShared, onClose, ...actions }: PopupsProps) {
  const { askAgain, showWays, order, sendCard, openPoster } = actions
  const { pageData = {} } = activity
  // False once today's share has brought its draw, and also when neither way of sharing was handed
  // in.
  const canShare = !isShared && Boolean(sendCard || openPoster)
  /** Closes the popup and goes on. */
  const then = (action: () => unknown) => () => {
    // Closing comes first, so that a popup which the action opens is not closed again right after.
    // The action's promise is not awaited.
    onClose()
    void action()
  }
  switch (popup?.kind) {
    case 'prize': {
      // Offered on the picture and as a second button, but for neither when the prize is `gold`.
      // With `drawsLeft` 2 the first button reads 继续抽奖 and just closes; with 0 or less it reads
      // 收下好运.
      const use = then(() => openToUse(pageData.useLink, popup.prize))
      return (
        <LotteryPopup
          label={`恭喜获得 ${popup.prize.name}`}
          picture={pageData.prizeCard ?? ''}
          pictureAction={popup.prize.gold ? undefined : { text: '查看奖品', onPress: use }}
          line={drawsLeft > 0 ? `还剩${drawsLeft}次机会` : undefined}
          buttons={[
            { text: drawsLeft > 0 ? '继续抽奖' : '收下好运', onPress: onClose },
            // V-gold is on the account already.
            ...(popup.prize.gold ? [] : [{ text: '去使用', onPress: use }]),
          ]}
          onClose={onClose}
        >
          <PrizeOnCard prize={popup.prize} />
        </LotteryPopup>
      )
    }
    // Sharing goes before ordering in the text and the button, while the title follows
    // `needsOrder` alone. A customer who has not ordered but can share reads 下单后就能抽奖 and gets the
    // button to `showWays`, which is not wrapped in `then`.
    case 'noChance':
      return (
        <ModalBox
          icon={emptyCup}
          title={needsOrder ? '下单后就能抽奖' : '抽奖机会用完啦'}
          text={
            canShare
              ? '分享给好友，马上多抽一次'
              : needsOrder
                ? '每笔订单抽一次，付款后回来抽'
                : '去点餐，攒好运下次再来'
          }
          btnText={canShare ? '获取更多机会' : '去点餐'}
          onPress={canShare ? showWays : then(order)}
          onClose={onClose}
        />
      )
    // Nobody knows yet whether the draw won, so the text promises neither. `askAgain` is called
    // without closing the popup first.
    case 'lost':
      return (
        <ChoicePopup
          title="网络开小差了，还没有结果"
          lessText="稍后再说"
          btnText="再试一次"
          onPress={askAgain}
          onClose={onClose}
        />
      )
    case 'told':
      return <TextPopup title="温馨提示" text={popup.message} onClose={onClose} />
    // Each way appears only if its function was handed in. `isShared` is not looked at here, so
    // whoever opens this popup has to check it.
    case 'ways':
      return (
        <ActionSheet
          title="获取更多抽奖机会"
          actions={[
            ...(sendCard ? [{ icon: inviteIcon, text: '邀请好友', onPress: then(sendCard) }] : []),
            ...(openPoster ? [{ icon: posterIcon, text: '分享海报', onPress: then(openPoster) }] : []),
          ]}
          onClose={onClose}
        />
      )
  }
}

/**
 * `||` rather than `??` lets a blank small picture fall back to `image`. The `!!` before the hint
 * turns a blank text into false, since a bare string may not stand in a `View`.
 */
const PrizeOnCard = ({
  prize: { name, prizeSmallImage, image, couponExtandInfo },
}: {
  prize: DrawnPrize
}) => (
  <View style={styles.prize}>
    <NetworkImage
      src={prizeSmallImage || image}
      mode="aspectFit"
      needDefaultImage={false}
      style={styles.picture}
    />
    <Text numberOfLines={2} style={styles.name}>
      {name}
    </Text>
    {!!couponExtandInfo?.limitationDesc && (
      <Text numberOfLines={2} style={styles.hint}>
        {couponExtandInfo.limitationDesc}
      </Text>
    )}
  </View>
)

const styles = StyleSheet.create({
  prize: {
    position: 'absolute',
    top: rpx(196),
    right: rpx(60),
    left: rpx(60),
    alignItems: 'center',
  },
  picture: { width: rpx(260), height: rpx(260) },
  name: {
    marginTop: rpx(20),
    fontSize: rpx(42),
    lineHeight: rpx(54),
    fontWeight: '700',
    color: '#8f1420',
    textAlign: 'center',
  },
  hint: { marginTop: rpx(8), fontSize: rpx(26), color: '#a8654a', textAlign: 'center' },
})
