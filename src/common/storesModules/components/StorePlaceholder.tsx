import type { ReactNode } from 'react'
import type { ImageStyle, StyleProp, ViewStyle } from 'react-native'
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { EmptyView } from '@/qv/stores/components/EmptyView'

const pictures: Record<string, number | undefined> = { nothing: 0, nowhere: 999 }

interface StorePlaceholderProps {
  /** One of the usual pictures, or another's address. */
  img: string
  imgStyle?: StyleProp<ImageStyle>
  style?: StyleProp<ViewStyle>
  /** Lines, with "\n" between them. */
  desc?: string
  children?: ReactNode
}

export function StorePlaceholder({ img, imgStyle, desc, style, children }: StorePlaceholderProps) {
  const iconIdx = pictures[img]
  return (
    <View style={[styles.card, style]}>
      <EmptyView
        iconIdx={iconIdx}
        imgSrc={iconIdx === undefined ? img : undefined}
        texts={desc}
        imgStyle={[styles.picture, imgStyle]}
        txtStyle={styles.line}
      >
        <View style={styles.actions}>{children}</View>
      </EmptyView>
    </View>
  )
}

export function RefreshButton({ title, onPress }: { title: string; onPress(): unknown }) {
  return (
    <TouchableOpacity role="button" style={styles.pill} onPress={() => onPress()}>
      <Text style={styles.pillText}>{title}</Text>
    </TouchableOpacity>
  )
}

const styles = StyleSheet.create({
  card: { margin: ypx(15), borderRadius: ypx(12), backgroundColor: colors.surface },
  picture: { width: ypx(112), height: ypx(112) },
  line: { fontSize: ypx(12) },
  actions: { flexDirection: 'row', gap: ypx(16), marginTop: ypx(12) },
  pill: {
    width: ypx(70),
    height: ypx(20),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colors.brand,
    borderRadius: ypx(10),
  },
  pillText: { fontSize: ypx(12), lineHeight: ypx(16), color: colors.brand },
})
