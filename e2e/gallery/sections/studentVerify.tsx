import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { Provider } from 'react-redux'
import { env } from '@/common/base-core/env'
import { store } from '@/common/base-core/store/store'
import { mktApi } from '@/common/marketing/MktApi'
import { getStudentIdentity } from '@/common/student-verify/getStudentIdentity'
import { StudentVerify } from '@/common/student-verify/StudentVerify'
import { hostModules } from '@/platform/host/bridge'
import { launch } from '@/platform/host/launch'

// Another of the maker's brands, whose members verify in the older ways: ?platform=weapp and ?platform=alipay
// show them inside the mini-programs.
env.init(null, { brand: 'wlm', envName: 'uat' })
// The gallery has no server: nobody is verified yet.
mktApi.getStudentIdentity = async () => ({ error: '0' })
mktApi.checkWxStudentStatus = async () => ({ error: '0', body: { is_student: true } })
const platform = new URLSearchParams(location.search).get('platform')
if (platform === 'weapp' || platform === 'alipay') {
  launch.miniProgram = { platform, appId: 'gallery', scene: 1 }
  hostModules.IdentityService = {
    check: async () => ({ outcome: 'notVerified', proof: 'unknown-gallery' }),
    loginCode: async () => 'gallery',
  }
}

/** The verification as the other brands have it. */
export default function StudentVerification() {
  const [result, setResult] = useState('')
  async function ask() {
    setResult('…')
    setResult(JSON.stringify(await getStudentIdentity({ cid: 'gallery' })))
  }
  return (
    <Provider store={store}>
      <View style={styles.page}>
        <Pressable role="button" style={styles.button} onPress={ask}>
          <Text>学生身份</Text>
        </Pressable>
        <Text role="status">{result}</Text>
        <StudentVerify cid="gallery" />
      </View>
    </Provider>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, padding: 16, gap: 12 },
  button: { padding: 12, borderWidth: 1, borderColor: '#ccc' },
})
