/*
 * Draws the quiz question with its answers as pictures, and the result once the customer has
 * answered. It keeps no state: a tap goes up through onAnswer, and the view changes when the
 * parent passes a new quiz. An answerId there locks the answers and brings out the marks, while a
 * luckyNumber shrinks the pictures and adds the button that leads on through onGoOn.
 */
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx, ypx } from '@/common/base-core/metrics'
import { MktButton } from '@/common/marketing/MktButton'
import { WordedPicture } from '@/common/marketing/WordedPicture'
import { drawnPicture } from '@/platform/components/CachedImage'
import type { QuizActivity, QuizState } from './wire'

/**
 * Draws a white sign on a coloured disc, where the sign is SVG path data on a 40 by 40 grid. The
 * disc's radius of 18 plus half its stroke of 3 makes 19.5, which stays within the 20 from centre
 * to edge.
 */
const mark = (colour: string, sign: string) =>
  drawnPicture(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 40 40" fill="none" stroke="#fff" stroke-width="5" stroke-linecap="round" stroke-linejoin="round"><circle cx="20" cy="20" r="18" fill="${colour}" stroke-width="3"/><path d="${sign}"/></svg>`,
  )
/**
 * Both marks are built once, when the module loads, and shared by all answers.
 */
const right = mark('#27a84a', 'M12 21l6 6 11-13')
const wrong = mark('#8b8f99', 'M14 14l12 12M26 14L14 26')

interface QuizQuestionProps {
  activity: QuizActivity
  /**
   * Left out, it counts as empty: nothing answered, no lucky number yet.
   */
  quiz?: QuizState
  onAnswer: (answerId: string) => void
  /** On to the lucky number. */
  onGoOn: () => void
}

/** The question and its answers: pictures to tap, until one has been. */
export function QuizQuestion({ activity, quiz = {}, onAnswer, onGoOn }: QuizQuestionProps) {
  // The question and the answers may be missing; an absent list draws no answers.
  const { ground, groundColour, question, answers = [] } = activity
  // An undefined answerId is what keeps the answers open to taps.
  const { answerId, rightAnswerId, luckyNumber } = quiz
  return (
    <ScrollView showsVerticalScrollIndicator={false} style={{ backgroundColor: groundColour }}>
      <NetworkImage src={ground} needDefaultImage={false} style={styles.ground} />
      <View style={styles.content}>
        <View accessibilityRole="header" aria-label={question?.name}>
          <WordedPicture src={question?.image} words={question?.name} style={styles.question} />
        </View>
        {!luckyNumber && (
          <Text style={styles.note}>
            {answerId ? '你已经答过这道题啦，下次再来' : '每人只能回答一次，想好再选哦'}
          </Text>
        )}
        <View style={[styles.answers, luckyNumber && styles.near]}>
          {answers.map(({ id, name, image }) => {
            // Before the answer both ids are undefined and match nothing, so no mark is drawn. If
            // the customer chose b and a is right, a gets the tick, b the grey cross, and the
            // others turn faint.
            const isRight = id === rightAnswerId
            const isChosen = id === answerId
            // Spoken after the answer's name, since the marks and the fading can't be heard. Right
            // is tested first, so a correct choice is announced as the correct answer and not as
            // the customer's own.
            const verdict = isRight ? '，正确答案' : isChosen ? '，你的回答' : ''
            return (
              <Pressable
                key={id}
                accessibilityRole="button"
                accessibilityLabel={name + verdict}
                disabled={answerId !== undefined}
                style={({ pressed }) => [styles.answer, pressed && styles.pressed]}
                onPress={() => onAnswer(id)}
              >
                <WordedPicture
                  src={image}
                  words={name}
                  style={[
                    styles.picture,
                    luckyNumber && styles.small,
                    answerId !== undefined && !isRight && !isChosen && styles.faint,
                  ]}
                />
                {(isRight || isChosen) && (
                  <NetworkImage src={isRight ? right : wrong} needDefaultImage={false} style={styles.mark} />
                )}
              </Pressable>
            )
          })}
        </View>
        {luckyNumber && (
          <MktButton
            btnText={luckyNumber.prize ? '查看幸运数字' : '去猜幸运数字'}
            width={476}
            height={98}
            fontSize={34}
            color1="#ffb347"
            color2="#f2542d"
            btnStyle={styles.button}
            onPress={onGoOn}
          />
        )}
      </View>
    </ScrollView>
  )
}

/**
 * Answers stand two in a row: twice 157 leaves 21 of the 335, and in the small form twice 134
 * leaves 22 of the 290. Change the widths together, or the rows break differently. The note's
 * margin of -9 cuts the 16 under the question to 7, the same as below the note.
 */
const styles = StyleSheet.create({
  ground: { position: 'absolute', top: 0, left: 0, width: rpx(750), height: rpx(1624) },
  content: { zIndex: 50, alignItems: 'center', paddingTop: ypx(180), paddingBottom: ypx(40) },
  question: { width: ypx(355), height: ypx(215), marginBottom: ypx(16) },
  answers: {
    width: ypx(335),
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
  },
  answer: { marginBottom: ypx(7.5) },
  pressed: { transform: 'scale(0.96)' },
  picture: { width: ypx(157), height: ypx(176) },
  // The way on stands below them on the screen.
  near: { width: ypx(290) },
  small: { width: ypx(134), height: ypx(150) },
  faint: { opacity: 0.55 },
  mark: { position: 'absolute', top: ypx(10), right: ypx(10), width: ypx(32), height: ypx(32) },
  button: { marginTop: ypx(16) },
  note: { marginTop: ypx(-9), marginBottom: ypx(7), fontSize: ypx(13), color: 'rgba(255, 255, 255, 0.85)' },
})
