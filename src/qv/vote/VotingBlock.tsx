import { StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { WordedPicture } from '@/common/marketing/WordedPicture'
import { drawnPicture } from '@/platform/components/CachedImage'
import type { VoteActivity, VoteOption, VoteState } from './wire'

/** Darkens the picture's lower edge, and frames the one that has won. */
const mask = (frame = '') =>
  drawnPicture(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 171 162"><defs><linearGradient id="m" x2="0" y2="1"><stop offset=".6" stop-opacity="0"/><stop offset="1" stop-opacity=".45"/></linearGradient></defs><rect width="171" height="162" rx="12" fill="url(#m)"/>${frame}</svg>`,
  )
const plainMask = mask()
const winnerMask = mask(
  '<rect x="3" y="3" width="165" height="156" rx="10" fill="none" stroke="#ffc53d" stroke-width="6"/>',
)

interface VotingBlockProps {
  activity: VoteActivity
  state: VoteState
  remainVoteCount: number
  onVote: (option: VoteOption) => unknown
}

/** Both options: to vote on, and later with the result. */
export function VotingBlock({ activity, state, remainVoteCount, onVote }: VotingBlockProps) {
  const { options = [], versusImage, resultBar, taskBlock } = activity
  const { own = {}, total, doneTasks = [] } = state
  const hasTasks = taskBlock?.tasks?.some(({ id }) => !doneTasks.includes(id))
  const votesFor = (id: string) => Number(total?.[id] ?? 0)
  const sum = options.reduce((votes, { id }) => votes + votesFor(id), 0)
  const share = (id: string) => (sum > 0 ? votesFor(id) / sum : 0.5)
  const most = Math.max(...options.map(({ id }) => share(id)))
  const [left] = options
  const leftPercent = left ? Math.round(share(left.id) * 100) : 50
  return (
    <View style={styles.block}>
      <View style={styles.row}>
        {options.map((option) => (
          <View key={option.id} style={styles.option}>
            <View>
              <NetworkImage src={option.image} style={styles.picture} />
              <NetworkImage
                src={total && share(option.id) === most ? winnerMask : plainMask}
                needDefaultImage={false}
                style={styles.mask}
              />
              {!!own[option.id] && <Text style={styles.own}>{`我投了${own[option.id]}票`}</Text>}
            </View>
            <Text numberOfLines={1} style={styles.name}>
              {option.name}
            </Text>
            {!total && (
              <ThrottleButton
                accessibilityLabel={`投给${option.name}`}
                style={[styles.button, remainVoteCount === 0 && styles.faint]}
                onClick={() => onVote(option)}
              >
                <WordedPicture src={option.button} words="投TA一票" style={styles.buttonPicture} />
              </ThrottleButton>
            )}
          </View>
        ))}
        <NetworkImage src={versusImage} needDefaultImage={false} style={styles.versus} />
      </View>
      {total ? (
        <>
          <View style={styles.result}>
            <NetworkImage src={resultBar} needDefaultImage={false} style={StyleSheet.absoluteFill} />
            <Text style={styles.percent}>{`${leftPercent}%`}</Text>
            <Text style={styles.percent}>{`${100 - leftPercent}%`}</Text>
          </View>
          <Text style={styles.tip}>{`投票已结束，共${sum}票`}</Text>
        </>
      ) : (
        <Text style={styles.tip}>
          {remainVoteCount > 0
            ? `你还有${remainVoteCount}票，快投给喜欢的一边`
            : hasTasks
              ? '票数用完啦，做任务可以再投'
              : '票数用完啦，等着看结果吧'}
        </Text>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  block: {
    width: ypx(355),
    alignSelf: 'center',
    paddingTop: ypx(4),
    borderRadius: ypx(12),
    backgroundColor: colors.surface,
  },
  row: { flexDirection: 'row', justifyContent: 'center', gap: ypx(5) },
  option: { width: ypx(171), alignItems: 'center' },
  picture: { width: ypx(171), height: ypx(162), borderRadius: ypx(12), overflow: 'hidden' },
  mask: { position: 'absolute', width: ypx(171), height: ypx(162) },
  own: {
    position: 'absolute',
    bottom: ypx(8),
    left: 0,
    right: 0,
    fontSize: ypx(13),
    color: colors.surface,
    textAlign: 'center',
  },
  name: { marginTop: ypx(10), fontSize: ypx(20), lineHeight: ypx(28), color: '#000' },
  button: { marginTop: ypx(10), marginBottom: ypx(8) },
  faint: { opacity: 0.5 },
  buttonPicture: { width: ypx(158), height: ypx(40) },
  versus: {
    position: 'absolute',
    top: ypx(170),
    left: ypx(177.5 - 22),
    width: ypx(44),
    height: ypx(44),
    pointerEvents: 'none',
  },
  tip: { marginBottom: ypx(8), fontSize: ypx(14), color: '#000', textAlign: 'center' },
  result: {
    width: ypx(355),
    height: ypx(64),
    marginTop: ypx(10),
    paddingHorizontal: ypx(28),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  percent: { fontSize: ypx(24), fontWeight: '700', color: colors.surface },
})
