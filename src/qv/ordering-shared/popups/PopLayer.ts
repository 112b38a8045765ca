import { toastInMiddle } from '@/qv/ordering-shared/toast'

/** The popup on a page that a layer opens. */
export interface PopupHandle {
  $$id: string
  state: { opened: boolean }
  open(params: object): void
  close(): void
}

/** What a layer needs of the one that follows it. */
interface NextStep {
  follow(previous: string, params: object, onConfirm: (result: object) => void, onCancel: () => void): void
}

/**
 * One step of a choice, such as the address list. Whoever opens it says what happens with the outcome, and
 * which step follows when this one cannot settle the choice:
 *
 *     addresses.with(times).confirm(apply).cancel(stay).open({ address })
 */
export class PopLayer<Params extends object = object, Result extends object = object> {
  static _lastActivePopName: string | undefined

  /** The kind of popup, such as "store_time". */
  popType = ''
  openParams?: Params
  listener?: (result: Result) => void
  /** The name of the layer that handed on to this one. */
  _prevUniqueId?: string
  _ref?: PopupHandle

  private onCancel?: () => void
  private next?: NextStep
  /** Counts openings and closings: a slow preparation must not open what is no longer wanted. */
  private turn = 0

  constructor(readonly name = '') {}

  use(popType: string, popup: PopupHandle) {
    this.popType = popType
    this._ref = popup
  }

  confirm(handler: (result: Result) => void): this {
    this.listener = handler
    return this
  }

  /** The handler also runs when nothing opens, so that nobody waits for a popup that is not there. */
  cancel(handler: () => void): this {
    this.onCancel = handler
    return this
  }

  with(next: NextStep): this {
    this.next = next
    return this
  }

  open(params: Params): this {
    this._prevUniqueId = undefined
    return this.reLaunch(params)
  }

  /** Shows the popup again within the same choice. */
  reLaunch(params: Params | undefined = this.openParams): this {
    this.openParams = params
    PopLayer._lastActivePopName = this.name
    this.show(params ?? ({} as Params))
    return this
  }

  /** What the popup opens with; nothing when there is nothing to choose from. */
  protected prepare(params: Params): object | undefined | Promise<object | undefined> {
    return params
  }

  private async show(params: Params) {
    const turn = ++this.turn
    try {
      const prepared = await this.prepare(params)
      if (turn !== this.turn) return
      if (!this._ref) throw new Error('No page has a popup of this name.')
      if (prepared) this._ref.open(prepared)
      else this.dismiss()
    } catch (error) {
      if (turn === this.turn) this.fail(error)
    }
  }

  /** Takes a step's record. With `callNext` the following step is opened with it, and adds its own. */
  callback({ data, callNext = false }: { data: Result; callNext?: boolean }) {
    this.close()
    const finish = (result: Result) => {
      this.forgetChoice()
      this.listener?.(result)
    }
    if (!callNext || !this.next) return finish(data)
    this.next.follow(
      this.name,
      data,
      (more) => finish({ ...data, ...more }),
      () => this.dismiss(),
    )
  }

  follow(previous: string, params: object, onConfirm: (result: object) => void, onCancel: () => void) {
    this.confirm(onConfirm)
      .cancel(onCancel)
      .open(params as Params)
    this._prevUniqueId = previous
  }

  /** Hides the popup; the choice stays open. */
  close() {
    this.turn++
    this._ref?.close()
  }

  /** Ends the choice without an outcome. */
  dismiss() {
    const { onCancel } = this
    this.close()
    this.forgetChoice()
    onCancel?.()
  }

  fail(error: unknown) {
    console.error(`The popup "${this.name}" could not be opened.`, error)
    toastInMiddle('暂时无法打开，请稍后再试')
    this.dismiss()
  }

  destroy() {
    this._ref = undefined
    this.dismiss()
    this.listener = undefined
  }

  /** The next opener must not inherit these. The listener stays: the map page hands its choice to it. */
  private forgetChoice() {
    this.next = undefined
    this.onCancel = undefined
  }
}
