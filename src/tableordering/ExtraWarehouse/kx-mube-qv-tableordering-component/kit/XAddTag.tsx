import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { register } from '@/common/base-core/moduleRegistry'
import { colors } from '@/common/base-core/theme'

interface XAddTagProps {
  /** The fewest portions that can be ordered. */
  addFoodNum: number
  _style?: StyleProp<TextStyle>
}

export function XAddTag({ addFoodNum, _style }: XAddTagProps) {
  return <Text style={[styles.tag, _style]}>{`${addFoodNum}份起购`}</Text>
}

const styles = StyleSheet.create({
  tag: {
    alignSelf: 'center',
    width: ypx(50),
    height: ypx(14),
    marginTop: ypx(2),
    borderRadius: ypx(4),
    textAlign: 'center',
    fontSize: ypx(10),
    lineHeight: ypx(14),
    color: colors.surface,
    backgroundColor: colors.kitRed,
  },
})

register('tableorderingExtraWarehouseKxmubeqvtableorderingcomponentXAddTag', { default: XAddTag })
