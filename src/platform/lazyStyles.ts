import { StyleSheet } from 'react-native'

const create = StyleSheet.create

/**
 * Makes a style's CSS when it is first used, not when its file loads: a page brings many views along that it
 * seldom shows. A bundle imports this before anything that has styles.
 */
StyleSheet.create = (records) => {
  const styles = { ...records }
  for (const [name, record] of Object.entries(records)) {
    Object.defineProperty(styles, name, {
      get() {
        const [value] = Object.values(create({ [name]: record }))
        Object.defineProperty(styles, name, { value })
        return value
      },
    })
  }
  return styles
}
