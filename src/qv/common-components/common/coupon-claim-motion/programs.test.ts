/*
 * Checks compiled claim programs frame by frame, from the geometry plan through the timeline to
 * the animated channels and the scroll hand-over. All cases share five stacked coupons and a list
 * that can scroll from 100 to 400, so expected positions can be worked out by hand. Frames are 40
 * ms apart, which links the times and frame numbers used throughout.
 */
import { expect, test } from 'vitest'
import { compileRnAnimatedChannels } from './animatedChannels'
import { createCompressedTrack, createHoldTrack, readCompiledTrack } from './compiledTrack'
import { createGeometryPlan } from './geometryPlan'
import {
  compileBatchClaimProgram,
  compileClaimProgram,
  compileScaleLoopProgram,
  findProgramFrame,
  readProgramFrame,
} from './programs'
import { createMotionTimeline } from './sampling'
import { createScrollHandoff } from './scrollHandoff'

const all = ['a', 'b', 'c', 'd', 'e']
/**
 * The tops are 100 apart, from 1316 for a to 1716 for e.
 */
const rects = Object.fromEntries(
  all.map((id, index) => [id, { x: 0, y: 1316 + index * 100, width: 750, height: 90 }]),
)

/**
 * Takes the centre of the source, since its height is fixed at 100: a centre of 566 means a top of
 * 516. The plan picks its targets out of the rectangles by id.
 */
function flight(targetIds: string[], sourceCenter = 566) {
  const plan = createGeometryPlan({
    viewportRect: { x: 0, y: 0, width: 750, height: 1600 },
    sourceRect: { x: 0, y: sourceCenter - 50, width: 750, height: 100 },
    targetIds,
    targetItemRects: rects,
    targetAnchorRects: rects,
    startScrollTop: 100,
    maxScrollTop: 400,
  })
  return createMotionTimeline(plan)
}

test.each([
  ['high on the screen', 566, 171],
  ['further down', 1018, 150],
  ['in between', 792, 161],
])('a claim from a source %s has a frame for every 40 ms', (_case, sourceCenter, frameCount) => {
  const program = compileClaimProgram(flight(all, sourceCenter))
  expect(program.frameCount).toBe(frameCount)
  // 1400 / 40 = 35.
  expect(findProgramFrame(program, 1400)).toBe(35)
  // A frame beyond the end reads as the last one: for 171 frames that is frame 170, at 6800 ms.
  expect(readProgramFrame(program, frameCount + 5).time).toBe((frameCount - 1) * 40)
})

test('the highlight stays on its coupons while the list scrolls', () => {
  const program = compileClaimProgram(flight(['d', 'e']))
  const [first, last] = [readProgramFrame(program, 0), readProgramFrame(program, 170)]
  expect([first.scrollTop, last.scrollTop]).toEqual([100, 400])
  // The coupon d lies at 1616 in the content, so the light is at 1616 - 100 = 1516 before the
  // scroll and at 1616 - 400 = 1216 after it.
  expect([first.highlightRects[0].y, last.highlightRects[0].y]).toEqual([1516, 1216])
})

test('groups take off at different times, yet every packet keeps its slot and follows the list', () => {
  const timelines = [flight(['a', 'b'], 566), flight(['c', 'd', 'e'], 1018)]
  const program = compileBatchClaimProgram(timelines, flight(all))
  expect(program.targetIds).toEqual(['seed:1', ...all])
  const ids = (time: number) => {
    return readProgramFrame(program, findProgramFrame(program, time)).packets.map(({ id }) => id)
  }
  expect(ids(1000)).toEqual(['seed:1'])
  // The group from the lower source is in the air first, although it comes second in the batch.
  expect(ids(1480)).toEqual(['c', 'd', 'e'])
  expect(ids(1720)).toEqual(all)
  const landed = readProgramFrame(program, findProgramFrame(program, 2120))
  const [c] = landed.packets.filter(({ id }) => id === 'c')
  // Packets are placed by their centre on the screen: for c that is 1516 + 45 = 1561, less the
  // scroll at that frame.
  expect(c.y).toBeCloseTo(rects.c.y + rects.c.height / 2 - landed.scrollTop)
  expect(() => compileBatchClaimProgram([], flight(all))).toThrow(
    'batch claim requires at least one timeline',
  )
})

test('tracks keep what the display needs to draw every frame', () => {
  // Points on a straight line can be interpolated, so only its two ends are kept.
  expect(createCompressedTrack([0, 1, 2, 3])).toMatchObject({ inputRange: [0, 3], outputRange: [0, 3] })
  expect(createCompressedTrack([4, 4, 4])).toMatchObject({ kind: 'constant', value: 4 })
  // A key just before each change keeps the old value until then; without it, interpolation would
  // blend 0 into 1 between frames 1 and 2.
  const hold = createHoldTrack([0, 0, 1, 1, 0])
  expect(hold).toMatchObject({ inputRange: [0, 1.9999, 2, 3.9999, 4], outputRange: [0, 0, 1, 1, 0] })

  const program = compileClaimProgram(flight(all))
  const channels = compileRnAnimatedChannels(program)
  program.times.forEach((_time, frame) => {
    const { visible, x, scale } = program.packets[4]
    expect(readCompiledTrack(channels.sourceScale, frame)).toBeCloseTo(program.sourceScale[frame])
    // The shift is counted from the starting offset of 100, so it is 0 at first and -300 when the
    // list has arrived at 400.
    expect(readCompiledTrack(channels.contentTranslateY, frame)).toBeCloseTo(100 - program.scrollTop[frame])
    expect(readCompiledTrack(channels.packets[4].scale, frame)).toBeCloseTo(scale[frame])
    // Positions are compared only while the packet is visible, as the channel need not match the
    // program in hidden frames.
    if (visible[frame]) expect(readCompiledTrack(channels.packets[4].x, frame)).toBeCloseTo(x[frame] - 72)
  })
  expect(channels.stats.compressionRatio).toBeGreaterThan(0.8)
})

test('the scroll is handed over when the list has arrived', () => {
  const program = compileClaimProgram(flight(['d', 'e']))
  // Frame 51 is at 2040 ms, which is 640 ms after the start at frame 35, and the list has moved
  // 400 - 100 = 300.
  expect(createScrollHandoff(program, 35, 170)).toEqual({
    frameIndex: 51,
    elapsed: 640,
    value: 400,
    delta: 300,
  })
  // A play that begins where the list has already arrived has no scroll left to hand over.
  expect(createScrollHandoff(program, 51, 170)).toBeNull()
  expect(createScrollHandoff(compileScaleLoopProgram(), 0, 36)).toBeNull()
})
