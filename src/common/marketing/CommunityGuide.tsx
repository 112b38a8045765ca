import { ScrollView, StyleSheet } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx, screen, ypx } from '@/common/base-core/metrics'
import { type JumpLink, openJumpLink } from './jumpLinks'

interface CommunityGuideProps {
  picture?: string
  /** The picture of the button; without one there is none. */
  button?: string
  link?: JumpLink
  /** What fills the braces in the link. */
  placeholders?: Record<string, string | undefined>
}

/** Invites into the brand's chat group. */
export const CommunityGuide = ({ picture, button, link, placeholders }: CommunityGuideProps) => (
  <ScrollView showsVerticalScrollIndicator={false} style={styles.guide}>
    <NetworkImage src={picture} mode="widthFix" needDefaultImage={false} style={styles.picture} />
    {button !== undefined && (
      <ThrottleButton
        accessibilityLabel="加入社群"
        style={styles.touch}
        onClick={() => link && openJumpLink(link, undefined, placeholders)}
      >
        <NetworkImage src={button} needDefaultImage={false} style={styles.button} />
      </ThrottleButton>
    )}
  </ScrollView>
)

const styles = StyleSheet.create({
  guide: { flex: 1 },
  picture: { width: rpx(750) },
  touch: {
    position: 'absolute',
    // A short phone still shows all of the button.
    top: Math.min(ypx(650), screen.height - screen.iphoneXBottomHolderHeight - ypx(62)),
    left: 0,
    right: 0,
    height: ypx(42),
    alignItems: 'center',
  },
  button: { width: ypx(260), height: ypx(42) },
})
