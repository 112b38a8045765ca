/*
 * Has the poster drawn, keeps the picture that comes back and opens a share panel with it. One
 * button serves the three states of `result`: undefined while drawing, when it is disabled; with
 * data, when it shares; with empty data, when it starts another drawing. Raising `attempt` changes
 * the poster's key, which mounts it anew.
 */
import { useCallback, useEffect, useRef, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { oru } from '@/common/base-core/oru'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import type { PosterResult } from '@/common/marketing/share/CanvasPoster'
import { ShareClass } from '@/common/marketing/share/ShareClass'
import { ex, getPage8TrackingConfig } from '@/qv/tenYears/tracking'
import { TenYearsPoster } from './TenYearsPoster'

/** The poster with the ways to share it. */
export function SharePage() {
  const { shareData, userData, cmsData } = useAppSelector((state) => state.qv_tenYears)
  const [result, setResult] = useState<PosterResult>()
  const [attempt, setAttempt] = useState(0)
  // The empty dependencies keep this function the same over renders. A new one would give the
  // poster a new config, and every result, by rendering this page, would lead to the next drawing.
  const keep = useCallback((drawn: PosterResult) => {
    // One that lacks a picture, such as its ground, is none to share.
    const isWhole = drawn.data && drawn.isWhole
    // A failed drawing is kept with empty data and not dropped, because the button is enabled only
    // when there is a result.
    setResult(isWhole ? drawn : { ...drawn, data: '' })
    if (!isWhole) oru.showToast('海报生成失败，请重试')
  }, [])
  const panel = useRef<ShareClass>(undefined)
  // The ref is read when the page goes away, not when the effect starts: the panel is created by a
  // later press.
  useEffect(() => () => panel.current?.close(), [])

  function press() {
    if (!result) return
    if (!result.data) {
      // Clearing the result disables the button until the new drawing reports back, so one failure
      // starts one retry.
      setResult(undefined)
      return setAttempt(attempt + 1)
    }
    if (shareData) ex.sendClickEvent(getPage8TrackingConfig(shareData.type))
    panel.current = new ShareClass({
      shareImg: result.data,
      imageWidth: 375,
      imageHeight: 812,
      buttons: [
        { type: 'imgToFriend' },
        { type: 'imgToTimeline' },
        { type: 'savePic', onSuccess: () => oru.showToast('保存成功') },
      ],
    })
    panel.current.open()
  }

  const label = !result ? '海报生成中…' : result.data ? '分享我的海报' : '重新生成海报'
  return (
    <View style={styles.page}>
      <TenYearsPoster
        key={attempt}
        pageData={shareData}
        userData={userData}
        cmsData={cmsData}
        onDrawn={keep}
      />
      <View style={styles.place}>
        <Pressable role="button" disabled={!result} onPress={press} style={styles.button}>
          <Text style={styles.text}>{label}</Text>
        </Pressable>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  place: { position: 'absolute', bottom: ypx(50), left: 0, right: 0, alignItems: 'center' },
  button: {
    paddingHorizontal: ypx(32),
    paddingVertical: ypx(12),
    borderRadius: ypx(24),
    backgroundColor: '#CE403D',
  },
  text: { fontSize: ypx(16), fontWeight: '600', color: colors.surface },
})
