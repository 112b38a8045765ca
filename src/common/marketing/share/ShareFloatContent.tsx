/*
 * Shows a campaign's poster and, under it, a row of buttons that pass it on. usePoster supplies
 * either the finished poster or the canvasConfig that CanvasPoster draws from, along with a
 * failure flag and a retry. A tap goes through `share`: it is tracked, checked against the poster,
 * announced to beforeShare, handed to the phone by `hand`, and its answer decides between
 * afterShare and a message. The sheet that holds this content also uses trackShare for its close
 * button.
 */
import { Image, StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { oru } from '@/common/base-core/oru'
import { colors } from '@/common/base-core/theme'
import { tracker } from '@/common/tracking/tracker'
import { useOneAtATime } from '@/platform/oneAtATime'
import { CanvasPoster } from './CanvasPoster'
import {
  type HostAnswer,
  isDone,
  savePicture,
  scenes,
  sendMiniCard,
  sendPicture,
  tellUndone,
} from './hostShares'
import { shareWays } from './shareWays'
import { type KeptPosterOptions, usePoster } from './usePoster'

/** What a share was; nothing for a card or a picture that was sent. */
export interface ShareOutcome {
  shareType: 'savePic'
}

export interface ShareFloatContentProps extends KeptPosterOptions {
  /** The mini-program of the card, and its page. */
  rnShareUserName?: string
  rnSharePath?: string
  /** The ways to share, by platform; the app shows those of `rn`. */
  shareChannel?: { rn?: string[]; weapp?: string[]; harmony?: string[]; h5?: string[] }
  /** Goes with every tracked tap. */
  kxExt?: Record<string, unknown>
  /** Awaited before anything is handed over. */
  beforeShare?: (outcome?: ShareOutcome) => unknown
  /** Called when the phone says that it was sent, or saved. */
  afterShare?: (outcome?: ShareOutcome) => unknown
}

/**
 * The keys are the names that `shareChannel.rn` may hold. Each adds its tracked position to a name
 * and icon from shareWays.
 */
const channels = {
  weChat: { ...shareWays.friend, position: 'sharefloatinglayer_wechatfriends' },
  moment: { ...shareWays.timeline, position: 'sharefloatinglayer_wechatmoments' },
  saveImg: { ...shareWays.save, position: 'sharefloatinglayer_saveimage' },
}
type Channel = keyof typeof channels

/**
 * An empty object still counts as kxExt and goes to onClickEvent; only a missing one leads to the
 * plain ad click.
 */
export function trackShare(position: string, kxExt?: Record<string, unknown>) {
  if (kxExt) tracker.onClickEvent(position, kxExt)
  else tracker.adClickedWithObject({ positionId: position, id: 'default' })
}

/**
 * Both callbacks get this same object on every save, so one that changed it would change it for
 * later saves too.
 */
const saved: ShareOutcome = { shareType: 'savePic' }

/** The poster of a campaign with the ways to pass it on. */
export function ShareFloatContent(props: ShareFloatContentProps) {
  const { shareInfo = {}, rnShareUserName, rnSharePath, kxExt, beforeShare, afterShare } = props
  // The default stands in only for a missing list; an empty one stays empty and shows no buttons.
  const { rn = ['weChat', 'moment', 'saveImg'] } = props.shareChannel ?? {}
  const { poster, canvasConfig, hasFailed, retry } = usePoster(props, { quietly: false })

  function hand(channel: Channel, picture: string): Promise<HostAnswer> {
    if (channel === 'moment') return sendPicture(scenes.timeline, picture)
    if (channel === 'saveImg') return savePicture(picture)
    // The card ignores `picture`. Fields left undefined are filled in by sendMiniCard, for example
    // with the default thumbnail or the brand's own mini-program.
    return sendMiniCard({
      title: shareInfo.shareTitle,
      subTitle: shareInfo.shareDesc,
      thumbImage: shareInfo.shareImg,
      appId: rnShareUserName,
      wechatLink: rnSharePath,
    })
  }

  // The order matters: a tap is tracked even if the poster is not ready, and beforeShare runs only
  // once something can really be handed over.
  const share = useOneAtATime(async (channel: Channel) => {
    trackShare(channels[channel].position, kxExt)
    // Only the card does without the poster.
    if (!poster && channel !== 'weChat') return oru.showToast('海报还没有画好，请稍候')
    const outcome = channel === 'saveImg' ? saved : undefined
    // This stands outside the catch below, so a beforeShare that rejects ends the share with
    // nothing sent and no afterShare.
    await beforeShare?.(outcome)
    // Only the card gets here without a poster, so the empty string is never sent as a picture. A
    // rejected call becomes a failed answer and takes the same path as a refusal by the phone.
    const answer = await hand(channel, poster ?? '').catch(() => ({ errCode: -1 }))
    // A failed save without a reason still gets a message, while a failed send without one stays
    // silent.
    if (isDone(answer)) {
      afterShare?.(outcome)
      if (outcome) oru.showToast('保存成功')
    } else tellUndone(answer, outcome && '保存失败')
  })

  return (
    <View style={styles.content}>
      <View style={styles.poster}>
        {poster ? (
          <Image accessibilityLabel="活动海报" source={{ uri: poster }} style={styles.picture} />
        ) : (
          <CanvasPoster canvasConfig={canvasConfig} />
        )}
        {hasFailed && (
          <ThrottleButton style={styles.failed} onClick={retry}>
            <Text style={styles.label}>海报没有画成，点击重试</Text>
          </ThrottleButton>
        )}
      </View>
      <View style={styles.channels}>
        {rn.map((channel) => {
          // An unknown name keeps an empty place in the evenly spaced row. Object.hasOwn also
          // turns down inherited names such as "toString", which makes the casts below sound.
          if (!Object.hasOwn(channels, channel)) return <View key={channel} style={styles.channel} />
          const { name, icon } = channels[channel as Channel]
          return (
            <ThrottleButton key={channel} style={styles.channel} onClick={() => share(channel as Channel)}>
              <NetworkImage src={icon} needDefaultImage={false} style={styles.icon} />
              <Text style={styles.label}>{name}</Text>
            </ThrottleButton>
          )
        })}
      </View>
    </View>
  )
}

/**
 * The poster's box is 520 by 572, twice the 260 by 286 that composePoster lays out. Change both
 * together, or the picture no longer fits its box exactly.
 */
const styles = StyleSheet.create({
  content: { alignItems: 'center' },
  poster: {
    width: rpx(520),
    height: rpx(572),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.surface,
  },
  picture: { width: '100%', height: '100%' },
  failed: { padding: rpx(32) },
  channels: {
    width: '100%',
    flexDirection: 'row',
    justifyContent: 'space-evenly',
    marginVertical: rpx(64),
  },
  channel: { minWidth: rpx(96), alignItems: 'center', gap: rpx(16) },
  icon: { width: rpx(90), height: rpx(90) },
  label: { fontSize: rpx(24), color: colors.text },
})
