import { Component, type ReactNode } from 'react'
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ScrollView,
  type ScrollViewProps,
  type StyleProp,
  View,
  type ViewStyle,
} from 'react-native'
import { addDefaultLayout } from './defaultLayout'
import { type HeaderSettings, PageContent, PageFrame, PageHeader, pageStyles } from './PageFrame'

type ForwardedScrollProps = Pick<
  ScrollViewProps,
  | 'bounces'
  | 'keyboardShouldPersistTaps'
  | 'removeClippedSubviews'
  | 'contentContainerStyle'
  | 'onMomentumScrollBegin'
  | 'onMomentumScrollEnd'
>

export interface BasePageProps extends HeaderSettings, ForwardedScrollProps {
  children?: ReactNode
  disableScroll?: boolean
  hasSticky?: boolean
  stopScroll?: boolean
  showCustomHeader?: boolean
  renderHeader?: ReactNode
  showCustomFooter?: boolean
  renderFooter?: ReactNode
  /** The page's popups. */
  renderModelContent?: ReactNode
  backgroundColor?: string
  contentStyle?: StyleProp<ViewStyle>
  style?: StyleProp<ViewStyle>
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
    this.scrollView?.scrollTo({ x: 0, y: offset, animated: true })
  }

  onScroll = (event: NativeSyntheticEvent<NativeScrollEvent>) => this.props.onScroll?.(event)

  private readonly keepScrollView = (view: ScrollView | null) => {
    this.scrollView = view
  }

  private scrollProps(): ScrollViewProps {
    const { props, onScroll } = this
    const shared: ScrollViewProps = {
      onScroll,
      keyboardShouldPersistTaps: props.keyboardShouldPersistTaps,
      removeClippedSubviews: props.removeClippedSubviews,
      contentContainerStyle: props.contentContainerStyle,
    }
    if (props.hasSticky) return shared
    return {
      ...shared,
      scrollEnabled: !props.stopScroll,
      scrollEventThrottle: 16,
      showsVerticalScrollIndicator: false,
      showsHorizontalScrollIndicator: false,
      bounces: props.bounces ?? true,
      onMomentumScrollBegin: props.onMomentumScrollBegin,
      onMomentumScrollEnd: props.onMomentumScrollEnd,
    }
  }

  override render() {
    const { props } = this
    const background = props.backgroundColor ? { backgroundColor: props.backgroundColor } : undefined
    return (
      <PageFrame
        style={props.style}
        header={props.showCustomHeader ? props.renderHeader : <PageHeader {...props} />}
        content={
          <PageContent
            disableScroll={props.disableScroll}
            hasSticky={props.hasSticky}
            style={[pageStyles.page_content, props.contentStyle, background]}
            scrollRef={this.keepScrollView}
            scrollProps={this.scrollProps()}
          >
            {props.children}
          </PageContent>
        }
        footer={props.showCustomFooter && <View style={pageStyles.page_footer}>{props.renderFooter}</View>}
        popups={props.renderModelContent}
      />
    )
  }
}
