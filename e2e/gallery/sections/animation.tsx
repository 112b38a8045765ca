/*
 * Plays Lottie data written in code through AnimationView and GatedAnimationView: in a loop, under
 * buttons, and in cases where something is lacking. The ball takes 60 frames at 30 a second, and
 * its centre goes from x 60 to 540, so with a width of 120 it touches both ends of the band of
 * 600. The gated view hands its control to state through getLottieRef, the buttons act on that
 * control, and the loaded and complete callbacks add words to a line of text.
 */
import { useState } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { AnimationView } from '@/common/base-components/animation/AnimationView'
import type { AnimationControl } from '@/common/base-components/animation/control'
import { GatedAnimationView } from '@/common/base-components/animation/GatedAnimationView'
import { ExButton } from '@/common/base-components/buttons'
import { drawnPicture } from '@/platform/components/CachedImage'

/**
 * In Lottie data a: 0 marks a property that doesn't change, and k holds its value. The ball's
 * place has a: 1 instead, with keyframes in k; the last lies at 59 because op: 60 is the first
 * frame no longer shown.
 */
const still = (k: unknown) => ({ a: 0, k })

/** How a layer of two seconds lies in the picture, but for its place. */
const layer = {
  ip: 0,
  op: 60,
  st: 0,
  ks: { o: still(100), r: still(0), a: still([0, 0, 0]), s: still([100, 100, 100]) },
}

/** A ball that rolls across a band of 600 by 300 in two seconds. */
const rolling = {
  v: '5.7.0',
  fr: 30,
  ip: 0,
  op: 60,
  w: 600,
  h: 300,
  assets: [],
  layers: [
    {
      ...layer,
      ty: 4,
      ind: 1,
      ks: {
        ...layer.ks,
        p: {
          a: 1,
          k: [
            { t: 0, s: [60, 150, 0], i: { x: 0.4, y: 1 }, o: { x: 0.6, y: 0 } },
            { t: 59, s: [540, 150, 0] },
          ],
        },
      },
      shapes: [
        {
          ty: 'gr',
          it: [
            { ty: 'el', p: still([0, 0]), s: still([120, 120]) },
            { ty: 'fl', c: still([0.84, 0.18, 0.21, 1]), o: still(100), r: 1 },
            {
              ty: 'tr',
              p: still([0, 0]),
              a: still([0, 0]),
              s: still([100, 100]),
              r: still(0),
              o: still(100),
            },
          ],
        },
      ],
    },
  ],
}

/** The same on a plate whose picture is not there. */
const incomplete = {
  ...rolling,
  assets: [{ id: 'plate', w: 600, h: 300, e: 0, u: '/missing/', p: 'plate.png' }],
  layers: [
    ...rolling.layers,
    { ...layer, ty: 2, refId: 'plate', ind: 2, ks: { ...layer.ks, p: still([0, 0, 0]) } },
  ],
}

/**
 * Given as defaultSource where the file is missing and where the data has no layers. Its 60 by 30
 * keeps the 2 to 1 shape of the animation.
 */
const fallback = drawnPicture(
  '<svg xmlns="http://www.w3.org/2000/svg" width="60" height="30"><rect width="60" height="30" fill="#ddd"/></svg>',
)

export default function Animations() {
  // Undefined until the gated view passes its control on; before that the optional calls of the
  // buttons do nothing.
  const [control, setControl] = useState<AnimationControl>()
  const [reports, setReports] = useState<string[]>([])
  // Called while rendering, it returns the handler that adds the text later. It appends to the
  // latest list, so two reports before a render are both kept, as in "loaded complete".
  const report = (text: string) => () => setReports((before) => [...before, text])
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <Text>循环</Text>
      <AnimationView localData={rolling} width={400} loop style={styles.band} />
      <Text>可控制</Text>
      <GatedAnimationView
        localData={rolling}
        height={200}
        autoplay={false}
        style={styles.band}
        getLottieRef={setControl}
        onLottieLoaded={report('loaded')}
        onLottieComplete={report('complete')}
      />
      <View style={styles.row}>
        <ExButton type="white" txt="播放" style={styles.button} onClick={() => control?.play()} />
        <ExButton type="white" txt="暂停" style={styles.button} onClick={() => control?.pause()} />
        <ExButton type="white" txt="停止" style={styles.button} onClick={() => control?.stop()} />
        <ExButton type="white" txt="重播" style={styles.button} onClick={() => control?.restart()} />
      </View>
      <Text accessibilityLabel="reports">{reports.join(' ')}</Text>
      <Text>加载失败</Text>
      <AnimationView mediaPath="/missing.json" width={300} defaultSource={fallback} />
      <Text>缺一张图片</Text>
      <AnimationView localData={incomplete} width={300} loop style={styles.band} />
      <Text>没有图层的数据</Text>
      <AnimationView localData={{ w: 600, h: 300 }} width={300} defaultSource={fallback} />
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  page: { padding: 16, gap: 12, alignItems: 'stretch' },
  band: { backgroundColor: '#fff' },
  row: { flexDirection: 'row', gap: 8 },
  button: { flex: 1 },
})
