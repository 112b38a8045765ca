import { Component, type ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { oneAtATime } from '@/platform/oneAtATime'
import { SettingArrow } from './SettingArrow'

export interface ListItemProps {
  title: string
  /** Shown at the right; what it is depends on the kind of row. */
  value?: string
  icon?: ReactNode
  /** In small letters under the title. */
  tip?: string
  onPress?: () => unknown
}

/** A row of the settings. Its kinds say what stands at the right and what a tap does. */
export class ListItemComponent<Props extends ListItemProps = ListItemProps, State = object> extends Component<
  Props,
  State
> {
  private readonly press = oneAtATime(() => this.onPress())

  onPress(): unknown {
    return this.props.onPress?.()
  }

  getRightComponent(): ReactNode {
    const { value, onPress } = this.props
    return (
      <>
        {Boolean(value) && <RowValue text={value} />}
        {onPress && <SettingArrow />}
      </>
    )
  }

  override render() {
    const { title, icon, tip } = this.props
    return (
      <Pressable role="button" aria-label={title} onPress={this.press} style={styles.row}>
        {icon && <View style={styles.icon}>{icon}</View>}
        <View>
          <Text style={styles.title}>{title}</Text>
          {Boolean(tip) && <Text style={styles.tip}>{tip}</Text>}
        </View>
        <View style={styles.right}>{this.getRightComponent()}</View>
      </Pressable>
    )
  }
}

export const RowValue = ({ text }: { text?: string }) => (
  <Text numberOfLines={1} style={styles.value}>
    {text}
  </Text>
)

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: ypx(58),
    paddingHorizontal: ypx(12),
    backgroundColor: colors.surface,
  },
  icon: { width: ypx(17), maxHeight: ypx(40), marginHorizontal: ypx(12) },
  title: { fontSize: ypx(14), color: '#333' },
  tip: { marginTop: ypx(3), fontSize: ypx(12), color: colors.textFaint },
  right: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    marginLeft: ypx(16),
  },
  value: { flexShrink: 1, fontSize: ypx(14), color: colors.textSoft },
})
