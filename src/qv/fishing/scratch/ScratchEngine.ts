import { rpx } from '@/common/base-core/metrics'

/** Of the covering, in design units. */
const imgWidth = 672
const imgHeight = 288
/** Strokes end so far before the right and the lower edge. */
const imgPadding = 30

const points = (size: number) => Math.ceil(rpx(size))

interface Point {
  x: number
  y: number
}

/** What the engine needs of a drawing's context. */
export type Surface = Pick<
  CanvasRenderingContext2D,
  | 'beginPath'
  | 'moveTo'
  | 'lineTo'
  | 'stroke'
  | 'clearRect'
  | 'fillRect'
  | 'fillStyle'
  | 'lineWidth'
  | 'lineJoin'
  | 'lineCap'
  | 'globalCompositeOperation'
>

/**
 * Rubs a covering away. How much is gone is reckoned from the length of the strokes; no pixel is read, so that a
 * finger is followed without a pause.
 */
export class ScratchEngine {
  readonly canvasWidth = points(imgWidth)
  readonly canvasHeight = points(imgHeight)
  readonly boundWidth = points(imgWidth - 2 * imgPadding)
  readonly boundHeight = points(imgHeight - 2 * imgPadding)
  /** In points, and the nearest that a stroke comes to the left and the upper edge. */
  readonly pencilWidth = 30
  /** Of the covering's area. */
  readonly ratio = 0.3
  /** The covering is painted and not yet gone. */
  isStart = false
  private clearTotalLength = 0
  private last?: Point

  constructor(
    private readonly surface: Surface,
    /** Enough is gone. */
    private readonly endCallBack: () => void,
  ) {}

  /** Without a picture, or when it does not come. */
  initDefaultOverlay() {
    this.surface.clearRect(0, 0, this.canvasWidth, this.canvasHeight)
    this.surface.fillStyle = 'gray'
    this.surface.fillRect(0, 0, this.canvasWidth, this.canvasHeight)
    this.isStart = true
  }

  onTouchStart(touch: Point) {
    if (!this.isStart) return
    this.surface.globalCompositeOperation = 'destination-out'
    this.surface.lineWidth = this.pencilWidth
    this.surface.lineJoin = 'round'
    this.surface.lineCap = 'round'
    this.last = this.getPos(touch)
  }

  onTouchMove(touch: Point) {
    if (!this.isStart || !this.last) return
    const { x, y } = this.getPos(touch)
    this.clearTotalLength += Math.hypot(x - this.last.x, y - this.last.y)
    this.surface.beginPath()
    this.surface.moveTo(this.last.x, this.last.y)
    this.surface.lineTo(x, y)
    this.surface.stroke()
    this.last = { x, y }
  }

  onTouchEnd() {
    this.last = undefined
    const { clearTotalLength, pencilWidth, ratio, canvasWidth, canvasHeight } = this
    if (!this.isStart || clearTotalLength * pencilWidth <= ratio * canvasWidth * canvasHeight) return
    this.isStart = false
    this.endCallBack()
  }

  private getPos({ x, y }: Point): Point {
    const { pencilWidth, boundWidth, boundHeight } = this
    return {
      x: Math.min(Math.max(x, pencilWidth), boundWidth),
      y: Math.min(Math.max(y, pencilWidth), boundHeight),
    }
  }
}
