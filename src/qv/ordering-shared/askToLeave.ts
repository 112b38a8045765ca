import { layoutService } from '@/common/base-core/layoutService'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'

let hideLast: (() => void) | undefined

/** For a page whose way back would lose what the customer has chosen or typed. */
export function askToLeave(loss: string, leave: () => unknown) {
  const color = ThemeColorManager.getPrimaryColor()
  // Two taps on the way back are one question.
  hideLast?.()
  hideLast = layoutService.confirm({
    title: '确定离开吗？',
    content: loss,
    btnText: '离开',
    lessBtnText: '继续',
    top3DotsColor: color,
    btnStyle: { backgroundColor: color },
    lessBtnStyle: { borderColor: color },
    lessBtnFontStyle: { color },
    onBtnClick: () => void leave(),
  })
}
