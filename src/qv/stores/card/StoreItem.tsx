import { memo, useEffect, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { transition } from '@/platform/motion'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { ShowMoreText } from '@/qv/common-components/common/ShowMoreText'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import { storesUtils } from '@/qv/stores/core/storesUtils'
import type { StoreRecord } from '@/qv/stores/core/wire'
import { favoriteStores } from '@/qv/stores/services/favoriteStores'
import { useFavorites } from '@/qv/stores/services/useFavorites'
import { calcUtils } from '@/qv/stores/utils/calcUtils'
import { tagUtils } from '@/qv/stores/utils/tagUtils'
import { ActionButtons, type ActionName } from './ActionButtons'
import { StoreTag } from './StoreTag'
import { SubStoreRow } from './SubStoreRow'

interface StoreItemProps {
  store: StoreRecord
  btns: ActionName[]
  /** The store's code or that of one of its counters, while the card is the chosen one. */
  selectedCode?: string
  sceneType?: string
  /** With a code when a counter was tapped. */
  onItemPressed(store: StoreRecord, storeCode?: string): void
}

/** A card lights up for a moment when it is chosen, and again with each further tap. */
function useHighlight(selectedCode?: string) {
  const [isLit, setLit] = useState(false)
  useEffect(() => setLit(Boolean(selectedCode)), [selectedCode])
  useEffect(() => {
    if (!isLit) return
    const timer = setTimeout(() => setLit(false), 500)
    return () => clearTimeout(timer)
  }, [isLit])
  return { isLit, light: () => setLit(Boolean(selectedCode)) }
}

function Detail({ text }: { text: string }) {
  const [folding, setFolding] = useState({ showDetail: false, showMore: false })
  return (
    <ShowMoreText
      showArrow
      text={text}
      {...folding}
      textStyle={styles.detail}
      onTextViewChange={(change) => setFolding({ ...folding, ...change })}
    />
  )
}

/** One store in a list. */
export const StoreItem = memo(function StoreItem({
  store,
  btns,
  selectedCode,
  sceneType,
  onItemPressed,
}: StoreItemProps) {
  const selected = Boolean(selectedCode)
  const { isLit, light } = useHighlight(selectedCode)
  const isOften = useFavorites(() => favoriteStores.isOftenSync(store.storecode))
  const disabled = storesUtils.isSupDisabled(store)
  const [hours, detail] = [tagUtils.hours(store), tagUtils.detail(store)]
  return (
    <ExView
      accessibilityLabel={store.storename}
      style={[styles.card, selected && styles.selected, isLit && styles.lit]}
      onClick={() => {
        light()
        onItemPressed(store)
      }}
    >
      <View style={styles.columns}>
        <View style={styles.texts}>
          <View style={styles.titleLine}>
            <Text
              numberOfLines={2}
              style={[styles.name, selected && styles.active, disabled && styles.muted]}
            >
              {store.storename}
            </Text>
            {tagUtils.tags(store, isOften).map((tag) => (
              <StoreTag key={tag.title} tag={tag} />
            ))}
          </View>
          {Boolean(store.address) && (
            <Text numberOfLines={2} style={[styles.line, disabled && styles.muted]}>
              {store.address}
            </Text>
          )}
          {Boolean(hours) && <Text style={styles.detail}>{hours}</Text>}
          {Boolean(detail) && <Detail text={detail} />}
        </View>
        <View style={styles.side}>
          <Text style={styles.line}>{calcUtils.distanceInHans(store.distance)}</Text>
          <ActionButtons store={store} btns={btns} sceneType={sceneType} />
        </View>
      </View>
      {Boolean(store.subStores?.length) && (
        <SubStoreRow
          store={store}
          selectedCode={selectedCode}
          onSelect={(code) => onItemPressed(store, code)}
        />
      )}
      {selected && (
        <View role="img" aria-label="已选择" style={styles.corner}>
          <QVIcon type="check" size={28} color={colors.surface} />
        </View>
      )}
    </ExView>
  )
})

const styles = StyleSheet.create({
  card: {
    overflow: 'hidden',
    marginTop: ypx(10),
    marginHorizontal: ypx(12),
    padding: ypx(13),
    borderRadius: ypx(10),
    borderWidth: 1,
    borderColor: colors.surface,
    backgroundColor: colors.surface,
    ...transition('background-color', 250),
  },
  selected: { borderColor: colors.brand },
  lit: { backgroundColor: '#fff6f6' },
  columns: { flexDirection: 'row', gap: ypx(12) },
  texts: { flex: 1, gap: ypx(4) },
  titleLine: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: ypx(5) },
  name: { maxWidth: '100%', fontSize: ypx(15), lineHeight: ypx(22), fontWeight: '600', color: colors.text },
  active: { color: colors.brand },
  muted: { color: '#b0b0b0' },
  line: { fontSize: ypx(12), lineHeight: ypx(18), color: colors.textSoft },
  detail: { fontSize: ypx(11), lineHeight: ypx(16), color: colors.textFaint },
  side: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: ypx(4),
    minWidth: ypx(58),
    paddingLeft: ypx(12),
    borderLeftWidth: StyleSheet.hairlineWidth,
    borderLeftColor: colors.line,
  },
  corner: {
    position: 'absolute',
    top: 0,
    right: 0,
    paddingHorizontal: ypx(4),
    paddingVertical: 1,
    borderBottomLeftRadius: ypx(9),
    backgroundColor: colors.brand,
  },
})
