import { clamp } from '@/common/base-core/number'
import type { Feature, Painter } from '../feature'
import type { Reply, Site } from '../http'
import type { Chain } from '../model/chain'
import { standardMenu } from '../model/products'
import { oneOf, seeded } from '../model/random'
import { drawCrust, drawHotness, drawLabel } from '../pictures/badges'
import { drawBenefits, drawCard } from '../pictures/cards'
import { drawCashierPicture } from '../pictures/cashier'
import { drawCoupon } from '../pictures/coupons'
import { drawBanner, drawGround, drawHead, drawProduct, drawServed, drawTopping } from '../pictures/products'
import { drawAvatar, drawStore } from '../pictures/scenes'
import { drawSign } from '../pictures/signs'

const picture = (body: string): Reply => ({ status: 200, type: 'image/svg+xml', body, maxAge: 3600 })

/** A side of a banner, in pixels. */
const side = (asked: string | null, usual: number) => clamp(Number(asked) || usual, 50, 2000)

function drawAskedBanner(id: string, wishes: URLSearchParams): string {
  const [width, height] = [side(wishes.get('w'), 750), side(wishes.get('h'), 300)]
  return drawBanner(id, width, height, wishes.get('title') ?? '', wishes.get('sub') ?? '')
}

/** What is no dish and many features show, by its kind. */
const commonPainters: [string, Painter][] = [
  ['banner', drawAskedBanner],
  ['label', drawLabel],
  ['sign', drawSign],
  ['cashier', drawCashierPicture],
  ['hot', (id, wishes) => drawHotness(Number(id), wishes.has('large'))],
  ['coupon', drawCoupon],
  ['card', drawCard],
  ['benefits', drawBenefits],
  ['crust', drawCrust],
  ['topping', drawTopping],
  ['store', drawStore],
  ['avatar', drawAvatar],
]

const productPainters = new Map([
  ['served', (product) => drawServed(product)],
  // The table's menu has a ground of its own.
  ['cut', (product) => drawServed(product, false)],
  ['ground', drawGround],
  ['head', drawHead],
])

/** Pictures by kind and id: "/pictures/pizza/10401.svg". An id that nothing bears has a picture all the same. */
export function pictureSite(chain: Chain, features: Feature[] = []): Site {
  const painters = new Map([
    ...commonPainters,
    ...features.flatMap((feature) => Object.entries(feature.painters ?? {})),
  ])
  return ({ path, query }) => {
    const [, kind, id] = /\/pictures\/(\w+)\/([\w-]+)\.svg$/.exec(path) ?? []
    const drawn = painters.get(kind)?.(id, new URLSearchParams(query))
    if (drawn) return picture(drawn)
    const alike = standardMenu.products.filter((product) => product.kind === kind)
    const shown = chain.product(id) ?? oneOf(seeded(id ?? ''), alike)
    const draw = productPainters.get(query) ?? drawProduct
    return shown && picture(draw(shown))
  }
}
