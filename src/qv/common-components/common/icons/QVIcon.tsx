import { memo, type ReactNode } from 'react'
import { rpx } from '@/common/base-core/metrics'
import { Svg } from '@/platform/components/Svg'

export type QVIconType = keyof typeof barIcons | keyof typeof vectorIcons

export interface QVIconProps {
  /** A name that the kit does not know leaves an empty box. */
  type?: QVIconType
  /** The side, in design units; that of "circle" is in screen points. */
  size?: number
  color?: string
  /** Fills the heart, and puts the dot into the ring. */
  isSelected?: boolean
}

/** The side of the canvas that the bars are laid out on, and their thickness. */
const DEFAULT_SIZE = 200
const LINE_WIDTH = 18

const chevron = 'M81 9H9V81'
/** Turns the corner of the two bars to where the icon points, and draws it back towards the middle. */
const pointing = (angle: number) =>
  `rotate(${angle} 100 100) translate(${DEFAULT_SIZE / 3} ${DEFAULT_SIZE / 3})`

/** Rounded bars, by the line through their middle. */
const barIcons = {
  add: { d: 'M100 49V151M49 100H151' },
  subtract: { d: 'M49 100H151' },
  close: { d: 'M100 49V151M49 100H151', transform: 'rotate(45 100 100)' },
  check: { d: 'M7 9L11 55H106', transform: 'translate(36 52) rotate(-45 57.6 32)' },
  'arrow-up': { d: chevron, transform: pointing(45) },
  'arrow-right': { d: chevron, transform: pointing(135) },
  'arrow-down': { d: chevron, transform: pointing(225) },
  'arrow-left': { d: chevron, transform: pointing(315) },
}

interface Look {
  color: string
  isSelected: boolean
}

const lines = { fill: 'none', strokeWidth: 64, strokeLinecap: 'round', strokeLinejoin: 'round' } as const

/** Drawings on a canvas of 1024 by 1024. */
const vectorIcons = {
  like: ({ color }: Look): ReactNode => (
    <path
      {...lines}
      stroke={color}
      d="M320 448L480 128C560 128 608 184 592 264L568 400H824C872 400 908 444 898 492L840 800C832 840 800 864 760 864H320M320 448V864M320 448H128V864H320"
    />
  ),
  clock: ({ color }: Look): ReactNode => (
    <g {...lines} stroke={color}>
      <circle cx="512" cy="512" r="384" />
      <path d="M512 272V512L664 632" />
    </g>
  ),
  favorite: ({ color, isSelected }: Look): ReactNode => (
    <path
      {...lines}
      stroke={isSelected ? color : '#888888'}
      fill={isSelected ? color : 'none'}
      d="M512 872C320 744 128 584 128 392C128 264 224 176 336 176C408 176 472 212 512 272C552 212 616 176 688 176C800 176 896 264 896 392C896 584 704 744 512 872Z"
    />
  ),
  changeStore: ({ color }: Look): ReactNode => (
    <path {...lines} stroke={color} d="M896 400H128L336 192M128 624H896L688 832" />
  ),
  circle: ({ color, isSelected }: Look): ReactNode => (
    <>
      <circle
        cx="512"
        cy="512"
        r="493.7"
        fill="none"
        stroke={isSelected ? color : '#999'}
        strokeWidth="36.6"
      />
      {isSelected && <circle cx="512" cy="512" r="299.4" fill={color} />}
    </>
  ),
  edit: ({ color }: Look): ReactNode => (
    <path
      {...lines}
      stroke={color}
      d="M560 160H224C188 160 160 188 160 224V832C160 868 188 896 224 896H768C804 896 832 868 832 832V512M544 480L864 160M320 544H448M320 720H640"
    />
  ),
}

const isVector = (type: string): type is keyof typeof vectorIcons => Object.hasOwn(vectorIcons, type)
const isBar = (type: string): type is keyof typeof barIcons => Object.hasOwn(barIcons, type)

/** The kit's small icons: sharp at any size, in any colour. */
export const QVIcon = memo(function QVIcon({
  type = 'add',
  size = 40,
  color = '#000',
  isSelected = false,
}: QVIconProps) {
  const side = type === 'circle' ? size : rpx(size)
  if (isVector(type))
    return (
      <Svg width={side} height={side} viewBox="0 0 1024 1024">
        {vectorIcons[type]({ color, isSelected })}
      </Svg>
    )
  return (
    <Svg width={side} height={side} viewBox={`0 0 ${DEFAULT_SIZE} ${DEFAULT_SIZE}`}>
      {isBar(type) && (
        <path
          {...barIcons[type]}
          fill="none"
          stroke={color}
          strokeWidth={LINE_WIDTH}
          strokeLinecap="round"
          strokeLinejoin="round"
        />
      )}
    </Svg>
  )
})
