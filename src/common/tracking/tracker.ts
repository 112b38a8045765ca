import { env } from '@/common/base-core/env'
import { trackingService as logger } from '@/common/base-core/hostServices'
import { appLifecycleHub } from '@/common/base-core/lifecycleHub'
import { maskedPhone } from '@/common/base-core/utilities/maskedPhone'
import { eventCenter } from '@/platform/events'
import type { PageInstance } from '@/platform/navigation/container'
import { createSid } from './createSid'
import { tdTracker } from './tdTracker'
import { unheard } from './unheard'

declare module '@/platform/events' {
  interface AppEvents {
    BUSINESS_LINE_CHANGED: [line: string]
  }
}

type Params = Record<string, unknown>

/** One thing that was seen or tapped, such as an advertisement. */
export interface TrackedObject extends Params {
  id?: string
  positionId?: string
  ext?: unknown
}

export interface EventOptions {
  id?: string
  /** Instead of the business line the app is in. */
  bl?: string
  label?: string
  /** Instead of the app's own prefix at the analytics service. */
  prefix?: string
  mainBrand?: string
  subBrand?: string
  pickupMethod?: string
}

interface Customer {
  phone?: string
  city?: string
  env?: string
  brand?: string
  openId?: string
  userCode?: string
}

const codes = {
  load: 101,
  click: 200,
  expose: 202,
  abShown: 400,
  abClicked: 402,
  scriptError: 5,
  custom: 888,
}

function setGlobal(key: string, value: unknown) {
  unheard(logger?.setGlobalKV?.(key, value))
}

function logWhenEnabled(code: number, record: () => Params) {
  if (logger?.isEnabled()) unheard(logger.log(code, record()))
}

/** Numbered records of what customers see and do. */
class Tracker {
  private businessLine = ''

  constructor() {
    eventCenter.on('envready', () => this.changeBusinessLine(env.configs.bl))
    eventCenter.on('BUSINESS_LINE_CHANGED', (line: string) => this.changeBusinessLine(line))
    appLifecycleHub.onRouteChange((pages: PageInstance[]) =>
      setGlobal('page', `/${pages.at(-1)?.route ?? ''}`),
    )
  }

  private changeBusinessLine(line: string) {
    this.businessLine = line
    setGlobal('bl', line)
  }

  onPageEvent(name: string, params?: Params | null, options?: EventOptions | null) {
    this.report('load', name, params, options)
  }
  onClickEvent(name: string, params?: Params | null, options?: EventOptions | null) {
    this.report('click', name, params, options)
  }
  onExposeEvent(name: string, params?: Params | null, options?: EventOptions | null) {
    this.report('expose', name, params, options)
  }

  private report(
    kind: 'load' | 'click' | 'expose',
    name: string,
    ext?: Params | null,
    options?: EventOptions | null,
  ) {
    const {
      id = '',
      bl = this.businessLine,
      label = '',
      prefix,
      mainBrand,
      subBrand,
      pickupMethod,
    } = options ?? {}
    tdTracker.onEvent(`${name}_${kind}`, label, ext, prefix)
    logWhenEnabled(codes[kind], () => ({
      id,
      positionId: name,
      ext,
      bl,
      sid: createSid(),
      mainBrand,
      subBrand,
      pickupMethod,
    }))
  }

  adClicked(id: string, positionId: string) {
    this.adClickedWithObject({ id, positionId })
  }
  adClickedWithObject(record: TrackedObject) {
    logWhenEnabled(codes.click, () => this.addEx(record))
  }
  adShown(id: string, positionId: string) {
    this.adShownWithObject({ id, positionId })
  }
  adShownWithObject(record: TrackedObject) {
    logWhenEnabled(codes.expose, () => this.addEx(record))
  }
  abLoad(record: Params) {
    logWhenEnabled(codes.abShown, () => this.addEx(record))
  }
  abClicked(record: Params) {
    logWhenEnabled(codes.abClicked, () => this.addEx(record))
  }

  logRNJsError({ message, stack }: Pick<Error, 'message' | 'stack'>) {
    logWhenEnabled(codes.scriptError, () => ({ name: message, m: stack, sid: createSid() }))
  }

  /** Custom and scene events are wanted even while the logger is not enabled. */
  trackEvent(eventId: string, params?: Params) {
    unheard(logger?.log(codes.custom, this.addEx({ ext: { eventId, ...params } })))
  }
  onSceneEvent(scene: string, step: string, ext?: Params) {
    unheard(logger?.log(codes.custom, this.addEx({ scene, step, ext })))
  }

  /** What all later records say of the customer, until another one is there. They know nobody's whole number. */
  setUserInfo(customer: Customer) {
    const known = { ...customer, ...(customer.phone && { phone: maskedPhone(customer.phone) }) }
    for (const [field, value] of Object.entries(known)) setGlobal(field, value)
  }

  addEx<Fields extends Params>(record: Fields) {
    return { ...record, bl: this.businessLine, sid: record.sid || createSid() }
  }

  /** The logger decides by itself when and how it sends its records. */
  async flush(_record?: unknown): Promise<void> {}
  setUserParams(..._params: unknown[]) {}
  setUploadEnv(..._params: unknown[]) {}
}

export const tracker = new Tracker()
