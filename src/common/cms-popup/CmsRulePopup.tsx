/*
 * Shows a rule or notice on a sheet that the parent opens and closes through a ref. The words come
 * either from content passed in as a prop or from a URL, which Loaded fetches while it shows a
 * spinner, and a retry if that fails. Both ways pass through contentText, which turns records and
 * markup into plain text, and end in Words, which scrolls the text or says that there is none.
 */
import { type ReactNode, type Ref, useCallback, useImperativeHandle, useRef } from 'react'
import { ActivityIndicator, Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { X } from '@/common/base-components/icons'
import FloatLayout from '@/common/base-components/mini-float-layout'
import { useAnswer } from '@/common/base-core/hooks/useAnswer'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { fetchJSON } from '@/common/network/fetchJSON'
import { LoadFailed } from '@/qv/common-components/common/common-error-view/LoadFailed'
import { contentText } from './contentText'
import { SafeAreaBottom } from './SafeAreaBottom'

export interface CmsRulePopupHandle {
  open(): void
  close(): void
}

interface CmsRulePopupProps {
  ref?: Ref<CmsRulePopupHandle>
  title?: string
  /** Where the content system keeps the text; it is read when the popup opens. */
  url?: string
  /** The content itself, where the page already has it. */
  content?: unknown
  onClose?: () => void
}

/** A rule or a notice of the content system, on a sheet from below. */
export function CmsRulePopup({ ref, title = '规则说明', url, content, onClose }: CmsRulePopupProps) {
  const sheet = useRef<FloatLayout>(null)
  const close = () => sheet.current?.close()
  // The handle is made once, hence the empty dependency list. That works because both methods look
  // up sheet.current when they are called and do not hold on to the sheet of the first render.
  useImperativeHandle(
    ref,
    () => ({ open: () => sheet.current?.open(), close: () => sheet.current?.close() }),
    [],
  )
  // Content wins over the URL, and only undefined counts as not given: null or an empty string
  // keeps the URL from being read and shows the empty note. With neither prop,
  // contentText(undefined) gives an empty string and the same note appears.
  return (
    <FloatLayout ref={sheet} type="none" title={title} style={styles.sheet} onClose={onClose}>
      <View style={styles.header}>
        <Text role="heading" numberOfLines={1} style={styles.title}>
          {title}
        </Text>
        <Pressable role="button" aria-label="关闭" style={styles.close} onPress={close}>
          <X size={14} color={colors.textSoft} accessibilityLabel="" />
        </Pressable>
      </View>
      {content === undefined && url ? <Loaded url={url} /> : <Words>{contentText(content)}</Words>}
      <SafeAreaBottom style={styles.end} />
    </FloatLayout>
  )
}

function Loaded({ url }: { url: string }) {
  // The loader stays the same function while the URL does, so a mere render does not hand
  // useAnswer a new one; another URL makes another loader.
  const load = useCallback(() => fetchJSON(url, undefined, undefined, false), [url])
  const { state, value, retry } = useAnswer(load)
  // Text that arrives but holds no words is not a failure: Words gets an empty string and shows
  // its note without a retry.
  if (state === 'there') return <Words>{contentText(value)}</Words>
  if (state === 'waiting')
    return (
      <Note>
        <ActivityIndicator color={colors.brand} />
      </Note>
    )
  // Every state other than 'there' and 'waiting' ends here as a failure.
  return (
    <Note>
      <LoadFailed small text="内容没有加载出来" onRetry={retry} />
    </Note>
  )
}

function Words({ children }: { children: string }) {
  // contentText trims its result, so content made of blanks or empty tags also counts as empty
  // here.
  if (!children)
    return (
      <Note>
        <Text style={styles.soft}>暂无说明</Text>
      </Note>
    )
  return (
    <ScrollView style={styles.scroll} contentContainerStyle={styles.content}>
      <Text style={styles.text}>{children}</Text>
    </ScrollView>
  )
}

/**
 * The spinner, the failure and the empty note share this box; its minimum height keeps the sheet
 * from shrinking around a single short line.
 */
const Note = ({ children }: { children: ReactNode }) => <View style={styles.note}>{children}</View>

/**
 * The header's side padding of 52 leaves room for the close button, which takes 12 + 28 = 40 from
 * the right edge. The text area may shrink, so when the sheet's height is limited the words scroll
 * while the header and the lower edge keep their size.
 */
const styles = StyleSheet.create({
  sheet: { borderTopLeftRadius: ypx(12), borderTopRightRadius: ypx(12), backgroundColor: '#f7f7f7' },
  header: { height: ypx(52), justifyContent: 'center', paddingHorizontal: ypx(52) },
  title: { textAlign: 'center', fontSize: ypx(16), fontWeight: '500', color: colors.text },
  close: {
    position: 'absolute',
    right: ypx(12),
    width: ypx(28),
    height: ypx(28),
    borderRadius: ypx(14),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.surface,
  },
  scroll: { flexShrink: 1 },
  content: { paddingHorizontal: ypx(10) },
  text: { fontSize: ypx(14), lineHeight: ypx(22), color: colors.text },
  // Phones that keep nothing free at the lower edge get some air too.
  end: { minHeight: ypx(16) },
  note: { minHeight: ypx(160), alignItems: 'center', justifyContent: 'center', gap: ypx(12) },
  soft: { fontSize: ypx(14), color: colors.textFaint },
})
