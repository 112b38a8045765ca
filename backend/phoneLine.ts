import type { IncomingMessage } from 'node:http'
import type { Duplex } from 'node:stream'
import { WebSocketServer } from 'ws'
import type { Message } from './model/messages'

/** Brings what the chain sends by SMS and mail to the phones, as a network and a mail service would. */
export class PhoneLine {
  private readonly sockets = new WebSocketServer({ noServer: true })

  upgrade(request: IncomingMessage, socket: Duplex, head: Buffer) {
    this.sockets.handleUpgrade(request, socket, head, (phone) => phone.on('error', () => {}))
  }

  send(message: Message) {
    for (const phone of this.sockets.clients) phone.send(JSON.stringify(message))
  }

  close() {
    for (const phone of this.sockets.clients) phone.terminate()
  }
}
