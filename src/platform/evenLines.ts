import type { TextStyle } from 'react-native'

/** For a short centred text of several lines: none of them is left with a word or two. */
export const evenLines: TextStyle = { textWrap: 'balance' }
