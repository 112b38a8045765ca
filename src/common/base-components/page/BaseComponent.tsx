/*
 * Swaps methods on each page instance, so that a derived class writes a plain `render` and plain
 * show and hide handlers while the frame and the throttling wrap around them. The constructor
 * keeps the derived methods under other names and puts its own in their place. Drawing then runs
 * from `BASE_renderPage` through the frame to the kept `render`, and a show or hide goes to the
 * kept handler first and to the throttled one after it. `BASE_config` is read at drawing time,
 * because a derived class sets that field only after this constructor has run.
 */
import { Component, type ReactNode } from 'react'
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ScrollView,
  type ScrollViewProps,
  View,
} from 'react-native'
import { addDefaultLayout } from './defaultLayout'
import {
  type FrameSettings,
  PageContent,
  PageFrame,
  PageHeader,
  pageStyles,
  scrollSettings,
} from './PageFrame'

export interface PageSettings extends FrameSettings {
  /** Laid over everything that the scroll view gets. */
  scrollProps?: ScrollViewProps & { ref?: (view: ScrollView | null) => void }
  /**
   * In milliseconds; 80 when left out.
   */
  lifecycleThrottleWait?: number
}

type LifecycleHandler = (event?: unknown) => void
type Timer = ReturnType<typeof setTimeout> | null

/** What a derived page may have; each is called when it is there. */
export interface BaseComponent<Props = object, State = object> extends Component<Props, State> {
  componentDidShow?(event?: unknown): void
  componentDidHide?(event?: unknown): void
  /** Once for a burst of shows. */
  componentDidShowThrottled?(event?: unknown): void
  componentDidHideThrottled?(event?: unknown): void
  BASE_onScroll?(event: NativeSyntheticEvent<NativeScrollEvent>): void
  BASE_renderHeader?(): ReactNode
  BASE_renderFooter?(): ReactNode
}

/**
 * The class a page derives from. Its own `render` draws the content only; header, scrolling, footer,
 * popups and the feedback views come from here, as `BASE_config` says at each drawing.
 */
// biome-ignore lint/suspicious/noUnsafeDeclarationMerging: the optional members above belong to derived classes
export class BaseComponent<Props = object, State = object> extends Component<Props, State> {
  BASE_config?: PageSettings
  scrollView: ScrollView | null = null
  BASE_renderContent: () => ReactNode
  childrenRender: () => ReactNode
  BASE_componentDidShow?: LifecycleHandler
  BASE_componentDidHide?: LifecycleHandler
  BASE_componentDidShowThrottledTimer: Timer = null
  BASE_componentDidHideThrottledTimer: Timer = null

  private readonly handleScroll = (event: NativeSyntheticEvent<NativeScrollEvent>) =>
    this.BASE_onScroll?.(event)
  /**
   * Stays the same function for the life of the page, so React does not clear and set the ref
   * again at each drawing. It gets null when the scroll view goes.
   */
  private readonly keepScrollView = (view: ScrollView | null) => {
    this.scrollView = view
  }

  constructor(props: Props) {
    super(props)
    addDefaultLayout()
    // The derived `render` must be kept before the own property set below hides it. It has to be a
    // method: an arrow function in a field would be set after this constructor and replace the
    // framed drawing. The same holds for `componentDidShow` and `componentDidHide`.
    this.BASE_renderContent = this.render
    this.childrenRender = this.render
    this.render = this.BASE_renderPage
    this.BASE_componentDidShow = this.componentDidShow
    this.BASE_componentDidHide = this.componentDidHide
    this.componentDidShow = this.BASE_handleComponentDidShow
    this.componentDidHide = this.BASE_handleComponentDidHide
  }

  BASE_scrollTo(offset: number, animated = true) {
    this.scrollView?.scrollTo({ x: 0, y: offset, animated })
  }

  BASE_renderBg(): ReactNode {
    return null
  }

  BASE_renderModel(): ReactNode {
    return null
  }

  BASE_getLifecycleThrottleWait(): number {
    return this.BASE_config?.lifecycleThrottleWait ?? 80
  }

  BASE_scheduleComponentDidShowThrottled(event?: unknown) {
    // The first call passes at once, and later ones are dropped until the timer has cleared
    // itself; a dropped call does not prolong the wait. With a wait of 80, shows at 0, 50 and 90
    // ms run the handler at 0 and 90.
    if (!this.componentDidShowThrottled || this.BASE_componentDidShowThrottledTimer !== null) return
    this.componentDidShowThrottled(event)
    this.BASE_componentDidShowThrottledTimer = setTimeout(() => {
      this.BASE_componentDidShowThrottledTimer = null
    }, this.BASE_getLifecycleThrottleWait())
  }

  BASE_scheduleComponentDidHideThrottled(event?: unknown) {
    if (!this.componentDidHideThrottled || this.BASE_componentDidHideThrottledTimer !== null) return
    this.componentDidHideThrottled(event)
    this.BASE_componentDidHideThrottledTimer = setTimeout(() => {
      this.BASE_componentDidHideThrottledTimer = null
    }, this.BASE_getLifecycleThrottleWait())
  }

  BASE_handleComponentDidShow(event?: unknown) {
    this.BASE_componentDidShow?.(event)
    this.BASE_scheduleComponentDidShowThrottled(event)
  }

  BASE_handleComponentDidHide(event?: unknown) {
    this.BASE_componentDidHide?.(event)
    this.BASE_scheduleComponentDidHideThrottled(event)
  }

  BASE_renderPage(): ReactNode {
    const settings = this.BASE_config ?? {}
    // `settings.scrollProps` is spread last and wins, so an `onScroll` in it keeps `BASE_onScroll`
    // from being called. The footer needs both its flag and its method; a custom header without
    // its method leaves the place empty.
    return (
      <PageFrame
        style={settings.style}
        background={this.BASE_renderBg()}
        header={settings.showCustomHeader ? this.BASE_renderHeader?.() : <PageHeader {...settings} />}
        content={
          <PageContent
            {...settings}
            baseStyle={settings.disableScroll && pageStyles.page_content}
            scrollRef={this.keepScrollView}
            scrollProps={{
              ...scrollSettings(settings),
              onScroll: this.handleScroll,
              ...settings.scrollProps,
            }}
          >
            {this.BASE_renderContent()}
          </PageContent>
        }
        footer={
          settings.showCustomFooter &&
          this.BASE_renderFooter && <View style={pageStyles.page_footer}>{this.BASE_renderFooter()}</View>
        }
        popups={this.BASE_renderModel()}
      />
    )
  }

  __render(): ReactNode {
    return this.BASE_renderPage()
  }
}
