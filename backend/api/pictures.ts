import type { Reply, Site } from '../http'
import type { Chain } from '../model/chain'
import { standardMenu } from '../model/products'
import { oneOf, seeded } from '../model/random'
import { drawCrust, drawHotness, drawLabel, withWords } from '../pictures/badges'
import { drawBenefits, drawCard } from '../pictures/cards'
import { drawCashierPicture } from '../pictures/cashier'
import { drawCoupon } from '../pictures/coupons'
import { drawBanner, drawProduct, drawTopping } from '../pictures/products'
import { drawAvatar, drawStore } from '../pictures/scenes'

const picture = (body: string): Reply => ({ status: 200, type: 'image/svg+xml', body, maxAge: 3600 })

/** A side of a banner, in pixels. */
const side = (asked: string | null, usual: number) => Math.min(2000, Math.max(50, Number(asked) || usual))

/** Pictures by kind and id: "/pictures/pizza/10401.svg". An id that nothing bears has a picture all the same. */
export function pictureSite(chain: Chain): Site {
  return ({ path, query }) => {
    const [, kind, id] = /^\/pictures\/(\w+)\/([\w-]+)\.svg$/.exec(path) ?? []
    const sizes = new URLSearchParams(query)
    if (kind === 'banner') {
      const height = side(sizes.get('h'), 300)
      const banner = drawBanner(id, side(sizes.get('w'), 750), height)
      return picture(withWords(banner, height, sizes.get('title') ?? '', sizes.get('sub') ?? ''))
    }
    const label = kind === 'label' && drawLabel(id)
    if (label) return picture(label)
    const ofCashier = kind === 'cashier' && drawCashierPicture(id)
    if (ofCashier) return picture(ofCashier)
    if (kind === 'hot') return picture(drawHotness(Number(id), sizes.has('large')))
    if (kind === 'coupon') return picture(drawCoupon(id))
    if (kind === 'card') return picture(drawCard(id))
    if (kind === 'benefits') return picture(drawBenefits())
    if (kind === 'crust') return picture(drawCrust(id))
    if (kind === 'topping') return picture(drawTopping(id))
    if (kind === 'store') return picture(drawStore(id))
    if (kind === 'avatar') return picture(drawAvatar(id))
    const alike = standardMenu.products.filter((product) => product.kind === kind)
    const shown = chain.product(id) ?? oneOf(seeded(id ?? ''), alike)
    return shown && picture(drawProduct(shown))
  }
}
