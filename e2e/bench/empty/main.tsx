import { createRoot } from 'react-dom/client'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'

// What any page of the app stands on, and nothing of the app.
const styles = StyleSheet.create({ page: { flex: 1, alignItems: 'center', justifyContent: 'center' } })

const root = document.getElementById('root')
if (root) {
  createRoot(root).render(
    <ScrollView contentContainerStyle={styles.page}>
      <View>
        <Pressable>
          <Text>空白页</Text>
        </Pressable>
      </View>
    </ScrollView>,
  )
}
