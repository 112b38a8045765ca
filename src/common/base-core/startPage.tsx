import { useLayoutEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { measureNode } from '@/platform/measure'
import { getCurrentInstance, getLaunchOptions } from '@/platform/navigation/currentInstance'
import { useDidHide, useDidShow } from '@/platform/navigation/PageContext'
import { env } from './env'
import { screen } from './metrics'
import { nav } from './nav'
import { privacy } from './privacy'

/** What the phone started the bundle with is meant for its first page, which may have been another one. */
let isFirstPage = ['', 'start'].includes(getLaunchOptions().path)

function startParameters(): Record<string, any> {
  const { appRouter, router } = getCurrentInstance()
  const params = { ...(isFirstPage && appRouter?.params), ...router?.params }
  isFirstPage = false
  return params
}

async function jump(isLeft: () => boolean) {
  await privacy.initPrivacySetting()
  const params = startParameters()
  if (env.configs.navigationHook && (await env.configs.navigationHook(params)) === true) return
  // The jump replaces the top page, which is another one when the customer has gone back meanwhile.
  if (!isLeft()) await nav.start(params)
}

/** Measures the window and goes on to the bundle's first real page. */
export default function StartPage() {
  const whole = useRef<View>(null)
  const jumped = useRef(false)
  const wasCovered = useRef(false)
  useLayoutEffect(() => {
    // At once, so that the empty page is never seen.
    const { height } = measureNode(whole.current)
    globalThis.WINDOWHEIGHT = height
    screen.height = height
    jump(() => !whole.current)
      .catch((error) => console.error('The first page could not be opened.', error))
      .finally(() => (jumped.current = true))
  }, [])
  // A jump may leave this page below the one it opens. It has nothing for who comes back, so the way goes on.
  useDidHide(() => {
    wasCovered.current = true
  })
  useDidShow(() => {
    if (!jumped.current || !wasCovered.current) return
    nav.navigateBack().catch((error) => console.error('The start page stays.', error))
  })
  return <View ref={whole} style={styles.whole} />
}

const styles = StyleSheet.create({ whole: { flex: 1 } })
