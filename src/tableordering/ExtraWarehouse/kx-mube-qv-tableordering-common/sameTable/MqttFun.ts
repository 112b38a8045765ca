import { register } from '@/common/base-core/moduleRegistry'
import { handleMultiPersonMessage } from './handleMultiPersonMessage'

function parsed(text: string): unknown {
  try {
    const value: unknown = JSON.parse(text)
    return value && typeof value === 'object' ? value : text
  } catch {
    return text
  }
}

/** Where the table's messages arrive. */
export const MqttFun = {
  receiveMessage(payload: unknown) {
    handleMultiPersonMessage(parsed(String(payload)))
  },
  connect: () => console.log('emq connect'),
}

register('tableorderingExtraWarehouseKxmubeqvtableorderingcommonMqttFun', { default: MqttFun })
