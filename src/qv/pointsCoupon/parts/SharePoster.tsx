/*
 * Covers the page with the campaign's poster and a footer offering to send it, save it or cancel.
 * Sending and closing are handed to the parent, while saving is done here and ends in a message to
 * the user. The poster stays open after a save, whether it worked or not.
 */
import { StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { useBackAction } from '@/common/base-components/slideEvent'
import { ypx } from '@/common/base-core/metrics'
import { oru } from '@/common/base-core/oru'
import { colors } from '@/common/base-core/theme'
import { isDone, savePicture, tellUndone } from '@/common/marketing/share/hostShares'
import { shareWays } from '@/common/marketing/share/shareWays'
import { useOneAtATime } from '@/platform/oneAtATime'

interface SharePosterProps {
  /**
   * Without a poster the saving option is left out, and sending stays available.
   */
  poster?: string
  onSend: () => void
  onClose: () => void
}

/** The campaign's poster, to be sent to a friend or kept. */
export function SharePoster({ poster, onSend, onClose }: SharePosterProps) {
  // Ties the back action to the same callback as the cancel button.
  useBackAction(true, onClose)
  const save = useOneAtATime(async () => {
    if (!poster) return
    // A rejected save becomes an answer with an error code, so it passes through the same `isDone`
    // check as an ordinary answer and no rejection escapes from here.
    const answer = await savePicture(poster).catch(() => ({ errCode: -1 }))
    if (isDone(answer)) oru.showToast('保存成功')
    else tellUndone(answer, '保存失败，请再试一次')
  })
  // The name of each way serves as its key below, so names must differ.
  const ways = [
    { ...shareWays.friend, onClick: onSend },
    ...(poster ? [{ ...shareWays.save, onClick: save }] : []),
  ]
  return (
    <View role="dialog" aria-label="分享" style={[StyleSheet.absoluteFill, styles.layer]}>
      <NetworkImage
        src={poster}
        mode="widthFix"
        needDefaultImage={false}
        accessibilityLabel="活动海报"
        style={styles.poster}
      />
      <View style={styles.footer}>
        <View style={styles.ways}>
          {ways.map(({ name, icon, onClick }) => (
            <ThrottleButton key={name} style={styles.way} onClick={onClick}>
              <NetworkImage src={icon} needDefaultImage={false} style={styles.icon} />
              <Text style={styles.label}>{name}</Text>
            </ThrottleButton>
          ))}
        </View>
        <ThrottleButton onClick={onClose}>
          <Text style={styles.cancel}>取消</Text>
        </ThrottleButton>
      </View>
    </View>
  )
}

/**
 * The negative `top` lifts the centred poster by 130, away from the footer pinned to the bottom,
 * and shifts nothing else.
 */
const styles = StyleSheet.create({
  layer: {
    zIndex: 99,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.6)',
  },
  poster: { width: ypx(299), top: ypx(-130) },
  footer: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    paddingTop: ypx(20),
    backgroundColor: colors.surface,
  },
  ways: { flexDirection: 'row', justifyContent: 'space-evenly' },
  way: { flexDirection: 'row', alignItems: 'center' },
  icon: { width: ypx(34), height: ypx(34) },
  label: { marginLeft: ypx(6), color: colors.textSoft, fontSize: ypx(12) },
  cancel: {
    marginTop: ypx(30),
    marginBottom: ypx(37),
    color: '#888888',
    fontSize: ypx(14),
    textAlign: 'center',
  },
})
