/*
 * Turns a motion program into styles for elements: a fixed part for values that stay put, and a
 * follow function that ties the rest to one clock. The program is compiled into channels, their
 * tracks are sampled into keyframes, and following an element hands those keyframes to the clock
 * that the whole graph shares. Beside this timed path runs a second one, a vertical shift of the
 * list that is set by hand and reaches the elements following at that moment. The idle graph is
 * built once, while the module loads.
 */
import type { ViewStyle } from 'react-native'
import { compileRnAnimatedChannels, DEFAULT_PERSPECTIVE, type PacketTracks } from './animatedChannels'
import { type CompiledTrack, readCompiledTrack } from './compiledTrack'
import { createFrameClock, type FrameClock } from './frameClock'
import type { MotionProgram } from './programs'
import { AE_FRAME_DURATION } from './timing'

/** A style of which some properties follow a clock. */
export interface AnimatedStyle {
  readonly fixed: ViewStyle
  /**
   * Starts moving the element and returns the function that ends it; a style with nothing to move
   * returns one that does nothing.
   */
  follow(element: HTMLElement): () => void
}

/** A list's shift that a real scroll has made needless, taken back. */
interface ScrollCompensation {
  /**
   * In pixels, along the vertical axis; 0 clears the property instead of writing a zero shift.
   */
  set(value: number): void
  follow(element: HTMLElement): () => void
}

/** All that a program moves, bound to one clock. */
export interface AnimatedGraph {
  readonly program: MotionProgram
  readonly stats: ReturnType<typeof compileRnAnimatedChannels>['stats']
  readonly clock: FrameClock
  /** Only for a program that shifts the list. */
  readonly scrollCompensation: ScrollCompensation | null
  /** Whether the real scroll view was moved while this graph played. */
  readonly scrollState: { handedOff: boolean }
  readonly sourceScale: AnimatedStyle
  /** The claim source may be drawn as a bitmap while it scales. */
  readonly sourceRasterize: boolean
  readonly targetOpacity: AnimatedStyle
  readonly successStyle: AnimatedStyle
  readonly highlightStyle: AnimatedStyle
  readonly contentStyle: AnimatedStyle
  readonly seed: AnimatedStyle | null
  readonly packets: readonly AnimatedStyle[]
}

export function createAnimatedGraph(program: MotionProgram): AnimatedGraph {
  const channels = compileRnAnimatedChannels(program)
  // Frames count from 0: with 31 of them the last is 30, and a bend at frame 15 gets the offset 15
  // / 30 = 0.5.
  const lastFrame = channels.frameCount - 1
  const clock = createFrameClock(lastFrame, program.frameDuration)

  /** Unchanging tracks become plain values; the others become keyframes wherever one of them bends. */
  function map(
    property: 'opacity' | 'transform',
    tracks: readonly CompiledTrack[],
    write: (...values: number[]) => number | string,
  ): AnimatedStyle {
    const at = (frame: number) => write(...tracks.map((track) => readCompiledTrack(track, frame)))
    const bends = new Set(tracks.flatMap((track) => (track.kind === 'constant' ? [] : track.inputRange)))
    if (bends.size === 0) return { fixed: { [property]: at(0) }, follow: () => () => {} }
    // Tracks written into one value share one list of frames, or a bend of one would be lost
    // between those of another. With x bending at 0, 10 and 40 and y at 0, 20 and 40, keyframes
    // stand at 0, 10, 20 and 40. Offsets must ascend, and sort() without a comparison would order
    // the numbers as text.
    const frames = [...bends].sort((a, b) => a - b)
    const keyframes = frames.map((frame) => ({ offset: frame / lastFrame, [property]: at(frame) }))
    return { fixed: {}, follow: (element) => clock.follow(element, keyframes) }
  }

  const fade = (track: CompiledTrack) => map('opacity', [track], (opacity) => opacity)
  const shift = (track: CompiledTrack) => map('transform', [track], (y) => `translateY(${y}px)`)
  const fly = (tracks: PacketTracks) =>
    combine(
      { fixed: channels.packetSize, follow: () => () => {} },
      fade(tracks.opacity),
      map(
        'transform',
        [tracks.x, tracks.y, tracks.perspective, tracks.rotationY, tracks.scale],
        writePacketTransform,
      ),
    )

  const content = shift(channels.contentTranslateY)
  // The compensation writes the CSS property translate and the content's own motion writes
  // transform; the browser applies both, so neither overwrites the other.
  const scrollCompensation =
    channels.contentTranslateY.kind === 'interpolation' ? createScrollCompensation() : null
  return {
    program,
    stats: channels.stats,
    clock,
    scrollCompensation,
    scrollState: { handedOff: false },
    sourceScale: map('transform', [channels.sourceScale], (scale) => `scale(${scale})`),
    sourceRasterize: program.kind === 'prelude' && channels.sourceScale.kind === 'interpolation',
    targetOpacity: fade(channels.targetOpacity),
    successStyle: fade(channels.toastOpacity),
    highlightStyle: combine(fade(channels.highlightOpacity), shift(channels.highlightTranslateY)),
    contentStyle: scrollCompensation
      ? combine(content, { fixed: {}, follow: scrollCompensation.follow })
      : content,
    seed: channels.seed && fly(channels.seed),
    packets: channels.packets.map(fly),
  }
}

const writePacketTransform = (x: number, y: number, perspective: number, turn: number, scale: number) =>
  `translateX(${x}px) translateY(${y}px) perspective(${perspective}px) rotateY(${turn}deg) scale(${scale})`

/**
 * Where fixed parts name the same property the later style wins, so two fixed transforms cannot be
 * combined here. This const must stand above emptyGraph, whose creation already calls it while the
 * module loads.
 */
const combine = (...styles: readonly AnimatedStyle[]): AnimatedStyle => ({
  fixed: Object.assign({}, ...styles.map(({ fixed }) => fixed)),
  follow(element) {
    const ends = styles.map((style) => style.follow(element))
    return () => {
      for (const end of ends) end()
    }
  },
})

function createScrollCompensation(): ScrollCompensation {
  const followers = new Set<HTMLElement>()
  let shift = ''
  return {
    set(value) {
      shift = value === 0 ? '' : `0 ${value}px`
      for (const { style } of followers) style.translate = shift
    },
    follow(element) {
      followers.add(element)
      // An element that joins late takes over the current shift at once, since set() reaches only
      // those that follow already.
      element.style.translate = shift
      return () => {
        followers.delete(element)
        element.style.translate = ''
      }
    },
  }
}

const still = (value: number) => Object.freeze([value])

/** What is shown between claims: everything in its place and no packets. */
export const emptyGraph = createAnimatedGraph(
  Object.freeze({
    kind: 'empty',
    from: 0,
    to: 0,
    frameDuration: AE_FRAME_DURATION,
    frameCount: 1,
    times: still(0),
    sourceScale: still(1),
    scrollTop: still(0),
    targetOpacity: still(1),
    toastOpacity: still(0),
    highlightOpacity: still(0),
    seed: null,
    packets: [],
    packetSize: Object.freeze({ width: 0, height: 0 }),
    designScale: 0,
    targetIds: [],
    highlight: null,
  }),
)

/**
 * Hidden by its fixed style alone, with no size, no opacity and a scale of 0, so it needs no
 * clock.
 */
export const hiddenPacket: AnimatedStyle = {
  fixed: {
    width: 0,
    height: 0,
    opacity: 0,
    transform: writePacketTransform(0, 0, DEFAULT_PERSPECTIVE, 0, 0),
  },
  follow: () => () => {},
}
