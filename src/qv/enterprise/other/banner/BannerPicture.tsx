import { Pressable, StyleSheet } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { ypx } from '@/common/base-core/metrics'
import type { BannerItemProps } from './bannerItem'

/** A banner that is a picture. */
export function BannerPicture({ data, index, width, height, onPress }: BannerItemProps) {
  return (
    <Pressable
      role={data.link ? 'link' : 'img'}
      aria-label={data.title}
      style={[styles.slide, { width: ypx(width), height: ypx(height) }]}
      onPress={data.link && (() => onPress?.(data, index))}
    >
      <NetworkImage
        src={data.mediaPath || data.pic}
        mode="widthFix"
        needDefaultImage={false}
        style={{ width: ypx(width) }}
      />
    </Pressable>
  )
}

const styles = StyleSheet.create({ slide: { overflow: 'hidden' } })
