import { useLayoutEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { measureNode } from '@/platform/measure'
import { getCurrentInstance } from '@/platform/navigation/currentInstance'
import { env } from './env'
import { screen } from './metrics'
import { nav } from './nav'
import { privacy } from './privacy'

let jumpedBefore = false

function startParameters(): Record<string, any> {
  const { appRouter, router } = getCurrentInstance()
  const params = jumpedBefore ? { ...router?.params } : { ...appRouter?.params, ...router?.params }
  jumpedBefore = true
  return params
}

async function jump() {
  await privacy.initPrivacySetting()
  const params = startParameters()
  if (env.configs.navigationHook && (await env.configs.navigationHook(params)) === true) return
  await nav.start(params)
}

/** Measures the window and goes on to the bundle's first real page. */
export default function StartPage() {
  const whole = useRef<View>(null)
  useLayoutEffect(() => {
    // At once, so that the empty page is never seen.
    const { height } = measureNode(whole.current)
    globalThis.WINDOWHEIGHT = height
    screen.height = height
    jump().catch((error) => console.error('The first page could not be opened.', error))
  }, [])
  return <View ref={whole} style={styles.whole} />
}

const styles = StyleSheet.create({ whole: { flex: 1 } })
