import { Component, createRef, type ReactNode } from 'react'
import { AbovePages } from '@/platform/AbovePages'
import { PopSheet, type PopSheetHandle } from './PopSheet'
import type { Size } from './popLayoutConstants'
import { hearParts, type PartLayouts } from './usePartInView'

export interface PopLayoutProps {
  title?: string
  titleLines?: number
  /** Height of the title bar, in screen points like all lengths here that are not said to be others. */
  titleBarHeight: number
  /** Height of the status bar's space. */
  screenTop?: number
  /** What is left free above the card: the space of both bars. */
  top_hold_min_height: number
  /** The product has a wide picture that lies under the title. */
  long_image?: string
  /** Height of what stands between the picture and the tabs. */
  descInfoHeight?: number
  /** The row of tabs, for the time when the one in the card is out of sight. */
  renderStickyHeader?: () => ReactNode
  /** On: `renderBottom` is drawn under the card. */
  customBottom?: unknown
  renderBottom?: ReactNode
  /** What the button that leads further down reports, and where it is, in design units from below. */
  product?: string
  getType?: string
  uniqueId?: string
  bottomPosition?: number
  /** The part in view while the customer scrolls: 0 for the selection, 1 for the details. */
  changeRoundListIndex?: (index: 0 | 1) => void
  /** "sgroup" draws `renderPop` in the sheet instead of that button. */
  pageType?: string
  renderPop?: ReactNode
  /** Off: drawn in place instead of above all pages. */
  useRootSiblings?: boolean
  onRef?: (sheet: PopLayout) => void
  onOpen?: () => void
  onClose?: () => void
  children?: ReactNode
}

interface OpenOptions {
  size?: keyof typeof Size
  topOffset?: number
  zIndex?: number
  useRootSiblings?: boolean
}

interface PopLayoutState {
  /** While there is something to be seen of the sheet. */
  opened?: OpenOptions
  /** With what speed it was thrown away, if it was. */
  leaving?: { speed: number }
}

/** The sheet that shows one product over the page; its owner opens and closes it by its reference. */
export class PopLayout extends Component<PopLayoutProps, PopLayoutState> {
  override state: PopLayoutState = {}
  private isMoving = false
  private whenClosed?: () => void
  private readonly sheet = createRef<PopSheetHandle>()
  private readonly layouts: PartLayouts = {}
  private hearing?: { remove(): void }

  /** An open sheet closes first. */
  readonly open = async (options: OpenOptions = {}) => {
    await this.close()
    if (this.isMoving || this.state.opened) return
    this.isMoving = true
    this.setState({ opened: options })
  }

  readonly close = () => this.leave(0)

  private leave(speed: number): Promise<this> {
    if (this.isMoving || !this.state.opened) return Promise.resolve(this)
    this.isMoving = true
    return new Promise((resolve) => {
      this.whenClosed = () => resolve(this)
      this.setState({ leaving: { speed } })
    })
  }

  private readonly settled = () => {
    this.isMoving = false
    if (!this.state.leaving) return this.props.onOpen?.()
    this.setState({ opened: undefined, leaving: undefined }, () => {
      this.whenClosed?.()
      this.props.onClose?.()
    })
  }

  readonly scrollTo = (y: number) => this.sheet.current?.scrollTo(y)
  readonly scrollToTop = () => this.scrollTo(0)
  /** Says that the customer's choice is remembered. */
  readonly showToast = () => this.sheet.current?.showToast()
  /** Looks again whether there is more than the screen shows. */
  readonly get_content_height = () => this.sheet.current?.measureContent()

  override componentDidMount() {
    this.hearing = hearParts(this.layouts)
    this.props.onRef?.(this)
  }

  override componentWillUnmount() {
    this.hearing?.remove()
    this.whenClosed?.()
  }

  override render() {
    const { opened, leaving } = this.state
    if (!opened) return null
    const sheet = (
      <PopSheet
        {...this.props}
        ref={this.sheet}
        zIndex={opened.zIndex}
        layouts={this.layouts}
        leaving={leaving}
        onClose={(speed) => this.leave(speed)}
        onSettled={this.settled}
      />
    )
    const isAbovePages = opened.useRootSiblings ?? this.props.useRootSiblings ?? true
    return isAbovePages ? <AbovePages>{sheet}</AbovePages> : sheet
  }
}
