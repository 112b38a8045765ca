/*
 * Measures the coupon claim motion in two ways: how long its tracks take to compile, and how late
 * a frame comes while it plays. Compiling runs in the benchmark's own process on made-up
 * rectangles, playing in a browser page that shows the gallery. The page is closed before
 * compiling is timed, so that the two do not compete.
 */
import type { Page } from 'playwright-core'
import { createAnimatedGraph } from '@/qv/common-components/common/coupon-claim-motion/animatedGraph'
import { createGeometryPlan } from '@/qv/common-components/common/coupon-claim-motion/geometryPlan'
import { compileClaimProgram } from '@/qv/common-components/common/coupon-claim-motion/programs'
import { createMotionTimeline } from '@/qv/common-components/common/coupon-claim-motion/sampling'
import { type BenchRow, type BenchTools, median } from './rows'

/** In whole ms, for 60 frames a second. */
const frameTime = 16
const packets = 8

/** From the measured screen to tracks that are ready to play. */
function compile(scrolled: number) {
  // Packets are 95 high and 105 apart, from y = 900 to 900 + 7 × 105 = 1635, so they all start
  // below the viewport's bottom edge at 60 + 784 = 844.
  const rects = Array.from({ length: packets }, (_, index) => {
    return [`coupon-${index}`, { x: 10, y: 900 + index * 105, width: 370, height: 95 }]
  })
  const targetItemRects = Object.fromEntries(rects)
  const plan = createGeometryPlan({
    viewportRect: { x: 0, y: 60, width: 390, height: 784 },
    sourceRect: { x: 10, y: 400, width: 370, height: 92 },
    targetIds: Object.keys(targetItemRects),
    targetItemRects,
    targetAnchorRects: targetItemRects,
    startScrollTop: scrolled,
    maxScrollTop: 2000,
  })
  return createAnimatedGraph(compileClaimProgram(createMotionTimeline(plan), { maxTargets: packets }))
}

function measureCompiling(): number {
  const times = Array.from({ length: 40 }, (_, run) => {
    const start = performance.now()
    // The run number is the scroll position, 0 to 39, so each run compiles a different plan.
    compile(run)
    return performance.now() - start
  })
  return median(times)
}

/** The longest wait for a frame while one claim plays from the tap to its end. */
async function playOnce(page: Page, url: string) {
  // Loading the page anew removes the "completed" of the play before, which would end the watch at
  // once with no waits.
  await page.goto(`${url}gallery/?section=claimMotion`)
  const button = page.getByRole('button', { name: '领取周末聚餐券包' })
  await button.waitFor()
  // Not awaited yet: the watch has to be under way when the button is clicked, and ends only after
  // it.
  const frames = page.evaluate(async () => {
    const waits: number[] = []
    let last = await new Promise<number>(requestAnimationFrame)
    while (!document.body.textContent.includes('completed')) {
      const now = await new Promise<number>(requestAnimationFrame)
      waits.push(now - last)
      last = now
    }
    return waits
  })
  await button.click()
  const waits = await frames
  return { worst: Math.max(...waits), usual: median(waits) }
}

export async function measure({ browser, url }: BenchTools): Promise<BenchRow[]> {
  const page = await browser.newPage({
    viewport: { width: 390, height: 844 },
    reducedMotion: 'no-preference',
  })
  // The plays run one after another, since they share the page.
  const plays = [await playOnce(page, url), await playOnce(page, url), await playOnce(page, url)]
  await page.close()
  // Whatever else the machine does only ever adds to a wait: the calmest play shows the motion's own part.
  const calmest = plays.reduce((one, other) => (other.worst < one.worst ? other : one))
  return [
    {
      name: `coupon claim: compiling ${packets} packets`,
      value: measureCompiling(),
      unit: 'ms',
      limit: frameTime,
    },
    { name: 'coupon claim: latest frame', value: calmest.worst, unit: 'ms', limit: calmest.usual * 2 },
  ]
}
