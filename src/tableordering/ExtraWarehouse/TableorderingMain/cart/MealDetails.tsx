/*
 * Lists the dishes of a set meal with their counts and, beneath each, the choices made for it,
 * which getCartItemDescription puts into one text.
 */
import { getCartItemDescription } from '@table/state/orders/lines/description'
import type { MealItem } from '@table/wire/order'
import { StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'

/** What a set meal consists of. */
export const MealDetails = ({ items }: { items: MealItem[] }) => (
  <View style={styles.box}>
    {items.map(({ linkId, nameCn, quantity, specialRequirement, ...made }, place) => {
      // Only these fields and the special requirement go into the description; what else the item
      // carries is left behind in made.
      const { condimentItems, base, size, frontExtend } = made
      // A null requirement is turned into undefined before it is passed on. An empty result leaves
      // out the second row.
      const choices = getCartItemDescription({
        condimentItems,
        base,
        size,
        frontExtend,
        specialRequirement: specialRequirement ?? undefined,
      })
      // The place is part of the key because the same linkId may occur twice in one meal.
      return (
        <View key={`${linkId}_${place}`}>
          <View style={styles.row}>
            <Text numberOfLines={1} style={styles.name}>
              {nameCn}
            </Text>
            <Text style={styles.name}>×{quantity}</Text>
          </View>
          {choices !== '' && <Text style={styles.choices}>{choices}</Text>}
        </View>
      )
    })}
  </View>
)

const styles = StyleSheet.create({
  box: {
    gap: ypx(4),
    marginVertical: ypx(4),
    padding: ypx(8),
    borderRadius: ypx(6),
    backgroundColor: '#F9F9F9',
  },
  row: { flexDirection: 'row', justifyContent: 'space-between', gap: ypx(8) },
  name: { flexShrink: 1, fontSize: ypx(12), lineHeight: ypx(17), color: colors.textSoft },
  choices: { fontSize: ypx(11), lineHeight: ypx(15), color: colors.textFaint },
})
