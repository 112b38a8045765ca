/*
 * Draws the member's account data and delivery addresses as one picture and offers to save it to
 * the phone's album. The data comes from usePersonalInfo and the shared address state. Once the
 * loading state is 'whole', a memo builds the canvas config, CanvasPoster takes it, and the
 * outcome comes back through setResult. Code 0 brings up the preview and the save button, another
 * code an error with a retry. Failing to load and failing to draw are kept apart: the first retry
 * asks for the data again, the second draws again from the data at hand.
 */
import { useEffect, useMemo, useRef, useState } from 'react'
import { Image, StyleSheet, Text, View } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { ypx } from '@/common/base-core/metrics'
import { oru } from '@/common/base-core/oru'
import { colors } from '@/common/base-core/theme'
import { formatTime } from '@/common/base-core/utilities/formatTime'
import { type CanvasConfig, CanvasPoster, type PosterResult } from '@/common/marketing/share/CanvasPoster'
import { isDone, savePicture, tellUndone } from '@/common/marketing/share/hostShares'
import { useOneAtATime } from '@/platform/oneAtATime'
import { SkeletonRows } from '@/qv/address/components/SkeletonRows'
import { QVButton } from '@/qv/common-components/common/buttons/QVButton'
import { LoadFailed } from '@/qv/common-components/common/common-error-view/LoadFailed'
import { informationGroups } from './informationGroups'
import { informationPicture } from './informationPicture'
import { SavedToAlbumToast } from './SavedToAlbumToast'
import { useAddresses } from './state'
import { usePersonalInfo } from './usePersonalInfo'

const toastTime = 2000

/** "下载个人信息": everything as one picture, for the phone's album. */
export default function DownloadPage() {
  const { info, profile, register, state, getReiceData } = usePersonalInfo()
  const { deliveryAddress } = useAddresses()
  const [result, setResult] = useState<PosterResult>()
  // Serves only as a dependency of the memo below: raising it yields a new config object although
  // the data has not changed.
  const [attempt, setAttempt] = useState(0)
  const { isShown, show } = useSavedToast()

  // biome-ignore lint/correctness/useExhaustiveDependencies: another attempt draws anew
  const drawing = useMemo((): CanvasConfig | undefined => {
    // Without the addresses the picture would tell less than the app keeps.
    if (state !== 'whole' || !info || !profile) return
    const groups = informationGroups(info, profile, register)
    const picture = informationPicture(groups, deliveryAddress, formatTime(Date.now(), 'yyyy年MM月dd日'))
    // Because setResult is the callback, the end of a drawing renders the page again, this time
    // with a result.
    return { ...picture, type: 'data', hideLoading: true, callback: setResult }
  }, [state, info, profile, register, deliveryAddress, attempt])

  const save = useOneAtATime(async (data: string) => {
    // A rejected save is turned into an answer with errCode -1, so that it runs through the same
    // branches as an answer that reports a failure. Null is a case of its own and must be tested
    // before tellUndone gets the answer.
    const answer = await savePicture(data).catch((error) => ({ errCode: -1, errStr: String(error.message) }))
    if (isDone(answer)) show()
    else if (answer === null) oru.showToast('当前系统版本较低，不能保存图片')
    else tellUndone(answer, '保存失败，请重试')
  })
  return (
    <BasePage
      title="下载个人信息"
      headerFontSize={16}
      backgroundColor={colors.page}
      renderModelContent={isShown && <SavedToAlbumToast />}
    >
      <Text style={styles.hint}>图片里有你的个人信息，请妥善保管</Text>
      {(state === 'waiting' || (drawing && !result)) && <SkeletonRows count={6} />}
      {state === 'failed' && <LoadFailed text="信息没有加载完整" onRetry={getReiceData} />}
      {result?.code === 0 && drawing && (
        <>
          <View style={styles.paper}>
            <Image
              accessibilityLabel="个人信息图片"
              source={{ uri: result.data }}
              style={{ width: '100%', aspectRatio: (drawing.width ?? 1) / (drawing.height ?? 1) }}
            />
          </View>
          <QVButton title="保存到相册" style={styles.button} onClick={() => save(result.data)} />
        </>
      )}
      {drawing && result && result.code !== 0 && (
        <LoadFailed
          text="图片没有生成"
          onRetry={() => {
            // Dropping the old result brings the skeleton back, since there is then a drawing
            // without a result. The raised count then makes the new config.
            setResult(undefined)
            setAttempt((count) => count + 1)
          }}
        />
      )}
      <CanvasPoster canvasConfig={drawing} />
    </BasePage>
  )
}

function useSavedToast() {
  const [isShown, setShown] = useState(false)
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  // Leaving the page cancels a pending timer, so that it does not set state after the unmount.
  useEffect(() => () => clearTimeout(timer.current), [])
  function show() {
    // A second save starts the time anew. Saved at 0 and at 1.5 seconds, the toast goes at 3.5
    // seconds; without this line the first timer would take it away at 2.
    clearTimeout(timer.current)
    setShown(true)
    timer.current = setTimeout(() => setShown(false), toastTime)
  }
  return { isShown, show }
}

const styles = StyleSheet.create({
  hint: { padding: ypx(12), textAlign: 'center', fontSize: ypx(12), color: colors.textFaint },
  paper: {
    marginHorizontal: ypx(24),
    borderRadius: ypx(8),
    overflow: 'hidden',
    backgroundColor: colors.surface,
    boxShadow: '0 2px 12px rgba(0, 0, 0, 0.08)',
  },
  button: { width: 'auto', height: ypx(44), margin: ypx(24), borderRadius: ypx(22) },
})
