import type { ConfirmButton, ConfirmParams } from '@table/state/global/slice'
import { hideConfirm, navClose, showConfirm } from '@table/utils/dialogs'
import { getNetworkType, whenOnline } from '@/platform/system'

/** Requests that got no answer. One dialog asks for all of them; whoever waits gets what the next try brings. */
interface Failed {
  address: string
  again(): void
  giveUp(): void
}

let waiting: Failed[] = []
let stopWatching: (() => void) | undefined
let shown: ConfirmParams | undefined
/** By address, until the diner leaves. */
export const requestFailedCount: Record<string, number | undefined> = {}

export function countFailure(address: string) {
  requestFailedCount[address] = (requestFailedCount[address] ?? 0) + 1
}

/** A further request that fails joins the question that stands already. */
function show(params: ConfirmParams) {
  if (shown && shown.title === params.title && shown.opts.length === params.opts.length) return
  hide()
  shown = { ...params, onBroken: () => settle('giveUp') }
  showConfirm(shown)
}

function hide() {
  if (shown) hideConfirm(shown)
  shown = undefined
}

function settle(how: 'again' | 'giveUp') {
  const settled = waiting
  waiting = []
  stopWatching?.()
  stopWatching = undefined
  hide()
  for (const each of settled) each[how]()
}

function leave() {
  for (const { address } of waiting) delete requestFailedCount[address]
  settle('giveUp')
  void navClose()
}

async function ask() {
  const { networkType } = await getNetworkType()
  if (waiting.length === 0) return
  if (networkType === 'none') {
    stopWatching ??= whenOnline(() => settle('again'))
    show({
      title: '网络连接未打开',
      mes: '启动蜂窝移动数据或Wi-Fi来访问界面',
      opts: [{ text: '放弃访问', color: false, onClick: leave }],
    })
    return
  }
  const again: ConfirmButton = {
    text: '再试一下',
    color: true,
    countdown: { seconds: 3, disabledText: '{seconds}秒后再试一下' },
    onClick: () => settle('again'),
  }
  const exit: ConfirmButton = { text: '退出', color: false, exit: true, onClick: leave }
  const isStubborn = waiting.some(({ address }) => (requestFailedCount[address] ?? 0) >= 2)
  show({
    title: '网络不稳定',
    mes: '现在网络有点小傲娇，请再试一下',
    opts: isStubborn ? [exit, again] : [again],
  })
}

/**
 * Sends until there is an answer, or until the diner gives up: then it fails as the last try did. The next tries are
 * `sendAgain`.
 */
export async function untilAnswered<Reply>(
  address: string,
  send: () => Promise<Reply>,
  sendAgain: () => Promise<Reply>,
): Promise<Reply> {
  for (let next = send; ; next = sendAgain) {
    try {
      return await next()
    } catch (error) {
      await new Promise<void>((resolve, reject) => {
        waiting.push({ address, again: resolve, giveUp: () => reject(error) })
        void ask()
      })
    }
  }
}
