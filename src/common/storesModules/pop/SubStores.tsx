/*
 * Draws the places as a wrapping group of radio buttons. The parent owns the choice and passes it
 * in as chosen; a tap goes through a check by storesHelper before it reaches onChoose.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { oru } from '@/common/base-core/oru'
import { colors } from '@/common/base-core/theme'
import { storesHelper } from '@/common/stores-core/storesHelper'
import { Icon } from '@/common/storesModules/components/Icon'
import type { StoreRecord } from '@/qv/stores/core/wire'

interface SubStoresProps {
  places: StoreRecord[]
  chosen: StoreRecord
  onChoose(place: StoreRecord): void
}

/** Where the meal is fetched: in the restaurant, or at one of its counters. */
export function SubStores({ places, chosen, onChoose }: SubStoresProps) {
  // A refused place leaves the choice as it was and shows the helper's message, if there is one.
  // The Pressable itself is not disabled, because a tap on a dimmed button must still get here to
  // bring up that message.
  function choose(place: StoreRecord) {
    const { disabled, message } = storesHelper._disabled(place, { takeMealPlace: true })
    if (!disabled) onChoose(place)
    else if (message) oru.showToast(message)
  }
  return (
    <View>
      <Text style={styles.title}>请选择取餐口</Text>
      <View role="radiogroup" style={styles.buttons}>
        {places.map((place) => {
          // The storecode is also the React key, so no code may occur twice among places, the main
          // store's included.
          const isChosen = place.storecode === chosen.storecode
          return (
            <Pressable
              key={place.storecode}
              role="radio"
              aria-checked={isChosen}
              style={[
                styles.button,
                isChosen && styles.chosen,
                storesHelper._disabled(place).disabled && styles.disabled,
              ]}
              onPress={() => choose(place)}
            >
              <Text style={[styles.name, isChosen && styles.chosenName]} numberOfLines={1}>
                {place.storename}
              </Text>
              {isChosen && (
                <View style={styles.corner}>
                  <Icon type="corner" size={28} color={colors.brand} />
                </View>
              )}
            </Pressable>
          )
        })}
      </View>
    </View>
  )
}

/**
 * Where two buttons fit in a row, space-between puts them at its edges and a third starts the next
 * row on the left. The hidden overflow cuts the corner sign to the rounded border.
 */
const styles = StyleSheet.create({
  title: { marginBottom: ypx(10), fontSize: ypx(12), color: colors.textFaint },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: ypx(12) },
  button: {
    width: ypx(154),
    height: ypx(40),
    justifyContent: 'center',
    paddingHorizontal: ypx(10),
    borderWidth: 1,
    borderColor: '#ddd',
    borderRadius: ypx(8),
    overflow: 'hidden',
  },
  chosen: { borderColor: colors.brand },
  disabled: { opacity: 0.4 },
  name: { fontSize: ypx(13), color: '#333', textAlign: 'center' },
  chosenName: { color: colors.brand },
  corner: { position: 'absolute', right: 0, bottom: 0 },
})
