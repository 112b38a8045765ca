/*
 * Plays compiled motion programs on animated graphs, one run at a time, and hands the list's
 * simulated scroll over to the real one on the way. A play ends the run before it, has its graph
 * shown, and starts once the view tree reports that graph as laid out. From then on the clock and
 * the scroll hand-over go side by side, and the run completes when both are done. Cancelling also
 * takes back a scroll that was handed over. The hook at the end ties this to React's layout phase.
 */
import { useLayoutEffect, useState } from 'react'
import { type AnimatedGraph, createAnimatedGraph, emptyGraph } from './animatedGraph'
import { cancelAnimation, hasNativeAnimatedRuntime, startDisplayTimer } from './frameClock'
import { createMotionError, MOTION_DEGRADED_REASON, type MotionDegradedReason } from './motionError'
import { findProgramFrame, type MotionProgram } from './programs'
import {
  createScrollHandoff,
  createScrollHandoffRun,
  getScrollCompensation,
  type ScrollHandoff,
  type ScrollHandoffRun,
} from './scrollHandoff'

interface MotionScroll {
  onScrollChange(offset: number): void
  canImperativeScroll(): boolean
  /** True only when the real scroll view was moved there. */
  imperativeScrollTo(offset: number): boolean
}

export interface PlayOptions {
  from?: number
  to?: number
  isCancelled?(): boolean
}

interface PlayEnd {
  status: 'completed' | 'cancelled'
}

/**
 * One play from request to end. Its promise settles once, through finish or fail, and both flags
 * must be true before it can complete.
 */
interface Run {
  graph: AnimatedGraph
  startFrame: number
  endFrame: number
  handoff: ScrollHandoff | null
  handoffRun?: ScrollHandoffRun
  animationCompleted: boolean
  scrollCompleted: boolean
  isCancelled(): boolean
  resolve(end: PlayEnd): void
  reject(error: unknown): void
}

export type MotionDriver = ReturnType<typeof createMotionDriver>

/** Plays programs one at a time. `show` has the view tree take a graph; `laidOut` is told when it has. */
export function createMotionDriver(scroll: MotionScroll, show: (graph: AnimatedGraph) => void) {
  // One graph per program, so preparing a program and then playing it uses the same graph; weak
  // keys let unused programs go.
  const graphs = new WeakMap<MotionProgram, AnimatedGraph>()
  // The graph last asked for. It runs ahead of shown, which changes only when the view tree
  // reports back.
  let active = emptyGraph
  let shown: AnimatedGraph | null = null
  let current: Run | null = null
  let pending: Run | null = null

  function graphOf(program: MotionProgram): AnimatedGraph {
    const graph = graphs.get(program) ?? createAnimatedGraph(program)
    graphs.set(program, graph)
    return graph
  }

  function activate(graph: AnimatedGraph) {
    active = graph
    show(graph)
  }

  function finish(run: Run, status: PlayEnd['status']) {
    if (leave(run)) run.resolve({ status })
  }

  function fail(run: Run, reason: MotionDegradedReason, cause: unknown) {
    if (leave(run)) run.reject(createMotionError(reason, cause))
  }

  /** A run that another has followed has nothing left to stop or to tell. */
  function leave(run: Run): boolean {
    if (run !== current) return false
    // Cleared before anything is stopped, so a callback set off by the stopping finds that its run
    // is no longer current and does nothing.
    current = null
    pending = null
    run.handoffRun?.cancel()
    run.graph.clock.stop()
    return true
  }

  const stop = () => current && finish(current, 'cancelled')

  /** Takes back a scroll that the motion made. */
  function restoreScroll({ scrollState, scrollCompensation, program }: AnimatedGraph) {
    if (!scrollState.handedOff) return
    scrollState.handedOff = false
    // If the list cannot be moved back, the shift stays too, since it still matches the real
    // offset.
    if (!scroll.imperativeScrollTo(program.scrollTop[0])) return
    scrollCompensation?.set(0)
    scroll.onScrollChange(program.scrollTop[0])
  }

  // Resolves with completed or cancelled, and rejects with a reason when the motion cannot be
  // played. Times are turned into frames first, so from and to take effect at frame precision.
  function play(program: MotionProgram, options: PlayOptions = {}): Promise<PlayEnd> {
    const { from = program.from, to = program.to, isCancelled = () => false } = options
    if (!hasNativeAnimatedRuntime()) {
      return Promise.reject(createMotionError(MOTION_DEGRADED_REASON.DRIVER_UNAVAILABLE))
    }
    // Without a view tree there is nothing to play on.
    if (isCancelled() || !shown) return Promise.resolve({ status: 'cancelled' })
    const startFrame = findProgramFrame(program, from)
    const endFrame = findProgramFrame(program, to)
    const handoff = createScrollHandoff(program, startFrame, endFrame)
    // Checked before the current run is stopped, so a refused play leaves that run alone.
    if (handoff && !scroll.canImperativeScroll()) {
      return Promise.reject(createMotionError(MOTION_DEGRADED_REASON.SCROLL_UNAVAILABLE))
    }
    const previous = active
    stop()
    const graph = previous.program === program ? previous : graphOf(program)
    // A scroll already handed over is kept only if the same program goes on from a frame that
    // needs a shift. A replay from the beginning, or another program, must start from the original
    // offset.
    if (graph !== previous || getScrollCompensation(program, startFrame) === 0) restoreScroll(previous)

    return new Promise((resolve, reject) => {
      const run: Run = {
        graph,
        startFrame,
        endFrame,
        handoff,
        animationCompleted: false,
        scrollCompleted: !handoff,
        isCancelled,
        resolve,
        reject,
      }
      current = run
      activate(graph)
      // The graph is already there on a replay, or when show lays it out at once. Otherwise
      // laidOut starts the run, because animations need the views that follow the graph.
      if (shown === graph) start(run)
      else pending = run
    })
  }

  function start(run: Run) {
    if (run !== current) return
    if (run.isCancelled()) return finish(run, 'cancelled')
    const { graph, startFrame, endFrame, handoff } = run
    const { clock, program, scrollCompensation } = graph
    // Shift and clock are put in place before anything runs, so that the first frame drawn is the
    // right one.
    scrollCompensation?.set(getScrollCompensation(program, startFrame))
    clock.set(startFrame)
    // An empty or backward range just shows its start frame and counts as completed.
    if (endFrame <= startFrame) return finish(run, 'completed')

    // Covers both a run that was replaced and a caller that has lost interest.
    const isCancelled = () => run !== current || run.isCancelled()
    const complete = () => run.animationCompleted && run.scrollCompleted && finish(run, 'completed')
    try {
      run.handoffRun = createScrollHandoffRun({
        handoff,
        isCancelled,
        commit: (at) => handOver(graph, at),
        schedule: (callback, delay) => startDisplayTimer(delay, callback),
        clear: cancelAnimation,
      })
      // The last frame alone does not end the run: if the hand-over is still open, its own handler
      // below completes it.
      clock.run(endFrame, () => {
        if (isCancelled()) return finish(run, 'cancelled')
        run.animationCompleted = true
        complete()
      })
    } catch (error) {
      return fail(run, MOTION_DEGRADED_REASON.DRIVER_UNAVAILABLE, error)
    }
    // A failed hand-over ends the whole run even if the clock is still going, as the list would
    // otherwise rest at the wrong offset.
    run.handoffRun.promise.then((end) => {
      if (run !== current) return
      if (end.status === 'failed') return fail(run, MOTION_DEGRADED_REASON.SCROLL_UNAVAILABLE, end.error)
      if (end.status === 'cancelled' || isCancelled()) return finish(run, 'cancelled')
      run.scrollCompleted = true
      complete()
    })
  }

  /** The list's shift and its real offset change within one frame, so the list does not move. */
  function handOver({ program, scrollCompensation, scrollState }: AnimatedGraph, handoff: ScrollHandoff) {
    // The real scroll goes first: if it fails, the shift is untouched and the list stays where the
    // motion drew it.
    if (!scroll.imperativeScrollTo(handoff.value)) return false
    scrollCompensation?.set(getScrollCompensation(program, handoff.frameIndex))
    scrollState.handedOff = true
    scroll.onScrollChange(handoff.value)
    return true
  }

  function cancel() {
    // Read before stop clears the current run. After a completed run the active graph is used, so
    // its scroll can still be taken back.
    const graph = current?.graph ?? active
    stop()
    restoreScroll(graph)
  }

  return {
    /** Builds what the program moves before it has to play. */
    prepare(program: MotionProgram) {
      graphOf(program)
      return program
    },
    play,
    cancel,
    reset({ preserveScroll = false } = {}) {
      if (preserveScroll) stop()
      else cancel()
      activate(emptyGraph)
    },
    /** The graph that the view tree shows now; none before it is there and after it has gone. */
    laidOut(graph: AnimatedGraph | null) {
      shown = graph
      const run = pending
      // Only the graph that the pending run waits for starts it; with no pending run, or with
      // another graph, there is nothing to do.
      if (run?.graph !== graph) return
      pending = null
      start(run)
    },
  }
}

/** The driver keeps to the scroll functions of the first render. */
export function useRnMotionDriver(scroll: MotionScroll) {
  const [graph, show] = useState(emptyGraph)
  const [driver] = useState(() => createMotionDriver(scroll, show))
  // Runs before the browser paints. On a change of graph the cleanup reports null and the effect
  // then reports the new graph; on unmount null is the last word, so later plays end as cancelled.
  useLayoutEffect(() => {
    driver.laidOut(graph)
    return () => driver.laidOut(null)
  }, [graph])
  return {
    ...driver,
    graph,
    successAnimatedStyle: graph.successStyle,
    highlightAnimatedStyle: graph.highlightStyle,
    contentAnimatedStyle: graph.contentStyle,
    isReady: hasNativeAnimatedRuntime(),
  }
}
