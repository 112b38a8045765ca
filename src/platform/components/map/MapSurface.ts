import { circle, map as createMap, type Map as Leaflet, layerGroup, polyline, tileLayer } from 'leaflet'
import type { LatLng } from '@/platform/geo'
import { wantsMotion } from '@/platform/motion'
import type { MapCircle, MapLine, MapProps } from './types'

/** A setting of the deployment; in development the backend draws the tiles. */
const tileAddress: string = import.meta.env.VITE_MAP_TILES || '/tiles/{z}/{x}/{y}.svg'

const usualZoom = 16
/** Room around fitted points, more above them for their markers. */
const usualPadding = { top: 72, right: 48, bottom: 24, left: 48 }

const pair = ({ latitude, longitude }: LatLng): [number, number] => [latitude, longitude]

/** The map itself: its tiles, its moves and who made them. */
export class MapSurface {
  readonly map: Leaflet
  /** The finger that is on the map, or was last, has moved it: its lifting is no tap. */
  wasDragged = false
  private readonly tiles = tileLayer(tileAddress)
  private readonly shapes = layerGroup()
  private readonly sizeWatch = new ResizeObserver(() => this.resize())
  private shownView?: string
  /** The customer's own zoom stays until the page asks for another. */
  private askedZoom?: number
  private isPlaced = false
  private byDrag = false
  private hasLeftView = false

  constructor(
    element: HTMLElement,
    private readonly props: () => MapProps,
    onTilesFailed: (failed: boolean) => void,
  ) {
    const { interactive = true, isInPage = false } = props()
    this.map = createMap(element, {
      minZoom: 10,
      maxZoom: 18,
      zoomControl: false,
      attributionControl: false,
      trackResize: false,
      boxZoom: false,
      keyboard: false,
      dragging: interactive,
      // Zooming keeps the middle, which is what a page with a fixed pin asks about.
      touchZoom: interactive && 'center',
      scrollWheelZoom: interactive && !isInPage && 'center',
      doubleClickZoom: interactive && 'center',
    })
    this.hearTiles(onTilesFailed)
    this.hearGestures(element)
    this.map.addLayer(this.tiles).addLayer(this.shapes)
    this.sizeWatch.observe(element)
  }

  /** One tile that is missing is no failure of the map. */
  private hearTiles(onFailed: (failed: boolean) => void) {
    let arrived = 0
    this.tiles.on({
      loading: () => {
        arrived = 0
      },
      tileload: () => arrived++,
      load: () => onFailed(arrived === 0),
    })
  }

  private hearGestures(element: HTMLElement) {
    element.addEventListener('pointerdown', () => {
      this.wasDragged = false
    })
    this.map.on({
      dragstart: () => {
        this.wasDragged = this.byDrag = this.hasLeftView = true
        this.props().onDragStart?.()
      },
      click: ({ latlng }) => this.props().onPress?.({ latitude: latlng.lat, longitude: latlng.lng }),
      moveend: () => {
        const { lat: latitude, lng: longitude } = this.map.getCenter()
        const causedBy = this.byDrag ? 'drag' : 'update'
        this.byDrag = false
        this.props().onRegionChange?.({ latitude, longitude, zoom: this.map.getZoom(), causedBy })
      },
    })
  }

  private order(move: (options: { animate?: boolean }) => void) {
    this.byDrag = false
    move(this.isPlaced && wantsMotion() ? {} : { animate: false })
    this.isPlaced = true
  }

  moveTo(center: LatLng, zoom = this.isPlaced ? this.map.getZoom() : usualZoom) {
    this.order((options) => this.map.setView(pair(center), zoom, options))
  }

  fit(points: LatLng[]) {
    if (points.length === 0) return
    // A map without a size, as on a page that is not shown yet, is fitted when it gets one.
    if (this.map.getSize().y === 0) return this.moveTo(points[0])
    const { top, right, bottom, left } = { ...usualPadding, ...this.props().padding }
    this.order((options) =>
      this.map.fitBounds(points.map(pair), {
        paddingTopLeft: [left, top],
        paddingBottomRight: [right, bottom],
        maxZoom: 17,
        ...options,
      }),
    )
  }

  /** Goes where the properties say; `view` names their values. */
  show(view: string) {
    if (view === this.shownView) return
    const { center, zoom, includePoints } = this.props()
    this.shownView = view
    this.hasLeftView = false
    if (includePoints?.length) this.fit(includePoints)
    else this.moveTo(center, zoom === this.askedZoom ? undefined : zoom)
    this.askedZoom = zoom
  }

  draw(lines?: MapLine[], circles?: MapCircle[]) {
    this.shapes.clearLayers()
    for (const { radius, color, fillColor = color, ...middle } of circles ?? [])
      circle(pair(middle), {
        radius,
        color,
        fillColor,
        weight: 1,
        fillOpacity: 0.1,
        interactive: false,
      }).addTo(this.shapes)
    for (const { points, color, width = 4, dashed } of lines ?? []) {
      const dashArray = dashed ? [width, width * 2] : undefined
      polyline(points.map(pair), { color, weight: width, dashArray, interactive: false }).addTo(this.shapes)
    }
  }

  private resize() {
    const { clientWidth, clientHeight } = this.map.getContainer()
    if (!this.isPlaced || clientHeight === 0 || this.map.getSize().equals([clientWidth, clientHeight])) return
    this.map.invalidateSize()
    if (!this.hasLeftView) this.fit(this.props().includePoints ?? [])
  }

  reloadTiles() {
    this.tiles.redraw()
  }

  remove() {
    this.sizeWatch.disconnect()
    // A zoom that is under way ends by a timer of its own, which would find the map gone.
    Object.assign(this.map, { _animatingZoom: false })
    this.map.remove()
  }
}
