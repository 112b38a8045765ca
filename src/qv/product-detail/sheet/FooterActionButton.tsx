import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import type { Exposure } from './productEvents'

/** In yuan. */
export interface FooterPrice {
  amount: number
  struck?: number
  /** It comes on top of a set meal's price. */
  plus?: boolean
}

interface FooterActionButtonProps {
  title: string
  /** A small remark that goes with the title. */
  note?: string
  price?: FooterPrice
  /** "member" is for the price with the card; the grey ones are for what cannot be done now. */
  look: 'primary' | 'grey' | 'black' | 'member' | 'memberGrey'
  /** It is one of two buttons that share a pill, and has its price above its title. */
  half?: 'left' | 'right'
  /** For long amounts. */
  smallDigits?: boolean
  exposure?: Exposure
  onPress: () => void
}

function FooterPriceView({
  amount,
  struck,
  plus,
  color,
  size,
}: FooterPrice & { color: string; size: number }) {
  const small = { fontSize: rpx(size > 32 ? 28 : 24) }
  return (
    <Text style={[styles.text, { color, fontSize: rpx(size), lineHeight: rpx(size + 4) }]}>
      {plus && '+'}
      <Text style={small}>¥</Text>
      {amount}
      {Boolean(struck) && <Text style={[small, styles.struck]}>{`¥${struck}`}</Text>}
    </Text>
  )
}

/** The pill at the foot of a product. A grey one still takes taps: its owner may have something to say. */
export function FooterActionButton({ title, note, price, look, half, ...props }: FooterActionButtonProps) {
  const color = look === 'black' || look === 'member' ? '#FAD7A0' : '#fff'
  const ground = look === 'primary' ? { backgroundColor: ThemeColorManager.getPrimaryColor() } : styles[look]
  const titleSize = half && note ? 24 : props.smallDigits ? 28 : 30
  return (
    <ExView expInfo={props.exposure} repeatableWithInfoChanged style={styles.place}>
      <Pressable
        role="button"
        style={({ pressed }) => [
          styles.pill,
          ground,
          half && [styles.stacked, styles[half]],
          pressed && styles.pressed,
        ]}
        onPress={() => props.onPress()}
      >
        {price && <FooterPriceView {...price} color={color} size={props.smallDigits ? 32 : 40} />}
        <View style={[styles.words, (half || !price) && styles.inLine]}>
          <Text style={[styles.text, { color, fontSize: rpx(titleSize), lineHeight: rpx(titleSize + 6) }]}>
            {title}
          </Text>
          {Boolean(note) && <Text style={[styles.note, { color }]}>{note}</Text>}
        </View>
      </Pressable>
    </ExView>
  )
}

const styles = StyleSheet.create({
  place: { flex: 1 },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    columnGap: rpx(16),
    width: '100%',
    height: rpx(98),
    borderRadius: rpx(49),
  },
  stacked: { flexDirection: 'column' },
  left: { borderTopRightRadius: 0, borderBottomRightRadius: 0 },
  right: { borderTopLeftRadius: 0, borderBottomLeftRadius: 0 },
  pressed: { opacity: 0.85 },
  grey: { backgroundColor: colors.disabled },
  black: { backgroundColor: '#111111' },
  member: { backgroundImage: 'linear-gradient(105deg, #43454C 0%, #2A2B30 40%, #202125 100%)' },
  memberGrey: { backgroundColor: '#43454C' },
  words: { alignItems: 'center' },
  inLine: { flexDirection: 'row', gap: rpx(6) },
  text: { fontWeight: '500', whiteSpace: 'nowrap' },
  note: { fontSize: rpx(24), lineHeight: rpx(30) },
  struck: { marginLeft: rpx(8), fontWeight: '400', opacity: 0.7, textDecorationLine: 'line-through' },
})
