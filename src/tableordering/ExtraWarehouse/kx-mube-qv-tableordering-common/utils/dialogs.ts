import { type ConfirmButton, type ConfirmParams, globalActions, tableGlobal } from '@table/state/global/slice'
import { register } from '@/common/base-core/moduleRegistry'
import { nav } from '@/common/base-core/nav'
import { store } from '@/common/base-core/store/store'

/** What the table's pages tell and ask. The views follow the state: see `feedbackViews.tsx`. */

export const showConfirm = (params: ConfirmParams) => void store.dispatch(globalActions.showConfirm(params))
/** Without a name it closes the dialog that the diner sees: the one whose button was pressed. */
export const hideConfirm = (params?: ConfirmParams) => void store.dispatch(globalActions.hideConfirm(params))

export const showToast = (title: string, duration = 2000) =>
  void store.dispatch(globalActions.showToast({ title, icon: 'none', duration }))

/** Leaves the table's pages. */
export const navClose = () => nav.close()

/** A message with one button, which closes it first. What waits to be told already is not told twice. */
export function tell(mes: string, { onClick, text = '知道了', ...rest }: Tell = {}) {
  if (tableGlobal().confirms.some((each) => each.mes === mes && each.title === rest.title)) return
  showConfirm({
    mes,
    ...rest,
    opts: [
      {
        text,
        color: true,
        back: true,
        onClick() {
          hideConfirm()
          onClick?.()
        },
      },
    ],
  })
}

interface Tell extends Pick<ConfirmParams, 'title' | 'frontCode' | 'ptTraceId'> {
  text?: string
  onClick?(): unknown
}

type Answer = Pick<ConfirmButton, 'text' | 'color'>

/** A question with two answers. Whoever cannot be asked has not agreed. */
export const agrees = (question: Pick<ConfirmParams, 'title' | 'mes'>, no: Answer, yes: Answer) =>
  new Promise<boolean>((resolve) => {
    const answer = (isYes: boolean) => () => {
      hideConfirm()
      resolve(isYes)
    }
    showConfirm({
      ...question,
      opts: [
        { ...no, back: true, onClick: answer(false) },
        { ...yes, onClick: answer(true) },
      ],
      onBroken: () => resolve(false),
    })
  })

/** What was asked about an order that is over needs no answer any more. */
export function dropQuestions() {
  for (const each of tableGlobal().confirms.filter(({ opts }) => opts.length > 1)) {
    hideConfirm(each)
    each.onBroken?.()
  }
}

register('tableorderingExtraWarehouseKxmubeqvtableorderingcommonUtilsDialogs', {
  showConfirm,
  hideConfirm,
  showToast,
  navClose,
})
