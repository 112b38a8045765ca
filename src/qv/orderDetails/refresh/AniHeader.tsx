import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native'
import { getArea, ypx } from '@/common/base-core/metrics'
import { ColorMaskContext, HeaderDataContext } from './contexts'
import { useDataContext } from './dataHelper'
import { AniColorMask, AniText } from './fading'

interface AniHeaderProps {
  left?: ReactNode
  right?: ReactNode
  titleStyle?: StyleProp<TextStyle>
}

/** A header without a ground, which gets one and changes its title as the content scrolls. */
export function AniHeader({ left, right, titleStyle }: AniHeaderProps) {
  const { title, scrolledTitle = title } = useDataContext(HeaderDataContext)
  const { startTop = 0, endTop = 300 } = useDataContext(ColorMaskContext)
  const halfway = (startTop + endTop) / 2
  return (
    <View style={{ paddingTop: getArea().top }}>
      <AniColorMask style={StyleSheet.absoluteFill} />
      <View style={styles.row}>
        <View role="heading" aria-label={title} style={styles.titles}>
          <AniText txt={title} startTop={halfway} endTop={startTop} style={[styles.title, titleStyle]} />
          <View aria-hidden style={styles.titles}>
            <AniText
              txt={scrolledTitle}
              startTop={halfway}
              endTop={endTop}
              style={[styles.title, titleStyle]}
            />
          </View>
        </View>
        <View style={styles.side}>{left}</View>
        <View style={styles.side}>{right}</View>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { height: 44, flexDirection: 'row', justifyContent: 'space-between' },
  titles: { position: 'absolute', inset: 0, alignItems: 'center', justifyContent: 'center' },
  title: { color: '#333333', fontSize: ypx(18), lineHeight: ypx(22), fontWeight: '600' },
  side: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: ypx(15), gap: ypx(12) },
})
