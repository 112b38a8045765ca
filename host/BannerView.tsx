import { banner, hideBanner } from './phone/banner'
import { useCell } from './phone/cell'

export function BannerView() {
  const shown = useCell(banner)
  if (!shown) return null
  const press = () => {
    shown.onPress?.()
    hideBanner()
  }
  return (
    // The field in which somebody types keeps the focus, so that a code can go into it.
    <button type="button" className="banner" onMouseDown={(event) => event.preventDefault()} onClick={press}>
      <b>{shown.title}</b>
      <span>{shown.text}</span>
    </button>
  )
}
