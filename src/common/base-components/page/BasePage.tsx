/*
 * Builds a page's frame from props alone, with header, footer and popups handed in as finished
 * nodes instead of being drawn by methods. The props go whole to `PageHeader` and `PageContent`,
 * which pick out what they need. A ref catches the scroll view on the way, and `scrollTo` works
 * through it.
 */
import { Component, type ReactNode } from 'react'
import { type ScrollView, type ScrollViewProps, View } from 'react-native'
import { addDefaultLayout } from './defaultLayout'
import {
  type FrameSettings,
  PageContent,
  PageFrame,
  PageHeader,
  pageStyles,
  scrollSettings,
} from './PageFrame'

interface BasePageProps extends FrameSettings {
  children?: ReactNode
  renderHeader?: ReactNode
  renderFooter?: ReactNode
  /** The page's popups. */
  renderModelContent?: ReactNode
  onScroll?: ScrollViewProps['onScroll']
}

/** The standard frame for pages written as functions. */
export class BasePage extends Component<BasePageProps> {
  scrollView: ScrollView | null = null

  constructor(props: BasePageProps) {
    super(props)
    addDefaultLayout()
  }

  scrollTo(offset: number) {
    // Does nothing while there is no scroll view, as with `disableScroll`.
    this.scrollView?.scrollTo({ x: 0, y: offset, animated: true })
  }

  /**
   * Looks the prop up at each event, so a changed handler counts at once while the scroll view
   * keeps the same function.
   */
  onScroll: ScrollViewProps['onScroll'] = (event) => this.props.onScroll?.(event)

  private readonly keepScrollView = (view: ScrollView | null) => {
    this.scrollView = view
  }

  /** What stays at the top needs the scroll view as it is, but for these. */
  private stickySettings(): ScrollViewProps {
    // So `stopScroll`, `bounces` and the momentum handlers have no effect on a page with
    // `hasSticky`.
    const { keyboardShouldPersistTaps, removeClippedSubviews, contentContainerStyle } = this.props
    return { keyboardShouldPersistTaps, removeClippedSubviews, contentContainerStyle }
  }

  override render() {
    const { props } = this
    return (
      <PageFrame
        style={props.style}
        header={props.showCustomHeader ? props.renderHeader : <PageHeader {...props} />}
        content={
          <PageContent
            {...props}
            baseStyle={pageStyles.page_content}
            scrollRef={this.keepScrollView}
            scrollProps={{
              ...(props.hasSticky ? this.stickySettings() : scrollSettings(props)),
              onScroll: this.onScroll,
            }}
          />
        }
        footer={props.showCustomFooter && <View style={pageStyles.page_footer}>{props.renderFooter}</View>}
        popups={props.renderModelContent}
      />
    )
  }
}
