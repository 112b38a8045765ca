import { StyleSheet, Text } from 'react-native'

/** A text of several paragraphs for `evenLines`: of one in a piece, a browser evens the first paragraph only. */
export const paragraphs = (text: string) =>
  text.split('\n').map((paragraph, index) => (
    <Text key={index} style={styles.block}>
      {`${paragraph}\n`}
    </Text>
  ))

const styles = StyleSheet.create({ block: { display: 'block' as 'flex' } })
