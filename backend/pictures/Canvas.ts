import { between, type Random } from '../model/random'

export type Point = [x: number, y: number]

/** A picture in the making: shapes in the order they lie on each other, and the parts they refer to by name. */
export class Canvas {
  private readonly parts = new Map<string, string>()
  private readonly shapes: string[] = []

  constructor(readonly random: Random) {}

  add(...shapes: string[]) {
    this.shapes.push(...shapes)
  }

  /** What is painted meanwhile lies in a group: moved, turned, clipped. */
  group(attributes: string, paint: () => void) {
    this.add(`<g ${attributes}>`)
    paint()
    this.add('</g>')
  }

  /** Colours from the middle outwards; a colour may name where it stands, as "#fff 40%". */
  radial(...colours: string[]): string {
    return this.gradient('radialGradient', '', colours)
  }

  /** Colours from the top down. */
  linear(...colours: string[]): string {
    return this.gradient('linearGradient', ' x2="0" y2="1"', colours)
  }

  /** Keeps a part under a name and tells the name. */
  part(name: string, content: string): string {
    this.parts.set(name, content)
    return name
  }

  clip(shape: string): string {
    const name = `clip${this.parts.size}`
    this.part(name, `<clipPath id="${name}">${shape}</clipPath>`)
    return `clip-path="url(#${name})"`
  }

  /** Lifts a group from what lies below it. */
  shadow(): string {
    const drop = '<feDropShadow dx="0" dy="4" stdDeviation="3" flood-color="#3a1604" flood-opacity=".45"/>'
    this.part('shadow', `<filter id="shadow" color-interpolation-filters="sRGB">${drop}</filter>`)
    return 'filter="url(#shadow)"'
  }

  /** With `enlarged`, the picture has a size of its own, so many times as large; without, it takes any. */
  svg(width = 400, height = 400, enlarged = 0): string {
    const parts = [...this.parts.values()].join('')
    const content = `<defs>${parts}</defs>${this.shapes.join('')}`
    const size = enlarged ? ` width="${enlarged * width}" height="${enlarged * height}"` : ''
    return `<svg xmlns="http://www.w3.org/2000/svg"${size} viewBox="0 0 ${width} ${height}">${content}</svg>`
  }

  private gradient(kind: string, direction: string, colours: string[]): string {
    const name = `${kind[0]}${colours.join('').replace(/[^\w]/g, '')}`
    const stops = colours.map((stop, index) => {
      const [colour, offset = `${Math.round((index / (colours.length - 1)) * 100)}%`] = stop.split(' ')
      return `<stop offset="${offset}" stop-color="${colour}"/>`
    })
    this.part(name, `<${kind} id="${name}"${direction}>${stops.join('')}</${kind}>`)
    return `url(#${name})`
  }
}

export const round = (value: number) => Math.round(value * 10) / 10

/** A closed line around the middle that is nearly a circle, as a hand would draw it. */
export function blob(random: Random, [x, y]: Point, radius: number, unevenness = 0.05, corners = 12): string {
  const points = Array.from({ length: corners }, (_, index): Point => {
    const angle = (index / corners) * 2 * Math.PI
    const reach = radius * between(random, 1 - unevenness, 1 + unevenness)
    return [x + Math.cos(angle) * reach, y + Math.sin(angle) * reach]
  })
  const middle = (one: Point, other: Point) => [
    round((one[0] + other[0]) / 2),
    round((one[1] + other[1]) / 2),
  ]
  const curves = points.map((point, index) => {
    const next = points[(index + 1) % corners]
    return `Q${round(point[0])} ${round(point[1])} ${middle(point, next).join(' ')}`
  })
  return `M${middle(points[corners - 1], points[0]).join(' ')}${curves.join('')}Z`
}

/** Places in a disc that keep their distance from each other. */
export function scatter(
  random: Random,
  count: number,
  [x, y]: Point,
  radius: number,
  distance: number,
): Point[] {
  const points: Point[] = []
  for (let tries = 0; points.length < count && tries < count * 30; tries++) {
    const angle = random() * 2 * Math.PI
    const reach = Math.sqrt(random()) * radius
    const point: Point = [x + Math.cos(angle) * reach, y + Math.sin(angle) * reach]
    if (points.every(([px, py]) => Math.hypot(px - point[0], py - point[1]) >= distance)) points.push(point)
  }
  return points
}
