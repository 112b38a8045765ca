/** What the page was opened with. Links carry texts, and may carry anything. */
export function readPageParams(route: Record<string, unknown> = {}) {
  const text = (...names: string[]) => {
    const value = names.map((name) => route[name]).find((each) => each != null && each !== '')
    return value === undefined ? undefined : String(value)
  }
  const number = (usual: number, ...names: string[]) => {
    const value = Number(text(...names))
    return value >= 0 ? value : usual
  }
  const background = text('headerBackground')
  return {
    /** Names the content file with the tabs and the buttons. */
    key: text('key'),
    /** Positions of the default tabs, joined by "_". */
    tabHide: text('tabHide'),
    selectIndex: number(0, 'selectIndex'),
    onlyOneTabShow: Boolean(route.onlyOneTabShow),
    /** A guest is shown what was ordered on this phone, instead of the way to the login. */
    getThird: text('getThird') !== 'false',
    showTabbar: Boolean(route.showTabbar || route.tabbar),
    tabbarIndex: number(2, 'tabbarIndex', 'tabSelectIndex'),
    tabbarHeight: number(110, 'tabbarHeight'),
    hideBackArrow: Boolean(route.hideBackArrow),
    headerBackground: /^#([\da-f]{3}){1,2}$/i.test(background ?? '') ? background : undefined,
    /** The page offers to open this order. */
    orderId: text('orderId'),
  }
}

export type PageParams = ReturnType<typeof readPageParams>
