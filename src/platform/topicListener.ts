import type { MqttClient } from 'mqtt'

/** In ms. */
const betweenTries = 5000

interface Topic {
  /** Of the broker: MQTT over a web socket. */
  address: string
  topic: string
  clientId: string
  onMessage(payload: string): void
  /** Subscribed, for the first time or after a loss. */
  onReady(): void
  /** A connection that stood is lost. The listener tries again by itself. */
  onLost(): void
}

export interface TopicListener {
  close(): void
}

/** Hears what is published on one topic, and says nothing. Its library is fetched with the first listener. */
export function listenToTopic({
  address,
  topic,
  clientId,
  onMessage,
  onReady,
  onLost,
}: Topic): TopicListener {
  let client: MqttClient | undefined
  let isClosed = false
  let stands = false

  /** It may come later than the network. */
  async function library(): Promise<typeof import('mqtt')> {
    try {
      return await import('mqtt')
    } catch (error) {
      if (isClosed) throw error
      await new Promise((resolve) => setTimeout(resolve, betweenTries))
      return library()
    }
  }

  async function open() {
    const { connect } = await library()
    if (isClosed) return
    client = connect(address, { clientId, keepalive: 20, connectTimeout: 4000, resubscribe: false })
    client.on('connect', () => {
      stands = true
      client?.subscribe(topic, (error) => {
        if (error) console.warn('The topic could not be subscribed to.', error)
        else if (!isClosed) onReady()
      })
    })
    client.on('message', (_topic, payload) => {
      if (!isClosed) onMessage(payload.toString())
    })
    client.on('error', (error) => console.warn('mqtt失败', error.message))
    client.on('close', () => {
      const wasStanding = stands
      stands = false
      if (wasStanding && !isClosed) onLost()
    })
  }
  open().catch((error) => console.warn('mqtt失败', error))

  return {
    close() {
      isClosed = true
      client?.end(true)
    },
  }
}
