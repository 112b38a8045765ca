import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { Svg } from '@/platform/components/Svg'
import { LinkArea } from '@/qv/mineVip/LinkArea'
import { useMineHome } from '@/qv/mineVip/state'

const collapsedCount = 10

/** The functions of the member centre, two rows of them until the customer asks for all. */
export function Grid() {
  const grid = useMineHome('grid')
  const { isPrime } = useMineHome('primeInfo')
  const [isOpen, setOpen] = useState(false)
  if (grid.length === 0) return null
  const shown = isOpen ? grid : grid.slice(0, collapsedCount)
  return (
    <View style={styles.card}>
      <View style={styles.entries}>
        {shown.map(({ title, pic, link, qvMineVipGridShowDot, qvMineVipGridShowPrime }) => (
          <LinkArea
            key={title}
            link={link}
            label={qvMineVipGridShowDot ? `${title}，有新券` : title}
            style={styles.entry}
          >
            <NetworkImage src={pic} needDefaultImage={false} style={styles.icon} />
            {qvMineVipGridShowDot && <View style={styles.dot} />}
            {qvMineVipGridShowPrime && <Text style={styles.prime}>{isPrime ? '已开通' : '尊享'}</Text>}
            <Text numberOfLines={1} style={styles.title}>
              {title}
            </Text>
          </LinkArea>
        ))}
      </View>
      {grid.length > collapsedCount && (
        <Pressable
          role="button"
          aria-label={isOpen ? '收起' : '展开全部'}
          onPress={() => setOpen(!isOpen)}
          style={styles.more}
        >
          <Svg width={ypx(16)} height={ypx(8)} viewBox="0 0 16 8" fill="none" stroke="#999" strokeWidth={1.6}>
            <path d={isOpen ? 'M2 7L8 1L14 7' : 'M2 1L8 7L14 1'} />
          </Svg>
        </Pressable>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    marginHorizontal: ypx(12),
    marginTop: ypx(12),
    paddingVertical: ypx(14),
    borderRadius: ypx(12),
    backgroundColor: colors.surface,
  },
  entries: { flexDirection: 'row', flexWrap: 'wrap', rowGap: ypx(14) },
  entry: { width: '20%', alignItems: 'center' },
  icon: { width: ypx(38), height: ypx(38) },
  title: { marginTop: ypx(6), fontSize: ypx(12), color: colors.text },
  dot: {
    position: 'absolute',
    top: 0,
    right: ypx(12),
    width: ypx(8),
    height: ypx(8),
    borderRadius: ypx(4),
    backgroundColor: colors.brand,
  },
  prime: {
    position: 'absolute',
    top: ypx(-5),
    right: ypx(2),
    paddingHorizontal: ypx(4),
    borderRadius: ypx(7),
    lineHeight: ypx(14),
    fontSize: ypx(9),
    color: '#f5d9a0',
    backgroundColor: '#4a3b2a',
  },
  more: { height: ypx(24), marginBottom: ypx(-10), alignItems: 'center', justifyContent: 'center' },
})
