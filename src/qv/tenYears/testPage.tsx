/*
 * Lets a developer edit a made-up member and see the pages and the poster that result. An edit
 * takes one path: `change` makes the next member, keeps it in the ref and the state, puts it into
 * the store, has the pages assembled and saves it. The store is the one that the report itself
 * uses, so it is reset on entry, and on leaving if the made-up member is still in it.
 */
import { useEffect, useRef, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { ypx } from '@/common/base-core/metrics'
import { store } from '@/common/base-core/store/store'
import { colors } from '@/common/base-core/theme'
import { productPictureHost } from '@/common/network/deployment'
import { FieldTable } from './editor/FieldTable'
import {
  applyP7Preset,
  getInitialMockData,
  getOriginalMockData,
  type MockData,
  presets,
  saveToLocalStorage,
  updateField,
} from './editor/mockData'
import { Preview } from './editor/Preview'
import { loadCmsData } from './loading'
import { assemblePages } from './pageData/assemble'
import { actions, getModuleState } from './state'

const sampleHead = `${productPictureHost}/pictures/avatar/1.svg`

/**
 * Has to come before `assemblePages`, which is handed nothing and relies on the store. Setting the
 * user's record also sets the login flag.
 */
function applyMockData({ userInfo, userLevel, mpsData, couponClaimed }: MockData) {
  store.dispatch(actions.setUserInfo(userInfo))
  store.dispatch(actions.setUserLevel({ level: userLevel }))
  store.dispatch(actions.setMPSData(mpsData))
  store.dispatch(actions.setCouponClaimed(couponClaimed))
}

/**
 * Serves for switches and for plain actions: without `isOn` it has no pressed state to announce.
 */
function Choice({ text, isOn, onPress }: { text: string; isOn?: boolean; onPress: () => void }) {
  return (
    <Pressable role="button" aria-pressed={isOn} onPress={onPress} style={[styles.choice, isOn && styles.on]}>
      <Text style={[styles.text, isOn && styles.textOn]}>{text}</Text>
    </Pressable>
  )
}

/** For developers: the pages of the ten years with a made-up member. */
export default function TenYearsTestPage() {
  const [mock, setMock] = useState<MockData>()
  const [page, setPage] = useState(7)
  const [showPoster, setShowPoster] = useState(false)
  /** A field that is left by pressing a button changes first, and the button goes on from there. */
  const latest = useRef<MockData>(undefined)

  useEffect(() => {
    // Comes before the loading, as it would wipe what that puts into the store.
    store.dispatch(actions.reset())
    // A failure is only logged, so the member can still be edited without the configuration.
    loadCmsData().catch((error) => console.warn('The pictures are missing.', error))
    // The member is kept here but not yet put into the store; that happens with the first
    // `change`, for which the button '触发数据处理' passes the same member on unchanged.
    getInitialMockData(sampleHead).then((stored) => {
      latest.current = stored
      setMock(stored)
    })
    return () => {
      // The made-up member is not to be seen in the report, which may already have loaded the real one.
      const { info } = getModuleState().user
      // Compares the objects themselves, so a real member with equal fields is not taken for the
      // made-up one. The check of `info` keeps two missing records from counting as a match.
      if (info && info === latest.current?.userInfo) store.dispatch(actions.reset())
    }
  }, [])

  // Takes a function and not a finished member, so that two edits before the next render build on
  // each other: the second gets the result of the first from the ref, while `mock` would still be
  // the old one.
  function change(make: (last: MockData) => MockData) {
    // Until the stored member has arrived there is nothing to change, and presses have no effect.
    if (!latest.current) return
    const next = make(latest.current)
    latest.current = next
    setMock(next)
    applyMockData(next)
    assemblePages()
    // Not waited for: the preview does not depend on the saving.
    void saveToLocalStorage(next)
  }

  return (
    <BasePage title="十年报告数据">
      <View style={styles.page}>
        <View style={styles.row}>
          {[2, 3, 4, 5, 6, 7].map((each) => (
            <Choice key={each} text={`第${each}页`} isOn={each === page} onPress={() => setPage(each)} />
          ))}
          <Choice text="海报" isOn={showPoster} onPress={() => setShowPoster(!showPoster)} />
          <Choice text="触发数据处理" onPress={() => change((last) => last)} />
          <Choice text="恢复样例" onPress={() => change(() => getOriginalMockData(sampleHead))} />
        </View>
        <View style={styles.row}>
          {presets.map((preset) => (
            <Choice
              key={preset.name}
              text={preset.name}
              onPress={() => change((last) => applyP7Preset(last, preset))}
            />
          ))}
        </View>
        <Preview page={page} showPoster={showPoster} />
        {mock && (
          <FieldTable
            mock={mock}
            onChange={(category, key, value) => change((last) => updateField(last, category, key, value))}
          />
        )}
      </View>
    </BasePage>
  )
}

const styles = StyleSheet.create({
  page: { padding: ypx(12), gap: ypx(12) },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: ypx(8) },
  choice: {
    paddingHorizontal: ypx(10),
    paddingVertical: ypx(6),
    borderRadius: ypx(14),
    backgroundColor: '#f2f2f2',
  },
  on: { backgroundColor: colors.brand },
  text: { fontSize: ypx(12), color: colors.text },
  textOn: { color: colors.surface },
})
