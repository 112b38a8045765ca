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
    <button type="button" className="banner" onClick={press}>
      <b>{shown.title}</b>
      <span>{shown.text}</span>
    </button>
  )
}
