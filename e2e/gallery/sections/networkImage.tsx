/*
 * Shows one drawn picture in the different modes of `NetworkImage`, followed by the cases where no
 * picture comes: a missing file with a styled placeholder, one without a placeholder, and no
 * address at all. The cases wrap in rows, each with its title underneath.
 */
import type { ReactNode } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { drawnPicture } from '@/platform/components/CachedImage'

/**
 * Much wider than high, so the modes differ clearly in a square box of 80. Fitted whole it is
 * about 80 by 46, and covering the box it is about 140 by 80. By the same ratio a width of 100
 * gives a height of about 57, and a height of 40 a width of about 70. `preserveAspectRatio="none"`
 * lets the drawing itself stretch, so that scaling to fill turns the circle into an ellipse.
 */
const picture = drawnPicture(
  `<svg xmlns="http://www.w3.org/2000/svg" width="700" height="401" viewBox="0 0 700 401" preserveAspectRatio="none">
    <rect width="700" height="401" fill="#f8d9a0"/><circle cx="350" cy="200" r="150" fill="#d62f35"/>
  </svg>`,
).uri

export default function NetworkImages() {
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <Case title="scaleToFill">
        <NetworkImage src={picture} style={styles.box} accessibilityLabel="一张比萨" />
      </Case>
      <Case title="aspectFit">
        <NetworkImage src={picture} style={styles.box} mode="aspectFit" />
      </Case>
      <Case title="aspectFill">
        <NetworkImage src={picture} style={[styles.box, styles.round]} mode="aspectFill" />
      </Case>
      <Case title="center">
        <NetworkImage src={picture} style={styles.box} mode="center" />
      </Case>
      <Case title="autoSize 宽 100">
        <NetworkImage src={picture} autoSize={{ width: 100 }} />
      </Case>
      <Case title="autoSize 高 40">
        <NetworkImage src={picture} autoSize={{ height: 40 }} />
      </Case>
      <Case title="widthFix">
        <NetworkImage src={picture} style={{ width: 100 }} mode="widthFix" />
      </Case>
      <Case title="加载失败">
        <NetworkImage src="/missing.png" style={styles.box} defaultStyle={styles.waiting} />
      </Case>
      <Case title="失败，无占位">
        <NetworkImage src="/missing.png" style={styles.box} needDefaultImage={false} />
      </Case>
      <Case title="没有地址">
        <NetworkImage style={[styles.box, styles.wide]} />
      </Case>
    </ScrollView>
  )
}

/**
 * A function declaration is hoisted, which is why the page above can use it.
 */
function Case({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View style={styles.case}>
      {children}
      <Text style={styles.title}>{title}</Text>
    </View>
  )
}

/**
 * The radius of 40 is half the box, which makes a circle. The grey of the box shows wherever the
 * picture leaves it uncovered. `flex-start` in a case keeps a picture at its own width instead of
 * stretching it to that of the title.
 */
const styles = StyleSheet.create({
  page: { padding: 16, gap: 16, flexDirection: 'row', flexWrap: 'wrap', backgroundColor: '#fff' },
  case: { gap: 4, alignItems: 'flex-start' },
  title: { fontSize: 12, color: '#666' },
  box: { width: 80, height: 80, backgroundColor: '#f4f4f4' },
  round: { borderRadius: 40 },
  waiting: { backgroundColor: '#fdeeee' },
  wide: { width: 200 },
})
