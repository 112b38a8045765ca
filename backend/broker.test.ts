import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { connectAsync } from 'mqtt'
import { afterAll, expect, test, vi } from 'vitest'
import { Broker } from './broker'

const broker = new Broker()
const server = createServer().listen(0)
server.on('upgrade', (request, socket, head) => broker.upgrade(request, socket, head))
afterAll(async () => {
  await broker.close()
  server.close()
})

const connect = () =>
  connectAsync(`ws://localhost:${(server.address() as AddressInfo).port}`, { reconnectPeriod: 0 })

test('a phone hears its own table and no other, and cannot speak', async () => {
  const [diner, curious] = await Promise.all([connect(), connect()])
  const heard: string[] = []
  for (const [name, phone] of Object.entries({ diner, curious }))
    phone.on('message', (topic) => heard.push(`${name} ${topic}`))
  await diner.subscribeAsync('table/one')
  await curious.subscribeAsync(['table/+', '#']).catch(() => {})

  curious.publish('table/one', 'nonsense')
  await vi.waitFor(() => expect(curious.connected).toBe(false))
  await broker.publish('table/one', { msgType: 'cart' })
  await vi.waitFor(() => expect(heard).toEqual(['diner table/one']))
  await diner.endAsync()
})
