import type { IncomingMessage } from 'node:http'
import type { Duplex } from 'node:stream'
import { Aedes, type AedesOptions } from 'aedes'
import { createWebSocketStream, WebSocketServer } from 'ws'

/** A phone only listens, and only where it has been told to: it names a topic whole, and says nothing itself. */
const options: AedesOptions = {
  authorizePublish: (_client, _packet, answer) => answer(new Error('only the restaurant speaks here')),
  authorizeSubscribe: (_client, subscription, answer) =>
    answer(null, /[#+$]/.test(subscription.topic) ? null : subscription),
}

/** What the diners of a table hear of their order: MQTT over WebSocket, one topic for each table. */
export class Broker {
  private readonly sockets = new WebSocketServer({ noServer: true, handleProtocols: () => 'mqtt' })
  private readonly started = Aedes.createBroker(options)

  upgrade(request: IncomingMessage, socket: Duplex, head: Buffer) {
    this.sockets.handleUpgrade(request, socket, head, async (webSocket) => {
      const stream = createWebSocketStream(webSocket)
      const { read } = stream
      // The broker asks once for all that has come, and a newer Node.js would give it the first piece alone.
      stream.read = (size) => read.call(stream, size ?? (stream.readableLength || undefined))
      // A diner who walks away is no fault.
      stream.on('error', () => {})
      const broker = await this.started
      broker.handle(stream, request)
    })
  }

  async publish(topic: string, message: unknown): Promise<void> {
    const broker = await this.started
    const packet = {
      cmd: 'publish',
      qos: 0,
      dup: false,
      retain: false,
      topic,
      payload: JSON.stringify(message),
    } as const
    return new Promise((resolve, reject) =>
      broker.publish(packet, (error) => (error ? reject(error) : resolve())),
    )
  }

  /** Cuts every connection, as a bad network does. */
  dropAll() {
    for (const webSocket of this.sockets.clients) webSocket.terminate()
  }

  async close(): Promise<void> {
    this.dropAll()
    const broker = await this.started
    return new Promise((resolve) => broker.close(resolve))
  }
}
