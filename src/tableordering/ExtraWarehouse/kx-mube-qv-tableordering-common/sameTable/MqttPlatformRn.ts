import { ConfigEmq } from '@table/config/emq'
import { getShoppingCart } from '@table/state/orders/cart'
import { register } from '@/common/base-core/moduleRegistry'
import { listenToTopic, type TopicListener } from '@/platform/topicListener'
import { MqttFun } from './MqttFun'

/** Losses that follow each other within this time, in ms, count as one bad connection. */
const quietTime = 150_000
/** More than so many end the connection. */
const mostLosses = 2

/** The bundle's one connection to the other phones of its table. */
class SameTableChannel {
  static getInstance = () => sameTable

  topic = ''
  connectCounts = 1
  isReady = false
  private client?: TopicListener
  private wasEnded = false
  private hasJoined: Promise<unknown> = Promise.resolve()

  /** Some of what comes meanwhile is of the diner's own doing, and names them by the id that they get. */
  readAfter(joining: Promise<unknown>) {
    this.hasJoined = joining.catch(() => undefined)
  }

  /** Hears of the changes at a table from now on, and of no other table's. */
  initEmq(topic = 'testtopic/9') {
    if (topic === this.topic && this.client) return
    this.close()
    if (!topic) return
    this.topic = topic
    this.client = listenToTopic({
      address: ConfigEmq().url,
      topic,
      // Two phones with the same id throw each other off the broker.
      clientId: crypto.randomUUID(),
      // Whoever has left the table meanwhile has left its news too.
      onMessage: (payload) =>
        void this.hasJoined.then(() => topic === this.topic && MqttFun.receiveMessage(payload)),
      onReady: this.onConnect,
      onLost: this.onConnectionLost,
    })
  }

  /** Nobody has heard what happened at the table meanwhile. */
  onConnect = () => {
    this.isReady = true
    void getShoppingCart(true, false)
  }

  onConnectionLost = () => {
    this.isReady = false
    this.connectCountIncrease()
    this.closeClient()
  }

  connectCountIncrease = () => {
    const count = ++this.connectCounts
    setTimeout(() => {
      if (this.connectCounts === count) this.connectCounts = 0
    }, quietTime)
  }

  closeClient = () => {
    if (this.connectCounts <= mostLosses) return
    this.connectCounts = 0
    this.client?.close()
    this.client = undefined
    this.wasEnded = true
  }

  /** For the menu, when it shows: a connection that had become too bad gets another chance. */
  revive() {
    if (this.wasEnded) this.initEmq(this.topic)
    this.wasEnded = false
  }

  close() {
    this.client?.close()
    this.client = undefined
    this.topic = ''
    this.isReady = false
    this.wasEnded = false
    this.hasJoined = Promise.resolve()
  }
}

export const sameTable = new SameTableChannel()

const published = 'tableorderingExtraWarehouseKxmubeqvtableorderingcommonMqtt'
register(published, { default: sameTable })
register(`${published}PlatformRn`, { default: sameTable })
