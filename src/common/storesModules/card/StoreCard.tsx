import { StyleSheet, Text, TouchableOpacity, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { AddressIcon } from '@/qv/address/components/AddressIcon'
import { MarkedText } from '@/qv/stores/card/MarkedText'
import { StoreTag } from '@/qv/stores/card/StoreTag'
import { StoreIcon } from '@/qv/stores/components/StoreIcon'
import type { StoreRecord } from '@/qv/stores/core/wire'
import { distanceOf, hoursOf, isInactive, promptsOf, tagsOf } from './storeTexts'

interface StoreCardProps {
  store: StoreRecord
  isLiked: boolean
  keywords?: string
  onPress(): void
  onMap(): void
}

export function StoreCard({ store, isLiked, keywords, onPress, onMap }: StoreCardProps) {
  return (
    <View style={styles.card}>
      <TouchableOpacity role="link" activeOpacity={0.75} style={styles.texts} onPress={onPress}>
        <View style={styles.row}>
          <MarkedText
            text={store.storename}
            keywords={keywords}
            numberOfLines={1}
            style={[styles.name, isInactive(store) && styles.inactive]}
          />
          {isLiked && <StoreTag tag={{ title: '收藏' }} />}
          {tagsOf(store).map((tag) => (
            <StoreTag key={tag.title} tag={tag} />
          ))}
        </View>
        <MarkedText text={store.address} keywords={keywords} numberOfLines={2} style={styles.address} />
        <Text style={styles.faint}>{hoursOf(store)}</Text>
        {promptsOf(store).map((prompt) => (
          <View key={prompt} style={styles.row}>
            <StoreIcon type="info" size={10} color={colors.textFaint} />
            <Text style={styles.faint}>{prompt}</Text>
          </View>
        ))}
      </TouchableOpacity>
      <TouchableOpacity
        role="button"
        aria-label={`在地图上查看${store.storename}`}
        style={styles.map}
        onPress={onMap}
      >
        <AddressIcon type="pin" size={40} />
        <Text style={styles.faint}>{distanceOf(store)}</Text>
      </TouchableOpacity>
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    marginLeft: ypx(15),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
  },
  texts: { flex: 1, gap: ypx(6), paddingVertical: ypx(14) },
  row: { flexDirection: 'row', alignItems: 'center', gap: ypx(4), overflow: 'hidden' },
  name: { maxWidth: '75%', fontSize: ypx(16), fontWeight: '500', color: '#333' },
  inactive: { color: colors.textFaint },
  address: { fontSize: ypx(14), color: colors.textSoft },
  faint: { fontSize: ypx(12), color: colors.textFaint },
  map: { width: ypx(68), alignItems: 'center', justifyContent: 'center', gap: ypx(4) },
})
