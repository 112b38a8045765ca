import type { HostUser } from '@/platform/host/contract'
import { cell } from './cell'
import { deviceId } from './deviceId'
import { persistOptional, restore } from './storage'

const key = 'phone-user'

/** The signed-in member. */
export const user = cell<HostUser | null>(restore(key))

/** The web pages of the login host are told who is signed in. */
function tellWebPages() {
  if (typeof document === 'undefined') return
  // biome-ignore lint/suspicious/noDocumentCookie: the newer way is not there on every origin
  document.cookie = `login=${user.get()?.token ?? ''}; path=/hosts/login; SameSite=Lax`
}
user.subscribe(tellWebPages)
tellWebPages()

/** The member's logins at the maker's other brands; they end with the member's own. */
export const otherBrands = new Map<string, HostUser>()

async function post<Reply>(path: string, content: unknown): Promise<Reply> {
  const response = await fetch(`/phone/${path}`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify(content),
  }).catch(() => {
    throw new Error('网络不通，请稍后再试')
  })
  const reply = await response.json().catch(() => ({}))
  if (!response.ok) throw new Error(reply.message ?? `服务器没有办成（${response.status}）`)
  return reply
}

export function keepUser(next: HostUser | null) {
  if (!next || next.su?.userCode !== user.get()?.su?.userCode) otherBrands.clear()
  user.set(next)
  if (next) persistOptional(key, next)
  else localStorage.removeItem(key)
}

/** Has a code sent to the phone; the answer is what the message says. */
export async function requestCode(phone: string): Promise<string> {
  return (await post<{ code: string }>('smscode', { phone })).code
}

export async function signIn(phone: string, code: string): Promise<HostUser> {
  const { user: member } = await post<{ user: HostUser }>('login', { phone, code, deviceId: deviceId() })
  keepUser(member)
  return member
}

/** The phone forgets the member even when the server cannot be told. */
export async function signOut() {
  const token = user.get()?.token
  keepUser(null)
  if (token) await post('logout', { token }).catch((error) => console.warn('logout', error))
}

export function checkTokens(tokens: Record<string, string>) {
  return post<Record<string, { valid: boolean }>>('tokens/valid', { tokens })
}

/** What the invoice pages, which this phone does not have, would have done for an order of the member. */
export const setInvoice = (orderId: string, invoice: 'underWay' | 'issued') =>
  post('invoice', { token: user.get()?.token, orderId, invoice })
