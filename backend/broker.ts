import type { IncomingMessage } from 'node:http'
import type { Duplex } from 'node:stream'
import { Aedes } from 'aedes'
import { createWebSocketStream, WebSocketServer } from 'ws'

/** The messages between the diners of one table: MQTT over WebSocket, one topic for each table. */
export class Broker {
  private readonly sockets = new WebSocketServer({ noServer: true, handleProtocols: () => 'mqtt' })
  private readonly started = Aedes.createBroker()

  upgrade(request: IncomingMessage, socket: Duplex, head: Buffer) {
    this.sockets.handleUpgrade(request, socket, head, async (webSocket) => {
      const stream = createWebSocketStream(webSocket)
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

  async close(): Promise<void> {
    for (const webSocket of this.sockets.clients) webSocket.terminate()
    const broker = await this.started
    return new Promise((resolve) => broker.close(resolve))
  }
}
