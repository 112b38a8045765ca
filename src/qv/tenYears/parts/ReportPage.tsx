import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { type DishPlace, LaidTable } from '@/qv/myHome/LaidTable'

interface ReportPageProps {
  backgroundImage?: string
  /** The plates of the picture. */
  places?: readonly DishPlace[]
  children?: ReactNode
}

/** One full screen of the report over its picture, on which the member's dishes are served. */
export function ReportPage({ backgroundImage, places, children }: ReportPageProps) {
  const dishes = useAppSelector((state) => state.qv_tenYears.mps?.topSkuImages)
  return (
    <View style={styles.page}>
      {Boolean(backgroundImage) && <LaidTable ground={backgroundImage} dishes={dishes} places={places} />}
      {children}
    </View>
  )
}

const styles = StyleSheet.create({ page: { flex: 1, overflow: 'hidden', backgroundColor: '#f9f6f0' } })
