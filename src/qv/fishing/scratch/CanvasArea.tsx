import { useEffect, useRef, useState } from 'react'
import { type PointerEvent, StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { oru } from '@/common/base-core/oru'
import { colors } from '@/common/base-core/theme'
import { hostAddress } from '@/common/network/deployment'
import { errorText } from '@/common/network/showErrorMsg'
import { isLost } from '@/common/network/sureOf'
import { Canvas } from '@/platform/components/Canvas'
import { NetworkError } from '@/qv/fishing/NetworkError'
import { ScratchEngine } from './ScratchEngine'
import { type Outcome, useDraw } from './useDraw'

const DEFAULT_MASK_IMG = `${hostAddress('res')}ocmsuat/uat/common/lottery_mask.jpg`

/** Lays the picture over the prize; a plain covering when it does not come. Answers the engine that rubs it away. */
function coverWith(canvas: HTMLCanvasElement, maskImgUrl: string, endCallBack: () => void) {
  const surface = canvas.getContext('2d')
  if (!surface) return
  const engine = new ScratchEngine(surface, endCallBack)
  const { canvasWidth, canvasHeight } = engine
  const density = window.devicePixelRatio || 1
  canvas.width = canvasWidth * density
  canvas.height = canvasHeight * density
  surface.scale(density, density)
  const picture = new Image()
  picture.onload = () => {
    surface.drawImage(picture, 0, 0, canvasWidth, canvasHeight)
    engine.isStart = true
  }
  picture.onerror = () => engine.initDefaultOverlay()
  picture.src = maskImgUrl
  return engine
}

interface CanvasAreaProps {
  activityId: string
  orderId: string
  maskImgUrl?: string
}

/** A card whose covering is rubbed away. The first touch draws; the card opens when the answer is there too. */
export function CanvasArea({ activityId, orderId, maskImgUrl = DEFAULT_MASK_IMG }: CanvasAreaProps) {
  const canvas = useRef<HTMLCanvasElement>(null)
  const engine = useRef<ScratchEngine>(undefined)
  const { outcome, failure, isDrawing, draw } = useDraw(activityId, orderId)
  const [isRubbed, setRubbed] = useState(false)
  const isOver = isRubbed && outcome !== undefined
  const message = isOver ? outcome.message : undefined
  const hasHiddenPrize = useRef(false)

  useEffect(() => {
    const element = canvas.current
    if (!element) return
    engine.current = coverWith(element, maskImgUrl, () => setRubbed(true))
    // Nothing covers the prize then.
    if (!engine.current) setRubbed(true)
    // A finger that rubs neither selects nor flings: the browser would take the next tap for the end of that.
    const keepToItself = (event: TouchEvent) => event.preventDefault()
    element.addEventListener('touchstart', keepToItself, { passive: false })
    return () => element.removeEventListener('touchstart', keepToItself)
  }, [maskImgUrl])

  useEffect(() => {
    if (message) oru.showToast(message)
  }, [message])

  useEffect(() => {
    hasHiddenPrize.current = Boolean(outcome?.prize) && !isOver
  }, [outcome, isOver])
  useEffect(
    () => () => {
      if (hasHiddenPrize.current) oru.showToast('奖品已放入卡包')
    },
    [],
  )

  function open() {
    setRubbed(true)
    draw()
  }

  function onTouchStart({ nativeEvent }: PointerEvent) {
    draw()
    // A mouse that leaves the card goes on rubbing, as a finger does.
    canvas.current?.setPointerCapture(nativeEvent.pointerId)
    if (nativeEvent.isPrimary) engine.current?.onTouchStart(placeOf(nativeEvent))
  }

  function onTouchMove({ nativeEvent }: PointerEvent) {
    if (nativeEvent.isPrimary) engine.current?.onTouchMove(placeOf(nativeEvent))
  }

  return (
    <>
      {failure !== undefined && (
        <View style={styles.failure}>
          <NetworkError
            message={isLost(failure) ? undefined : errorText(failure)}
            btnDisabled={isDrawing}
            onRefresh={open}
          />
        </View>
      )}
      {/* Out of sight the covering stays: a finger may still lie on it, and without its end the next tap is lost. */}
      <View style={[styles.card, failure !== undefined && styles.gone]}>
        <PrizeView outcome={outcome} isDrawing={isDrawing} />
        <Canvas
          ref={canvas}
          role="img"
          aria-label="刮开涂层，查看奖品"
          tabIndex={0}
          style={[styles.covering, isOver && styles.gone]}
          onPointerDown={onTouchStart}
          onPointerMove={onTouchMove}
          onPointerUp={() => engine.current?.onTouchEnd()}
          onPointerCancel={() => engine.current?.onTouchEnd()}
          onKeyDown={({ key }) => key === 'Enter' && open()}
        />
      </View>
    </>
  )
}

const placeOf = ({ offsetX: x, offsetY: y }: PointerEvent['nativeEvent']) => ({ x, y })

function PrizeView({ outcome, isDrawing }: { outcome?: Outcome; isDrawing: boolean }) {
  if (outcome?.prize) {
    const { prizeSmallImage, name } = outcome.prize
    return (
      <NetworkImage
        src={prizeSmallImage}
        accessibilityLabel={name}
        style={styles.prize}
        needDefaultImage={false}
      />
    )
  }
  return (
    <View style={styles.noPrize}>
      <Text style={styles.title}>{outcome ? '谢谢参与' : isDrawing && '正在开奖…'}</Text>
      {outcome && <Text style={styles.hint}>好运在下一单等你</Text>}
    </View>
  )
}

const card = { width: rpx(670), height: rpx(288) }

const styles = StyleSheet.create({
  card: { ...card, borderRadius: rpx(24), overflow: 'hidden', userSelect: 'none' },
  // A finger that rubs moves nothing else.
  covering: {
    position: 'absolute',
    top: 0,
    left: 0,
    width: Math.ceil(rpx(672)),
    height: Math.ceil(rpx(288)),
    touchAction: 'none',
  },
  gone: { display: 'none' },
  prize: card,
  noPrize: { ...card, alignItems: 'center', justifyContent: 'center', backgroundColor: '#fff3dc' },
  title: { fontSize: rpx(44), fontWeight: '600', color: '#a8431a' },
  hint: { marginTop: rpx(12), fontSize: rpx(26), color: '#b7794f' },
  failure: {
    width: rpx(670),
    // Down to the sheet's lower edge.
    height: rpx(560),
    marginBottom: rpx(-104),
    alignItems: 'center',
    borderTopLeftRadius: rpx(24),
    borderTopRightRadius: rpx(24),
    backgroundColor: colors.surface,
  },
})
