import { askActionSheet } from '@/platform/feedback/ActionSheet'
import { ListItemComponent, type ListItemProps, RowValue } from './ListItemComponent'
import { SettingArrow } from './SettingArrow'

interface ActionSheetRowProps extends ListItemProps {
  options: string[]
  /** An answer of false says that the choice could not be saved. */
  onChange?: (text: string) => unknown
}

const cancel = '取消'

/** A row whose value is chosen on a sheet. */
export class ListItemActionSheetComponent extends ListItemComponent<ActionSheetRowProps, { text?: string }> {
  override state = { text: this.props.value }
  private readonly choices = [...this.props.options, cancel]

  override async onPress() {
    const { title } = this.props
    const index = await askActionSheet({ title, itemList: this.choices.slice(0, -1) })
    await this.onChange(index < 0 ? this.choices.length - 1 : index)
  }

  override getRightComponent() {
    return (
      <>
        <RowValue text={this.getValue()} />
        <SettingArrow />
      </>
    )
  }

  getValue(): string | undefined {
    return this.state.text
  }

  /** The row shows the choice at once, and again what is stored when saving it has failed. */
  async onChange(index: number) {
    if (index >= this.choices.length - 1) return
    const before = this.state.text
    const text = this.choices[index]
    this.setState({ text })
    if ((await this.props.onChange?.(text)) === false) this.setState({ text: before })
  }
}
