interface SingleStandardTest {
  singleStandardFood: unknown
  pageName: string
  menuPageName: string
  selectOrderVisible: boolean
}

/** The menu shows the sheet for sizes only itself, and not while the panel of suggestions lies over it. */
export const shouldShowMenuSingleStandardFood = ({
  singleStandardFood,
  pageName,
  menuPageName,
  selectOrderVisible,
}: SingleStandardTest): boolean =>
  Boolean(singleStandardFood) && pageName === menuPageName && !selectOrderVisible
