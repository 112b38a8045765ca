import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { dialogCenter, layoutService, loadingCenter, toastCenter } from './index'

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date'] })
})
afterEach(() => {
  vi.runAllTimers()
  vi.useRealTimers()
})

describe('loading', () => {
  const view = vi.fn()
  const visible = () => Boolean(view.mock.lastCall?.[0].show)

  beforeEach(() => {
    loadingCenter.on(view)
    view.mockClear()
  })
  afterEach(() => {
    layoutService.hideLoading()
    vi.runAllTimers()
    loadingCenter.off(view)
  })

  /** Shows the request and hides it; answers whether the indicator is there at each of the times. */
  function seenAt(options: { delay?: number }, hideAt: number, times: number[], minDelay?: number) {
    const hide = layoutService.showLoading(options)
    let now = 0
    const passTo = (time: number) => {
      vi.advanceTimersByTime(time - now)
      now = time
    }
    return times.map((time) => {
      if (now <= hideAt && hideAt < time) {
        passTo(hideAt)
        hide(minDelay)
      }
      passTo(time)
      return visible()
    })
  }

  test.each([
    ['a quick answer shows nothing', {}, 200, [100, 301, 1000], [false, false, false], undefined],
    ['it stays half a second at least', { delay: 0 }, 50, [40, 499, 500], [true, true, false], undefined],
    ['it waits for a next request', {}, 2000, [299, 300, 2399, 2400], [false, true, true, false], undefined],
    ['a hide without delay acts at once', {}, 2000, [1999, 2001], [true, false], 0],
  ])('%s', (_case, options, hideAt, times, expected, minDelay) => {
    expect(seenAt(options, hideAt, times, minDelay)).toEqual(expected)
  })

  test('overlapping requests share one indicator, which goes with the last', () => {
    const hideFirst = layoutService.showLoading({ delay: 0, key: 'first' })
    const hideSecond = layoutService.showLoading()
    vi.advanceTimersByTime(1000)
    hideFirst()
    vi.advanceTimersByTime(5000)
    expect(visible()).toBe(true)
    hideSecond()
    vi.advanceTimersByTime(399)
    layoutService.showLoading()
    vi.advanceTimersByTime(5000)
    expect(view.mock.calls.every(([record]) => record.show)).toBe(true)
  })

  test('a long request gets its indicator although a shorter one had asked before it', () => {
    const hideShort = layoutService.showLoading()
    vi.advanceTimersByTime(100)
    layoutService.showLoading({ key: 'long' })
    hideShort()
    vi.advanceTimersByTime(299)
    expect(visible()).toBe(false)
    vi.advanceTimersByTime(1)
    expect(view).toHaveBeenLastCalledWith({ key: 'long', show: true })
  })

  test('a request that was ended with all others does not put the end off', () => {
    const hide = layoutService.showLoading({ delay: 0 })
    vi.advanceTimersByTime(1000)
    layoutService.hideLoading(0)
    hide()
    vi.advanceTimersByTime(1)
    expect(visible()).toBe(false)
  })

  test('the indicator moves to the newest view', () => {
    layoutService.showLoading({ delay: 0, key: 'k' })
    const newer = vi.fn()
    loadingCenter.on(newer)
    expect(view).toHaveBeenLastCalledWith({})
    expect(newer).toHaveBeenLastCalledWith({ key: 'k', show: true })
    loadingCenter.off(newer)
    expect(newer).toHaveBeenLastCalledWith({})
    expect(visible()).toBe(true)
  })
})

describe('toast', () => {
  const view = vi.fn()
  beforeEach(() => toastCenter.on(view))
  afterEach(() => toastCenter.off(view))

  test('a toast ends by itself, and a newer one takes its place', async () => {
    const callback = vi.fn()
    const hide = layoutService.toast({ message: '领取成功', callback })
    expect(view).toHaveBeenLastCalledWith(
      expect.objectContaining({ message: '领取成功', eventShow: true, showModal: false }),
    )
    vi.advanceTimersByTime(1000)
    layoutService.toast('第二个')
    expect(callback).not.toHaveBeenCalled()
    await Promise.resolve()
    expect(callback).toHaveBeenCalledTimes(1)
    hide?.()
    vi.advanceTimersByTime(1499)
    expect(view.mock.lastCall?.[0]).toMatchObject({ message: '第二个', eventShow: true })
    vi.advanceTimersByTime(1)
    expect(view).toHaveBeenLastCalledWith({ eventShow: false })
  })

  test('nothing to say shows nothing', () => {
    view.mockClear()
    expect(layoutService.toast()).toBeUndefined()
    expect(layoutService.toast('')).toBeUndefined()
    expect(view).not.toHaveBeenCalled()
  })
})

describe('dialogs', () => {
  const view = vi.fn()
  const shown = () => view.mock.lastCall?.[0]

  function withView(run: () => void) {
    view.mockClear()
    dialogCenter.on(view)
    run()
    dialogCenter.off(view)
  }

  test('a handler that answers something true keeps the dialog open', () =>
    withView(() => {
      const onBtnClick = vi.fn().mockReturnValueOnce(true)
      layoutService.confirm({ title: '删除地址', onBtnClick, showClose: true })
      const { id, btnList, onClose, ...rest } = shown()
      expect(rest).toMatchObject({ title: '删除地址', zIndex: 2999, btnDirection: 'row', showContent: false })
      expect(btnList).toMatchObject([
        { txt: '取消', type: 'white' },
        { txt: '确定', type: 'red' },
      ])
      btnList[1].onClick()
      expect(shown().eventShow).toBe(true)
      btnList[1].onClick()
      expect(shown()).toEqual({ id, eventShow: false })
      expect(onClose).toBeTypeOf('function')
    }))

  test('a question without a second answer has no buttons', () =>
    withView(() => {
      layoutService.confirm({ content: '稍候', lessBtnText: '' })
      expect(shown()).toMatchObject({ btnList: [], showContent: true })
    }))

  test('the older option names still work', () =>
    withView(() => {
      const leftBtnPress = vi.fn()
      layoutService.confirm({ leftBtnPress, containerStyle: { width: 1 }, contentStyle: { height: 2 } })
      shown().btnList[0].onClick()
      expect(leftBtnPress).toHaveBeenCalled()
      expect(view.mock.calls[0][0]).toMatchObject({ style: { width: 1 }, ctnStyle: { height: 2 } })
    }))

  test('a prompt hands over what was typed, cut to its limit', () =>
    withView(() => {
      const onBtnClick = vi.fn()
      layoutService.prompt({ maxLength: 3, type: 'number', onBtnClick })
      const { onInputRef, btnList, ...rest } = shown()
      expect(rest).toMatchObject({ type: 'input', iType: 'number', title: '请输入内容', autoFocus: true })
      onInputRef({ getTxt: () => '12345' })
      btnList[0].onClick('event')
      expect(onBtnClick).toHaveBeenCalledWith('123', 'event')
      expect(shown().eventShow).toBe(false)
    }))

  test('without a view a dialog is dropped, or waits when asked to', () => {
    view.mockClear()
    layoutService.alert('丢弃')
    const onGone = vi.fn()
    layoutService.alert({ title: '等待', immediately: true, onGone })
    dialogCenter.on(view)
    expect(view).toHaveBeenCalledTimes(1)
    expect(shown()).toMatchObject({ title: '等待', initShow: true })
    dialogCenter.off(view)
    shown().onGone()
    expect(onGone).toHaveBeenCalledOnce()
    dialogCenter.on(view)
    expect(shown().eventShow).toBe(false)
    dialogCenter.off(view)
  })
})
