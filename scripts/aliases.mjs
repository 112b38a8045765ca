import { fileURLToPath } from 'node:url'

const source = (folder) => fileURLToPath(new URL(`../src/${folder}`, import.meta.url))
const table = 'tableordering/ExtraWarehouse/kx-mube-qv-tableordering'

/** Where imports lead that begin so; `tsconfig.json` says the same to the editor. */
export const aliases = {
  '@/': source(''),
  '@table/': source(`${table}-common/`),
  '@tableKit/': source(`${table}-component/`),
}
