import { Component, type ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { getArea } from '@/common/base-core/metrics'
import { AbovePages } from '@/platform/AbovePages'
import type { FloatLayoutBottomBarProps, SheetButton } from './FloatLayoutBottomBar'
import type { FloatLayoutHeadProps, LinesStyle } from './FloatLayoutHead'
import { SheetLayer } from './SheetLayer'

export interface OpenOptions {
  /** 0 stands for the sheet's own. */
  maxRate?: number
  zIndex?: number
}

export interface FloatLayoutProps {
  title?: string
  /** Second line of the big head. */
  subTitle?: string
  /** Layout of the head; `headerType` wins over it. */
  type?: string
  /** "default", "big" or "half-dialog", which is the same as "big"; any other gives no head. */
  headerType?: string
  hasCloseIcon?: boolean
  headerStyle?: StyleProp<ViewStyle>
  headerTextStyle?: LinesStyle
  headerSubTitleTextStyle?: LinesStyle
  /** Laid over what the big head gets. */
  headerProps?: Partial<FloatLayoutHeadProps>
  /** Stands in the big head before its close badge. */
  renderHeaderChildren?: ReactNode
  /** Stands under the head. */
  renderHeader?: ReactNode
  children?: ReactNode
  scrollY?: boolean
  showScrollbar?: boolean
  scrollStyle?: StyleProp<ViewStyle>
  btnList?: readonly SheetButton[]
  bottomStyle?: StyleProp<ViewStyle>
  /** Laid over what the row of buttons gets. */
  bottomProps?: Partial<FloatLayoutBottomBarProps>
  /** Stands last in the sheet. */
  renderModal?: ReactNode
  style?: StyleProp<ViewStyle>
  maskStyle?: StyleProp<ViewStyle>
  /** Off: the page beside the sheet stays clear and can be touched. */
  showMask?: boolean
  disableMaskClose?: boolean
  enableBackClose?: boolean
  /** The most of the usable window height that the sheet takes. */
  maxRate?: number
  zIndex?: number
  /** Off: drawn in place instead of above all pages. */
  useRootSiblings?: boolean
  /** Any other than "destroy" keeps what is in the sheet while it is closed. */
  closeMode?: string
  /** Any other than "bottom" slides down from above. */
  direction?: string
  preventRenderOnHidden?: boolean
  onRef?: (sheet: FloatLayoutSheet) => void
  onOpen?: () => void
  onOpenAnimateEnd?: () => void
  /** The source is "mask" for a tap beside the sheet or a drag, "btn" for the close button. */
  onClose?: (event?: unknown, source?: string) => void
  onCloseAnimateEnd?: () => void
}

interface SheetState {
  opened: boolean
  leaving: boolean
  options: OpenOptions
}

/** A sheet that slides in over a dimmed page; its owner opens and closes it by its reference. */
export class FloatLayoutSheet extends Component<FloatLayoutProps, SheetState> {
  override state: SheetState = { opened: false, leaving: false, options: {} }
  private sliding = false
  private readonly usableHeight = getArea().height - getArea().top

  readonly open = ({ maxRate, zIndex }: OpenOptions = {}) => {
    if (this.sliding) return
    this.props.onOpen?.()
    this.sliding = true
    this.setState({ opened: true, options: { maxRate, zIndex } })
  }

  readonly close = (event?: unknown, source?: string) => {
    if (this.sliding || !this.state.opened) return
    this.props.onClose?.(event, source)
    this.sliding = true
    this.setState({ leaving: true })
  }

  private readonly endSlide = () => {
    this.sliding = false
    if (this.state.leaving) {
      this.setState({ opened: false, leaving: false }, () => this.props.onCloseAnimateEnd?.())
    } else this.props.onOpenAnimateEnd?.()
  }

  override componentDidMount() {
    this.props.onRef?.(this)
  }

  override shouldComponentUpdate(next: FloatLayoutProps, { opened }: SheetState) {
    return !next.preventRenderOnHidden || opened || this.state.opened
  }

  override render() {
    const { closeMode = 'destroy', useRootSiblings = true } = this.props
    const { opened, leaving, options } = this.state
    if (!opened && closeMode === 'destroy') return null
    const layer = (
      <SheetLayer
        {...this.props}
        opened={opened}
        leaving={leaving}
        options={options}
        usableHeight={this.usableHeight}
        close={this.close}
        onSlideEnd={this.endSlide}
      />
    )
    return useRootSiblings ? <AbovePages>{layer}</AbovePages> : layer
  }
}
