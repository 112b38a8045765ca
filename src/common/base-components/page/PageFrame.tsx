/*
 * Turns a flat record of page settings into the views that make up a screen. The caller translates
 * the scrolling part with `scrollSettings`, may add to the result, and hands it to `PageContent`,
 * which chooses between a plain view and a scroll view. The finished pieces then go to
 * `PageFrame`, which sets them one under the other. Nothing here holds state, so a change of
 * settings shows at the next drawing.
 */
import type { ReactNode, Ref } from 'react'
import {
  ScrollView,
  type ScrollViewProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native'
import { Confirm } from '@/common/base-components/confirm/Confirm'
import { Header, type HeaderProps } from '@/common/base-components/Header'
import { Loading } from '@/common/base-components/Loading'
import { Toast } from '@/common/base-components/Toast'
import { ypx } from '@/common/base-core/metrics'
import { colors, layers } from '@/common/base-core/theme'
import { StickyScrollView } from './sticky'

/** The header as pages describe it, beside their other settings. */
interface HeaderSettings {
  title?: string
  headerLeftIcon?: HeaderProps['leftIcon']
  headerShowLeftIcon?: boolean
  headerBackgroundColor?: string
  headerBorderBottomColor?: string
  headerBorderBottomWidth?: HeaderProps['borderBottomWidth']
  headerColor?: string
  headerTextAlign?: HeaderProps['textAlign']
  headerFontSize?: number
  headerZindex?: number
  onLeftClick?: HeaderProps['onLeftClick']
  onCenterClick?: HeaderProps['onCenterClick']
}

/** What a page says of its frame, as a record or as props. */
export interface FrameSettings
  extends HeaderSettings,
    Pick<
      ScrollViewProps,
      | 'bounces'
      | 'keyboardShouldPersistTaps'
      | 'removeClippedSubviews'
      | 'contentContainerStyle'
      | 'onMomentumScrollBegin'
      | 'onMomentumScrollEnd'
    > {
  /**
   * Puts the content in a plain view, and outweighs `hasSticky`.
   */
  disableScroll?: boolean
  hasSticky?: boolean
  /**
   * Keeps the scroll view but stops the finger from moving it; a call of `scrollTo` still does.
   */
  stopScroll?: boolean
  showCustomHeader?: boolean
  showCustomFooter?: boolean
  backgroundColor?: string
  contentStyle?: StyleProp<ViewStyle>
  style?: StyleProp<ViewStyle>
}

/**
 * An explicit `bounces: false` survives the `??`; only a missing value becomes true.
 */
export const scrollSettings = (settings: FrameSettings): ScrollViewProps => ({
  scrollEnabled: !settings.stopScroll,
  scrollEventThrottle: 16,
  showsVerticalScrollIndicator: false,
  showsHorizontalScrollIndicator: false,
  bounces: settings.bounces ?? true,
  keyboardShouldPersistTaps: settings.keyboardShouldPersistTaps,
  removeClippedSubviews: settings.removeClippedSubviews,
  contentContainerStyle: settings.contentContainerStyle,
  onMomentumScrollBegin: settings.onMomentumScrollBegin,
  onMomentumScrollEnd: settings.onMomentumScrollEnd,
})

export function PageHeader(settings: HeaderSettings) {
  // A `headerZindex` of 0 is kept, as only a missing one gives way to the theme's layer. Anything
  // but a function in `onLeftClick` is dropped, so that the header falls back on its own way back.
  return (
    <Header
      title={settings.title}
      leftIcon={settings.headerLeftIcon}
      showLeftIcon={settings.headerShowLeftIcon}
      backgroundColor={settings.headerBackgroundColor}
      borderBottomColor={settings.headerBorderBottomColor}
      borderBottomWidth={settings.headerBorderBottomWidth}
      color={settings.headerColor}
      fontSize={settings.headerFontSize}
      textAlign={settings.headerTextAlign}
      zIndex={settings.headerZindex ?? layers.header}
      onCenterClick={settings.onCenterClick}
      onLeftClick={typeof settings.onLeftClick === 'function' ? settings.onLeftClick : undefined}
    />
  )
}

interface PageFrameProps {
  style?: StyleProp<ViewStyle>
  background?: ReactNode
  header?: ReactNode
  /** The page's own content in its container. */
  content: ReactNode
  footer?: ReactNode
  popups?: ReactNode
}

/** A page's parts in their order, with the feedback views that any screen may ask for. */
export function PageFrame({ style, background, header, content, footer, popups }: PageFrameProps) {
  // Where siblings overlap on the same level, the later one lies on top, so the background comes
  // first and the popups and feedback views last.
  return (
    <View style={[pageStyles.page_body, style]}>
      {background}
      {header}
      {content}
      {footer}
      {popups}
      <Loading />
      <Toast />
      <Confirm />
    </View>
  )
}

interface PageContentProps
  extends Pick<FrameSettings, 'disableScroll' | 'hasSticky' | 'contentStyle' | 'backgroundColor'> {
  /** Lies under the page's own styles. */
  baseStyle?: StyleProp<ViewStyle>
  scrollProps: ScrollViewProps
  scrollRef: Ref<ScrollView>
  children?: ReactNode
}

export function PageContent({ disableScroll, hasSticky, children, ...content }: PageContentProps) {
  const { baseStyle, contentStyle, backgroundColor, scrollProps, scrollRef } = content
  // Later entries win: the `backgroundColor` setting beats a colour in `contentStyle`, which beats
  // the base style. Without the setting the entry is false, which a style list skips.
  const style = [baseStyle, contentStyle, Boolean(backgroundColor) && { backgroundColor }]
  // The scroll props and the ref go unused here, so no scroll event arrives and the page's
  // `scrollView` is null.
  if (disableScroll) return <View style={style}>{children}</View>
  // Changing `hasSticky` or `disableScroll` on a page that is already drawn changes the component
  // type, so React mounts the children anew and their state is lost.
  const Scroller = hasSticky ? StickyScrollView : ScrollView
  // The spread comes last, so a `style` or `ref` among the scroll props replaces the one given
  // before it.
  return (
    <Scroller style={style} ref={scrollRef} {...scrollProps}>
      {children}
    </Scroller>
  )
}

/**
 * The footer does not shrink, so when room is short it is the content that gives way.
 */
export const pageStyles = StyleSheet.create({
  page_body: {
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: 0,
    width: '100%',
    height: '100%',
    overflow: 'hidden',
  },
  page_content: {
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: 0,
    minHeight: ypx(50),
    backgroundColor: colors.line,
  },
  page_footer: { flexShrink: 0 },
})
