import { register } from '@/common/base-core/moduleRegistry'
import { tracker } from '@/common/tracking/tracker'
import { Reporter } from './Reporter'

interface Position {
  line?: string
  column?: string
}

export class ErrorHandlerBase {
  /** Tells the tracking service and the reporter, in one short text: kind, message, first frame, place. */
  report(error: unknown, kind: number | string = '-') {
    const stack = error instanceof Error && error.stack ? error.stack : String(error)
    const [message, frame = ''] = stack.split(/\r?\n/)
    const { line, column } = this.lsErrorStack(error) ?? {}
    const place = line ? ` (${line}:${column})` : ''
    const text = `${kind} ${message}${frame.split(' (')[0]}${place}`
    tracker.logRNJsError({ message, stack: text })
    Reporter.insert({ ptMsg: text }, Reporter.JSERR)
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

class TableErrorHandler extends ErrorHandlerBase {
  isInitial = false

  initial() {
    if (this.isInitial) return
    this.isInitial = true
    this.errorHandler()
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

export const ErrorHandler = new TableErrorHandler()

const published = 'tableorderingExtraWarehouseKxmubeqvtableorderingcommonException'
register(`${published}HandlerIndexrn`, { ErrorHandlerBase })
register(`${published}ErrorHandler`, { default: ErrorHandler, ErrorHandler: TableErrorHandler })
register(published, { ErrorHandler, Reporter })
