import { StyleSheet } from 'react-native'

/** The ground of the kit's layers that dim the page. */
export const { dimmed } = StyleSheet.create({ dimmed: { backgroundColor: 'rgba(0, 0, 0, 0.5)' } })
