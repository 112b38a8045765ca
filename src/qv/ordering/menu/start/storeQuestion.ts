import { FAR_METRES } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { changeStore } from '@/qv/ordering/services/selection/store'
import { confirmStore } from '@/qv/ordering/state/cart/rememberedCart'
import { storeData } from '@/qv/ordering/state/store/slice'

/**
 * A store that was picked by the phone's position is easily the wrong one when others lie next to it, or when
 * it is far away. Settles once the customer has answered: true when there was something to ask.
 */
export function handleStorePopup(): Promise<boolean> {
  const { currentStore, storeShowInfos } = storeData()
  const { storecode, storename = '', address = '', distance = 0, reminders } = currentStore
  if (!reminders?.dense && distance <= FAR_METRES) return Promise.resolve(false)
  return new Promise((resolve) => {
    const pickAnother = () => {
      changeStore('nearby')
      resolve(true)
    }
    const confirm = () => {
      confirmStore(storecode, distance)
      resolve(true)
    }
    void DataControl.openTipLayer({
      titleArr: ['请确认取餐餐厅'],
      descArr: [storename, [address, storeShowInfos.distance].filter(Boolean).join(' · ')],
      btnArr: [
        { text: '更换餐厅', handler: pickAnother },
        { text: '确认餐厅', handler: confirm },
      ],
      withOutLayer: () => resolve(false),
    })
  })
}
