import { Pressable, StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { RewardStamp } from './RewardStamp'
import type { RewardCard, Stamp } from './rewardCards'
import { rewardToneOf } from './rewardTones'
import { TagView } from './TagView'

interface RewardTileProps {
  card: Pick<RewardCard, 'rewardTag' | 'btnText' | 'isOpacity'>
  title?: string
  icon?: string
  stamp?: Stamp
  level: number
  onPress(): unknown
}

/** A reward of the member's level in a row that scrolls sideways. */
export function RewardTile({ card, title, icon, stamp, level, onPress }: RewardTileProps) {
  const { rewardTag, btnText = '', isOpacity } = card
  const { bundle } = rewardToneOf(level)
  return (
    <Pressable role="button" aria-label={`${title}，${btnText}`} onPress={onPress} style={styles.card}>
      <View style={[styles.body, isOpacity && styles.dimmed]}>
        <NetworkImage src={icon} mode="aspectFit" needDefaultImage={false} style={styles.picture} />
        <Text numberOfLines={1} style={styles.title}>
          {title}
        </Text>
        <View style={[styles.button, { backgroundColor: bundle.button }]}>
          <Text numberOfLines={1} style={[styles.buttonText, { color: bundle.buttonText }]}>
            {btnText}
          </Text>
        </View>
      </View>
      {Boolean(rewardTag) && <TagView rewardTag={rewardTag} userLevel={level} />}
      {stamp && <RewardStamp stamp={stamp} color={colors.textFaint} style={styles.stamp} />}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  card: { width: ypx(104), borderRadius: ypx(8), backgroundColor: '#fbf7f2' },
  body: { alignItems: 'center', gap: ypx(6), paddingVertical: ypx(10) },
  dimmed: { opacity: 0.5 },
  picture: { width: ypx(56), height: ypx(48) },
  title: { maxWidth: '92%', fontSize: ypx(12), fontWeight: '500', color: colors.text },
  button: {
    minWidth: ypx(64),
    height: ypx(22),
    paddingHorizontal: ypx(8),
    borderRadius: ypx(11),
    alignItems: 'center',
    justifyContent: 'center',
  },
  buttonText: { fontSize: ypx(11), fontWeight: '500' },
  stamp: { position: 'absolute', top: ypx(24), right: 0 },
})
