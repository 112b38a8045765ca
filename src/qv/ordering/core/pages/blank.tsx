import { View } from 'react-native'

/** A page that is only its title. */
export default function BlankPage() {
  return <View />
}
