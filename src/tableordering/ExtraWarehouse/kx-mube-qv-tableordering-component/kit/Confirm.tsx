import { TableDialog, type TableDialogProps } from '@table/feedback/TableDialog'
import { Component } from 'react'
import { register } from '@/common/base-core/moduleRegistry'
import { AbovePages } from '@/platform/AbovePages'

interface ConfirmProps extends TableDialogProps {
  isVisible?: boolean
  /** Gets the host when it is there, and null when it goes. */
  onRef?(host: Confirm | null): void
}

interface ConfirmState extends ConfirmProps {
  shownAt?: number
}

/** A dialog that its owner shows and closes. */
export class Confirm extends Component<ConfirmProps, ConfirmState> {
  /** Complete, so that nothing of an earlier dialog stays. */
  static defaultProps: ConfirmProps = {
    isVisible: false,
    title: '',
    mes: '',
    mesView: '',
    opts: [],
    isClose: false,
    closeFn: undefined,
  }

  override state: ConfirmState = { ...this.props }

  override componentDidMount() {
    this.props.onRef?.(this)
  }

  override componentWillUnmount() {
    this.props.onRef?.(null)
  }

  show = (params?: TableDialogProps) =>
    this.setState({ ...this.props, ...params, isVisible: true, shownAt: Date.now() })
  close = () => this.setState({ ...this.props, isVisible: false })
  onPress = () => this.close()

  override render() {
    const { isVisible, shownAt, ...dialog } = this.state
    return (
      isVisible && (
        <AbovePages>
          <TableDialog key={shownAt} {...dialog} />
        </AbovePages>
      )
    )
  }
}

register('tableorderingExtraWarehouseKxmubeqvtableorderingcomponentConfirm', { default: Confirm })
register('tableorderingExtraWarehouseKxmubeqvtableorderingcomponentConfirmConfirm', { default: TableDialog })
