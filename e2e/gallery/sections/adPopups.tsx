/*
 * Puts one advertisement at a time into AdPopup, chosen by a button that carries its id. The press
 * stores the record in state, the popup takes it as debugData, and closing empties the state,
 * which unmounts the popup and lets the same one be opened again.
 */
import { useState } from 'react'
import { Pressable, ScrollView, StyleSheet, Text } from 'react-native'
import AdPopup from '@/common/ad-popup/AdPopup'
import type { AdRecord } from '@/common/ad-popup/ad'

/**
 * URLSearchParams encodes the Chinese title and subtitle, while query, such as w=602&h=760, goes
 * in as it stands and must already be encoded.
 */
const picture = (title: string, query: string) =>
  `/pictures/campaign/10406.svg?${query}&${new URLSearchParams({ tone: 'red', title, sub: '今天就试试' })}`

const ads: AdRecord[] = [
  { id: 'picture', componentType: 'image', path: picture('夏日比萨节', 'w=602&h=760') },
  { id: 'tall', componentType: 'image', path: picture('很高的图片', 'w=602&h=1400') },
  { id: 'guest', componentType: 'popAdForNotLoggedIn', path: picture('会员专享', 'w=560&h=560') },
  { id: 'join', componentType: 'register', path: '/pictures/joinAd/10205.svg' },
]

/** What may lie over a menu, each as often as one likes. */
export default function AdPopups() {
  const [shown, setShown] = useState<AdRecord>()
  // The popup is keyed by the ad's id, so a change from one ad to another mounts a fresh popup
  // instead of keeping the old one's state.
  return (
    <ScrollView contentContainerStyle={styles.page}>
      {ads.map((ad) => (
        <Pressable key={ad.id} role="button" style={styles.button} onPress={() => setShown(ad)}>
          <Text>{ad.id}</Text>
        </Pressable>
      ))}
      {shown && (
        <AdPopup
          key={shown.id}
          channel="gallery"
          debugIgnoreCheck
          debugData={{ popAdForLaw: { counDef: [shown] } }}
          onClose={() => setShown(undefined)}
        />
      )}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  page: { padding: 16, gap: 12 },
  button: { padding: 16, borderRadius: 8, backgroundColor: '#fff' },
})
