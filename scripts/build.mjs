// Builds each bundle into a folder of its own, complete in itself. With --phone it also builds the pages
// that only development and tests need: the phone, the component gallery, the page for requests and the
// bench's empty one.
import { fileURLToPath } from 'node:url'
import { build } from 'vite'
import { bundleIds } from './bundles.mjs'
import { common, inPieces, kit, menuPiece, piece } from './pageChunks.mjs'

// Whoever starts a build, customers get the quick React.
process.env.NODE_ENV = 'production'

const top = fileURLToPath(new URL('..', import.meta.url))

const source = (file) => `${top}src/${file}`

/**
 * The state, the pages before the menu, the menu, and what it shares with the pages that a bundle is opened on
 * without it.
 */
const menuPieces = (id, menu, before = []) => {
  const others = ['qv/orderDetails/detail/index.tsx', 'qv/newOrderList/home.tsx', 'common/cashier/index.tsx']
  return inPieces([
    piece('flow', source(`bundles/${id}/flow.ts`)),
    ...before.map((page) => piece('entry', source(page))),
    piece(menuPiece, source(menu), others.map(source)),
    kit('orderKit', others.map(source)),
  ])
}

const memberPages = ['qv/mineVip/home.tsx', 'qv/myHome/home.tsx', 'qv/cardBag/home.tsx']

const splitting = {
  QV_Mube_1: inPieces([
    // The bundle asks for the login beside the first page, whichever that is.
    piece('login', source('common/auth/baseAuth.ts')),
    common(10),
    kit('memberKit', memberPages.map(source)),
  ]),
  QV_MUBE_MKT_COUPON_GROUP: inPieces([common(5)]),
  qv_mube_newinfra: menuPieces('qv_mube_newinfra', 'qv/ordering/menu/menu.tsx'),
  QV_Mube_Tableorder: menuPieces(
    'QV_Mube_Tableorder',
    'tableordering/ExtraWarehouse/TableorderingMain/menu.tsx',
    ['tableordering/ExtraWarehouse/TableorderingHome/welcome.tsx'],
  ),
}

const targets = bundleIds.map((id) => ({
  root: `src/bundles/${id}`,
  outDir: `dist/${id}`,
  rolldownOptions: splitting[id],
}))
if (process.argv.includes('--phone')) {
  targets.push(
    { root: 'host', outDir: '.cache/built/phone' },
    { root: 'e2e/gallery', outDir: '.cache/built/gallery' },
    { root: 'e2e/requests', outDir: '.cache/built/requests' },
    { root: 'e2e/bench/empty', outDir: '.cache/built/empty' },
  )
}

await Promise.all(
  targets.map(({ root, outDir, rolldownOptions }) =>
    build({
      configFile: `${top}vite.config.ts`,
      root: top + root,
      base: './',
      build: { outDir: top + outDir, rolldownOptions },
    }),
  ),
)
console.log(`built ${targets.map(({ outDir }) => outDir).join(', ')}`)
