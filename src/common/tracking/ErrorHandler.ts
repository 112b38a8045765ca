import { appLifecycleHub } from '@/common/base-core/lifecycleHub'
import { tracker } from './tracker'

interface Position {
  line?: string
  column?: string
}

export class ErrorHandlerBase {
  /** A bundle's own record of what went wrong hears of each report, too. */
  onReport?: (text: string) => void

  /** Tells the tracking service in one short text: kind, message, first frame, place. */
  report(error: unknown, kind: number | string = '-') {
    const stack = error instanceof Error && error.stack ? error.stack : String(error)
    // Safari names only the places.
    const isBare = error instanceof Error && !stack.includes(error.message)
    const [message, frame = ''] = (isBare ? `${error}\n    ${stack}` : stack).split(/\r?\n/)
    const { line, column } = this.lsErrorStack(error) ?? {}
    const place = line ? ` (${line}:${column})` : ''
    const text = `${kind} ${message}${frame.split(' (')[0]}${place}`
    tracker.logRNJsError({ message, stack: text })
    this.onReport?.(text)
  }

  /** Hears of every error and every rejection that nobody deals with. */
  errorHandler() {
    let rejections = 0
    window.addEventListener('error', ({ error, message }) => this.report(error ?? message))
    window.addEventListener('unhandledrejection', ({ reason }) => this.report(reason, rejections++))
  }

  lsErrorStack(_error: unknown): Position | undefined {
    return undefined
  }
}

export class BundleErrorHandler extends ErrorHandlerBase {
  isInitial = false

  /** Every bundle begins with it. A page that breaks is caught, so it is told by the app. */
  initial() {
    if (this.isInitial) return
    this.isInitial = true
    this.errorHandler()
    appLifecycleHub.onAppCatchError(({ error }: { error: unknown }) => this.report(error))
  }

  /** Where the first line of the stack that names a place says the error was. */
  override lsErrorStack(error: unknown): Position | undefined {
    if (!(error instanceof Error) || !error.stack) return {}
    for (const frame of error.stack.split(/\r?\n/)) {
      const [, line, column] = /(\d+):(\d+)\D*$/.exec(frame) ?? []
      if (line) return { line, column }
    }
  }

  static getInstance = () => ErrorHandler
}

export const ErrorHandler = new BundleErrorHandler()
