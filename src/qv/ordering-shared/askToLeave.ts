import { layoutService } from '@/common/base-core/layoutService'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'

let hideLast: (() => void) | undefined

/** For a page whose way back would lose what the customer has chosen or typed. Staying is the highlighted answer. */
export function askToLeave(loss: string, leave: () => unknown, { stay = '继续填写' } = {}) {
  const color = ThemeColorManager.getPrimaryColor()
  // Two taps on the way back are one question.
  hideLast?.()
  hideLast = layoutService.confirm({
    title: '确定离开吗？',
    content: loss,
    btnText: '离开',
    btnType: 'white',
    btnStyle: { borderColor: color },
    btnFontStyle: { color },
    lessBtnText: stay,
    lessBtnType: 'red',
    lessBtnStyle: { backgroundColor: color },
    top3DotsColor: color,
    onBtnClick: () => void leave(),
  })
}
