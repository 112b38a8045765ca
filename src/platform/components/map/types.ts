import type { ReactNode, Ref } from 'react'
import type { LatLng } from '@/platform/geo'

export interface MapMarker extends LatLng {
  id: string
  /** What a screen reader calls it. */
  title?: string
  /** What stands on the spot; a red pin when absent. */
  icon?: ReactNode
  /** Which point of the icon marks the spot; its foot when absent. */
  anchor?: 'foot' | 'middle'
  /** Above the icon: a text gets a white bubble, anything else is drawn as it is. */
  bubble?: ReactNode
  zIndex?: number
}

/** Widths in screen points. */
export interface MapLine {
  points: LatLng[]
  color: string
  width?: number
  dashed?: boolean
}

export interface MapCircle extends LatLng {
  /** Metres. */
  radius: number
  color: string
  fillColor?: string
}

export interface MapRegion extends LatLng {
  zoom: number
  /** Zooming keeps the middle, and counts as an update. */
  causedBy: 'drag' | 'update'
}

/** Screen points that stay free at each side, as under a panel. */
export type MapPadding = Partial<Record<'top' | 'right' | 'bottom' | 'left', number>>

export interface MapHandle {
  /** Also to where `center` says already, after the customer has dragged the map away. */
  moveTo(center: LatLng, zoom?: number): void
  fit(points: LatLng[]): void
}

export interface MapProps {
  /** Empty until the map's code is there. */
  ref?: Ref<MapHandle>
  /** The map goes there whenever the values change; in between it is the customer's. */
  center: LatLng
  /** From 10, a whole city, to 18, a few houses. */
  zoom?: number
  /** Shows all of these, in place of `center` and `zoom`, whenever they change. */
  includePoints?: LatLng[]
  padding?: MapPadding
  markers?: MapMarker[]
  lines?: MapLine[]
  circles?: MapCircle[]
  /** False makes a picture that leaves gestures to the page; read once. */
  interactive?: boolean
  /** It lies in a page that scrolls, so a mouse's wheel moves the page and does not zoom; read once. */
  isInPage?: boolean
  onDragStart?(): void
  /** It has come to rest. */
  onRegionChange?(region: MapRegion): void
  onMarkerPress?(id: string): void
  onPress?(position: LatLng): void
}
