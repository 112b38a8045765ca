import type { Message } from '../../backend/model/messages'
import { notify } from './banner'
import { typeText } from './typing'

const titles = { sms: '信息', mail: '邮件' }

/** A code goes into the field in which somebody types, or else waits to be pasted. */
async function use(code: string) {
  if (!typeText(code)) await navigator.clipboard?.writeText(code)
}

function show({ kind, text, code }: Message) {
  const onPress = () => void (code && use(code).catch((error) => console.warn('clipboard', error)))
  notify({ title: titles[kind], text, onPress })
}

/** Shows what is sent to the customer while the phone is on; a lost connection is taken up again, ever more slowly. */
export function listenForMessages(patience = 2000) {
  const host = location.origin.replace(/^http/, 'ws')
  const line = new WebSocket(`${host}/phone/messages`)
  let next = Math.min(patience * 2, 60_000)
  line.onopen = () => {
    next = 2000
  }
  line.onmessage = ({ data }) => show(JSON.parse(data))
  line.onclose = () => setTimeout(listenForMessages, patience, next)
}
