/*
 * Turns a motion program, which lists a value per frame for each channel, into compact tracks.
 * Screen channels are compiled directly, while the seed and the packets go through compilePacket,
 * which first settles what a hidden packet's values should be. Every track is then counted for the
 * compression figures. The outer result and the packet records are frozen.
 */
import { type CompiledTrack, createCompressedTrack, createHoldTrack } from './compiledTrack'
import { finiteOr } from './motionMath'
import { type ChannelSet, channelNames, type MotionProgram } from './programs'

export type PacketTracks = Readonly<Record<(typeof channelNames)[number], CompiledTrack>>

/** Used while a packet has no perspective of its own. */
export const DEFAULT_PERSPECTIVE = 1000

/** A program as tracks that the display can follow without any script. */
export function compileRnAnimatedChannels(program: MotionProgram) {
  const frameCount = Math.max(1, Math.floor(program.frameCount))
  const read = (values: readonly number[], missing: number) =>
    Array.from({ length: frameCount }, (_, frame) => finiteOr(missing, values[frame]))
  const scrollTop = read(program.scrollTop, 0)
  const highlight = read(program.highlightOpacity, 0)
  // The first frame that rises from exactly 0: for 0, 0, 0.6, 1 it is 2. Frame 0 cannot match, as
  // nothing precedes it, and -1 means that there is no such rise.
  const lightsUp = highlight.findIndex((value, frame) => value > 0 && highlight[frame - 1] === 0)
  const packetSize = {
    width: Math.max(0, program.packetSize.width),
    height: Math.max(0, program.packetSize.height),
  }
  // The highlight moves by the full offset, the content only by the change since frame 0. Offsets
  // 100, 100, 140 give -100, -100, -140 for the highlight and 0, 0, -40 for the content.
  const screen = {
    sourceScale: createCompressedTrack(read(program.sourceScale, 1)),
    targetOpacity: createHoldTrack(read(program.targetOpacity, 1)),
    toastOpacity: createHoldTrack(read(program.toastOpacity, 0)),
    highlightOpacity: createCompressedTrack(highlight, { hardFrames: [lightsUp] }),
    // Taking it from 0 keeps a resting list at 0, not -0.
    highlightTranslateY: createCompressedTrack(scrollTop.map((offset) => 0 - offset)),
    contentTranslateY: createCompressedTrack(scrollTop.map((offset) => scrollTop[0] - offset)),
  }
  const seed = program.seed && compilePacket(program.seed, frameCount, packetSize)
  const packets = program.packets.map((packet) => compilePacket(packet, frameCount, packetSize))
  const tracks = [screen, seed, ...packets].flatMap((each) => Object.values<CompiledTrack>(each ?? {}))
  return Object.freeze({
    frameCount,
    ...screen,
    packetSize,
    seed,
    packets,
    stats: measureCompression(tracks, frameCount),
  })
}

function compilePacket(
  channels: ChannelSet,
  frameCount: number,
  { width, height }: { width: number; height: number },
): PacketTracks {
  const frames = Array.from({ length: frameCount }, (_, frame) => frame)
  const isVisible = (frame: number) => channels.visible[frame] === 1
  // Frames at which the packet appears or vanishes, marked for the track builder: visibility 0, 1,
  // 1, 0 gives 1 and 3. Frame 0 is no change.
  const hardFrames = frames.filter((frame) => frame > 0 && isVisible(frame) !== isVisible(frame - 1))
  const whileVisible = (values: readonly number[]) =>
    frames.map((frame) => (isVisible(frame) ? values[frame] : 0))

  /** A hidden packet waits where it was last seen, or where it will first be. */
  function place(centers: readonly number[], size: number): number[] {
    // Centres become left or top edges. With size 20, centres 50 and 60 in frames 1 and 2, and
    // frames 0 and 3 hidden, the result is 40, 40, 50, 50. A packet that is never visible stays at
    // 0.
    const first = frames.find(isVisible)
    let last = first === undefined ? 0 : centers[first] - size / 2
    return frames.map((frame) => {
      if (isVisible(frame)) last = centers[frame] - size / 2
      return last
    })
  }

  // Only the position is held while hidden; scale, opacity and rotation drop to 0. A perspective
  // of 0, hidden or not, becomes the default.
  const values = {
    x: place(channels.x, width),
    y: place(channels.y, height),
    scale: whileVisible(channels.scale),
    opacity: whileVisible(channels.opacity),
    rotationY: whileVisible(channels.rotationY),
    perspective: whileVisible(channels.perspective).map((value) => value || DEFAULT_PERSPECTIVE),
  }
  const tracks = channelNames.map((name) => [name, createCompressedTrack(values[name], { hardFrames })])
  return Object.freeze(Object.fromEntries(tracks))
}

function measureCompression(tracks: readonly CompiledTrack[], frameCount: number) {
  const interpolationPointCount = tracks.reduce((sum, { pointCount }) => sum + pointCount, 0)
  // Compares the points kept with one sample per track and frame: 10 tracks of 60 frames are 600
  // samples, and 90 points give a ratio of 0.85.
  const rawSampleCount = tracks.length * frameCount
  return Object.freeze({
    animatedTrackCount: tracks.filter(({ kind }) => kind === 'interpolation').length,
    interpolationPointCount,
    rawSampleCount,
    compressionRatio: rawSampleCount > 0 ? 1 - interpolationPointCount / rawSampleCount : 1,
  })
}
