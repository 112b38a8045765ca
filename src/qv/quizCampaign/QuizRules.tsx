/*
 * Covers the page with a scrolling sheet of rules that acts as a modal dialog. Being mounted means
 * being open: there is no flag for it, so the hooks get a constant true, and the caller removes
 * the sheet when onClose is called. Back action, focus and transition are each left to a hook, the
 * last two working on the same view.
 */
import { useRef } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { useBackAction } from '@/common/base-components/slideEvent'
import { getArea, ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { CloseCircle } from '@/common/marketing/popups/CloseCircle'
import { useFocusInside, withoutFocusRing } from '@/platform/focus'
import { useTransition } from '@/platform/motion'

interface QuizRulesProps {
  /**
   * Without a picture a spacer as high as getArea's top takes its place, which keeps the title and
   * the cross clear of the screen's upper edge.
   */
  picture?: string
  text?: string
  onClose: () => void
}

/** The rules over the whole page. */
export function QuizRules({ picture, text, onClose }: QuizRulesProps) {
  const view = useRef<View>(null)
  useBackAction(true, onClose)
  // The view has a tabIndex of -1, so code can give it the focus although it is no stop for the
  // Tab key.
  useFocusInside(view, true)
  // A shift of 100% is the view's own height. As the view fills its parent, that puts it wholly
  // below the parent's lower edge when it is away.
  useTransition(view, { away: { transform: 'translateY(100%)' }, duration: 260 })
  return (
    <View
      ref={view}
      role="dialog"
      aria-modal
      aria-label="活动规则"
      tabIndex={-1}
      style={[styles.view, withoutFocusRing]}
    >
      <ScrollView showsVerticalScrollIndicator={false}>
        {picture ? (
          <NetworkImage
            src={picture}
            mode="widthFix"
            needDefaultImage={false}
            proportion={2.5}
            style={styles.picture}
          />
        ) : (
          <View style={{ height: getArea().top }} />
        )}
        <View style={styles.header}>
          <Text style={styles.title}>活动规则</Text>
          <CloseCircle color="#888" style={styles.close} onClose={onClose} />
        </View>
        <Text style={styles.text}>{text}</Text>
      </ScrollView>
    </View>
  )
}

/**
 * The cross is positioned absolutely, so it takes no room in the header and the title stays
 * centred over the full width.
 */
const styles = StyleSheet.create({
  view: { position: 'absolute', inset: 0, zIndex: 300, backgroundColor: colors.surface },
  picture: { zIndex: 2, width: ypx(375) },
  header: { height: ypx(45), justifyContent: 'center' },
  title: { fontSize: ypx(19), fontWeight: '500', color: colors.text, textAlign: 'center' },
  close: { position: 'absolute', right: ypx(15) },
  text: {
    marginTop: ypx(16),
    marginHorizontal: ypx(20),
    marginBottom: ypx(30),
    fontSize: ypx(14),
    lineHeight: ypx(24),
    color: '#888',
  },
})
