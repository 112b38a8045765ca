import { SequenceEventCenter } from './SequenceEventCenter'

/** What the view is told; the empty record hides the indicator. */
export interface LoadingRecord {
  key?: string
  show?: true
}

export interface LoadingOptions {
  /** An answer that comes within this time shows no indicator at all. */
  delay?: number
  /** Picks the animation. */
  key?: string
}

type HideLoading = (minDelay?: number) => void

interface Request {
  key?: string
  execTime: number
}

type Timer = ReturnType<typeof setTimeout>

/** Once seen, the indicator stays this long, so that it never flashes. */
const minShowTime = 500
/** The next request may follow within this time and find the indicator still there. */
const defaultHideDelay = 400

export const sequenceEventCenter = new SequenceEventCenter<LoadingRecord>()

/** The requests that still run, by their hide functions. */
const hideCbSet = new Map<HideLoading, Request>()
let params: LoadingRecord = {}
/** 0 while hidden. */
let showTime = 0
let showSt: { request: Request; id: Timer } | undefined
let hideSt: Timer | undefined
let preReTrigger = (_params: LoadingRecord): void => undefined

function deliver() {
  preReTrigger = sequenceEventCenter.trigger(params)
}

function cancelShow() {
  clearTimeout(showSt?.id)
  showSt = undefined
}

function show({ key }: Request) {
  showSt = undefined
  params = { key, show: true }
  showTime ||= Date.now()
  deliver()
}

function scheduleShow(request: Request) {
  if (showSt && showSt.request.execTime <= request.execTime) return
  cancelShow()
  const delay = request.execTime - Date.now()
  if (delay <= 0) show(request)
  else showSt = { request, id: setTimeout(() => show(request), delay) }
}

function scheduleHide(minDelay = defaultHideDelay) {
  cancelShow()
  clearTimeout(hideSt)
  const rest = minShowTime - (Date.now() - showTime)
  hideSt = setTimeout(
    () => {
      if (!showTime) return
      showTime = 0
      params = {}
      preReTrigger(params)
    },
    Math.max(minDelay, rest),
  )
}

/** Answers the function that ends this request; the indicator goes when no request is left. */
export function showLoading({ delay = 300, key }: LoadingOptions = {}): HideLoading {
  clearTimeout(hideSt)
  const request = { key, execTime: Date.now() + delay }
  const hide: HideLoading = (minDelay) => {
    if (!hideCbSet.delete(hide)) return
    if (hideCbSet.size === 0) return scheduleHide(minDelay)
    if (showSt?.request !== request) return
    // Another request had relied on this one's timer.
    cancelShow()
    for (const open of hideCbSet.values()) scheduleShow(open)
  }
  hideCbSet.set(hide, request)
  scheduleShow(request)
  return hide
}

export function hideLoading(...args: Parameters<HideLoading>) {
  for (const hide of [...hideCbSet.keys()]) hide(...args)
}

// The indicator lives on the newest view: the one that had it drops it first.
sequenceEventCenter.getLengthChange().on(() => {
  preReTrigger({})
  deliver()
})
