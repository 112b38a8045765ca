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
      <View style={styles.poster}>
        <CanvasPoster canvasConfig={canvasConfig} />
      </View>
    </View>
  )
}

/** As it is drawn: finer than it is shown. */
const width = 750
const height = 1624
const [across, down] = [screen.width / width, screen.height / height]
// It fills the screen where that costs no more than its lowest edge.
const scale = Math.min(Math.max(across, down), 1.1 * Math.min(across, down))

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', backgroundColor: '#f0f0f0' },
  poster: {
    position: 'absolute',
    left: (screen.width - scale * width) / 2,
    width,
    height,
    transform: [{ scale }],
    transformOrigin: 'left top',
  },
})
