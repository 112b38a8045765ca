/*
 * Draws a tappable label, or the caller's own children, that leads to rules. Depending on `type`,
 * a tap follows a link or opens a sheet with the text, which this component holds by a ref. The
 * caller's `handleClick` runs after either.
 */
import { type ReactNode, useEffect, useRef } from 'react'
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import FloatLayout from '@/common/base-components/mini-float-layout'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { type JumpLink, openJumpLink, openPath } from './jumpLinks'

interface RuleTagProps {
  /** Tappable in place of the tag. */
  children?: ReactNode
  tagName?: string
  zIndex?: number
  /** "1": the rules lie behind a link, "2": they are the text in `content`. */
  type?: string
  /**
   * As a string it is treated like `jumpLinkUrl`; as an object it goes to `openJumpLink`.
   */
  jumpLinkObj?: JumpLink | string
  /** Wins over `jumpLinkObj`. */
  jumpLinkUrl?: string
  content?: string
  contentStyle?: StyleProp<TextStyle>
  contentBodyStyle?: StyleProp<ViewStyle>
  /** Hears of every tap. */
  handleClick?: () => void
  /**
   * Runs once after mounting; a callback handed over later is not called.
   */
  onLoad?: () => void
  /**
   * Takes away the sheet's title and close icon, so `renderHeader` should offer the way to close,
   * using the function it receives.
   */
  showCustomHeader?: boolean
  renderHeader?: (close: () => void) => ReactNode
  tagStyle?: StyleProp<ViewStyle>
}

/** Anything but a link of an app or a web address leads nowhere. */
function openRules(link?: JumpLink | string) {
  // Covers a missing link too, which is handed on as undefined.
  if (typeof link !== 'string') return openJumpLink(link)
  if (link.includes('applinkurl://')) return openPath(link)
  // Takes everything from the first web address to the end of the string, dropping text in front
  // of it. The `s` flag lets the match run across line breaks.
  const web = /https?:\/\/.*/s.exec(link)?.[0]
  return web && openPath(web)
}

/** The label that leads to a campaign's rules. */
export function RuleTag({
  children,
  tagName = '活动规则',
  zIndex = 1,
  type = '1',
  jumpLinkObj,
  jumpLinkUrl,
  content = '',
  contentStyle,
  contentBodyStyle,
  handleClick,
  onLoad,
  showCustomHeader = false,
  renderHeader,
  tagStyle,
}: RuleTagProps) {
  // Empty unless `type` is "2", as the sheet is mounted only then; hence the optional calls on it.
  const sheet = useRef<FloatLayout>(null)
  // biome-ignore lint/correctness/useExhaustiveDependencies: once, after the first drawing
  useEffect(() => onLoad?.(), [])

  function tap() {
    // An empty `jumpLinkUrl` falls through to `jumpLinkObj`. The opening is not awaited, so
    // `handleClick` does not learn whether it worked.
    if (type === '1') void openRules(jumpLinkUrl || jumpLinkObj)
    else if (type === '2') sheet.current?.open()
    handleClick?.()
  }
  // With children, the tag's look and its absolute position are dropped, so they take part in the
  // parent's layout; `zIndex` and `tagStyle` still apply.
  return (
    <>
      <ThrottleButton style={[{ zIndex }, !children && styles.tag, tagStyle]} onClick={tap}>
        {children ?? (
          <Text numberOfLines={1} style={styles.label}>
            {tagName}
          </Text>
        )}
      </ThrottleButton>
      {type === '2' && (
        <FloatLayout
          ref={sheet}
          scrollY
          maxRate={0.8}
          title={showCustomHeader ? undefined : '活动规则'}
          hasCloseIcon={!showCustomHeader}
          renderHeader={showCustomHeader && renderHeader?.(() => sheet.current?.close())}
        >
          <View style={[styles.body, contentBodyStyle]}>
            <Text style={[styles.content, contentStyle]}>{content}</Text>
          </View>
        </FloatLayout>
      )}
    </>
  )
}

/**
 * The minimum height of `body` keeps the sheet tall even when the rules are short.
 */
const styles = StyleSheet.create({
  tag: {
    position: 'absolute',
    top: rpx(40),
    right: 0,
    width: rpx(112),
    height: rpx(40),
    alignItems: 'center',
    justifyContent: 'center',
    borderTopLeftRadius: rpx(20),
    borderBottomLeftRadius: rpx(20),
    backgroundColor: 'rgba(0, 0, 0, 0.3)',
  },
  label: { fontSize: rpx(20), color: colors.surface },
  body: { minHeight: rpx(800), padding: rpx(20) },
  content: { fontSize: rpx(28), lineHeight: rpx(44), color: colors.textSoft },
})
