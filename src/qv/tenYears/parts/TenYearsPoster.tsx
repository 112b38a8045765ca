import { useMemo } from 'react'
import { StyleSheet, View } from 'react-native'
import { screen } from '@/common/base-core/metrics'
import { CanvasPoster, type PosterResult } from '@/common/marketing/share/CanvasPoster'
import type { SeventhPage } from '@/qv/tenYears/pageData/records'
import type { UserDisplay } from '@/qv/tenYears/pageData/userDisplay'
import { generateCanvasConfig } from '@/qv/tenYears/poster'
import type { TenYearsConfig } from '@/qv/tenYears/wire'

interface TenYearsPosterProps {
  pageData: SeventhPage | null
  userData: UserDisplay | null
  cmsData: TenYearsConfig | null
  /** Stays the same function: another one has the poster drawn anew. */
  onDrawn?: (result: PosterResult) => void
}

/** The page with the title as a picture that can be shared. */
export function TenYearsPoster({ pageData, userData, cmsData, onDrawn }: TenYearsPosterProps) {
  const canvasConfig = useMemo(() => {
    const config = generateCanvasConfig(pageData, userData, cmsData)
    return (
      config && {
        ...config,
        callback(result: PosterResult) {
          const { code, desc } = result
          // The picture itself would fill the console.
          console.log('Canvas绘制完成:', { code, desc })
          if (code === 0) console.log('SeventhPage Canvas绘制成功')
          else console.error('SeventhPage Canvas绘制失败:', desc)
          onDrawn?.(result)
        },
      }
    )
  }, [pageData, userData, cmsData, onDrawn])

  return (
    <View style={styles.page}>
      <View style={styles.frame}>
        <View style={styles.poster}>
          <CanvasPoster canvasConfig={canvasConfig} />
        </View>
      </View>
    </View>
  )
}

const width = 375
const height = 812
const scale = Math.min(1, screen.width / width, screen.height / height)

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: '#f0f0f0' },
  frame: {
    width: width * scale,
    height: height * scale,
    overflow: 'hidden',
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: '#ddd',
    borderRadius: 8,
  },
  poster: { width, height, transform: [{ scale }], transformOrigin: 'left top' },
})
