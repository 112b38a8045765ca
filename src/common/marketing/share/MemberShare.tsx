import { useRef, useState } from 'react'
import { Image, type ImageStyle, Pressable, StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { createPanHandlers, useBackAction } from '@/common/base-components/slideEvent'
import { getArea, rpx, ypx } from '@/common/base-core/metrics'
import { oru } from '@/common/base-core/oru'
import { colors } from '@/common/base-core/theme'
import { AbovePages } from '@/platform/AbovePages'
import { eventCenter, useEvent } from '@/platform/events'
import { usePageVisible } from '@/platform/navigation/PageContext'
import { useOneAtATime } from '@/platform/oneAtATime'
import {
  type HostAnswer,
  isDone,
  type MiniType,
  savePicture,
  scenes,
  sendLink,
  sendMiniCard,
  sendPicture,
  tellUndone,
} from './hostShares'
import { shareWays } from './shareWays'

/** Opens and closes the overlay of the page on the screen. */
const MEMBERSHARESTATUS = 'MEMBERSHARESTATUS'

declare module '@/platform/events' {
  interface AppEvents {
    MEMBERSHARESTATUS: [isOpen: boolean]
  }
}

export const memberShare = {
  show: () => void eventCenter.trigger(MEMBERSHARESTATUS, true),
  close: () => void eventCenter.trigger(MEMBERSHARESTATUS, false),
}

type Kind = 'miniCard' | 'friendH5' | 'timelineH5' | 'friendPic' | 'timelinePic' | 'savePic'

interface SharedFields {
  appId?: string
  wechatLink?: string
  title?: string
  subTitle?: string
  h5Link?: string
  /** An address, or the data of a picture. */
  imgUrl?: string
}

/** What it says itself wins over the options. */
interface ShareEntry extends SharedFields {
  type: Kind
  webpageUrl?: string
  thumbImage?: string
  miniType?: MiniType
  iconLink?: string
  buttonText?: string
}

interface MemberShareOptions extends SharedFields {
  imgStyle?: ImageStyle & { width?: number; height?: number }
  maskOpacity?: number
  /** "row" has the icon beside its label, any other above it. */
  buttonDirection?: string
  buttonType?: (Kind | ShareEntry)[]
  saveSuccess?: (answer: HostAnswer) => void
  saveFail?: (answer: HostAnswer) => void
  shareSuccess?: (entry: ShareEntry) => void
  shareFail?: (entry: ShareEntry) => void
}

const toFriend = { ...shareWays.friend, name: '分享给好友' }
const baseLooks = { ...shareWays, friend: toFriend, miniCard: toFriend }

const lookOf = (kind: Kind) => baseLooks[kind.replace(/H5|Pic/, '') as keyof typeof baseLooks]

/** The first three entries that have what they share. */
export function visibleEntries(options: MemberShareOptions): ShareEntry[] {
  const { buttonType = ['friendH5', 'timelineH5', 'savePic'] } = options
  const has = (entry: ShareEntry, field: keyof SharedFields) => Boolean(entry[field] || options[field])
  return buttonType
    .map((entry) => (typeof entry === 'string' ? { type: entry } : entry))
    .filter((entry) => {
      if (entry.type === 'miniCard') return has(entry, 'appId') || has(entry, 'wechatLink')
      return entry.type.includes('H5') ? has(entry, 'h5Link') : has(entry, 'imgUrl')
    })
    .slice(0, 3)
}

function send(entry: ShareEntry, options: MemberShareOptions): Promise<HostAnswer> {
  const { title, subTitle, h5Link, appId, wechatLink, imgUrl = '' } = { ...options, ...entry }
  const card = { title, subTitle, h5Link: entry.webpageUrl || h5Link, thumbImage: entry.thumbImage }
  switch (entry.type) {
    case 'miniCard':
      return sendMiniCard({ ...card, appId, wechatLink, miniType: entry.miniType })
    case 'friendH5':
      return sendLink(scenes.friend, card)
    case 'timelineH5':
      return sendLink(scenes.timeline, card)
    case 'friendPic':
      return sendPicture(scenes.friend, imgUrl)
    case 'timelinePic':
      return sendPicture(scenes.timeline, imgUrl)
    case 'savePic':
      return savePicture(imgUrl)
  }
}

/** A call that the phone breaks off is a failure like any other. */
const answerOf = (sending: Promise<HostAnswer>): Promise<HostAnswer> =>
  sending.catch((error) => ({ errCode: -1, errStr: String(error) }))

async function share(entry: ShareEntry, options: MemberShareOptions) {
  const answer = await answerOf(send(entry, options))
  if (answer === null) return tellUndone(answer)
  const isSave = entry.type === 'savePic'
  if (isDone(answer)) {
    if (!isSave) options.shareSuccess?.(entry)
    else if (options.saveSuccess) options.saveSuccess(answer)
    else oru.showToast('保存成功')
  } else if (isSave && options.saveFail) options.saveFail(answer)
  else {
    tellUndone(answer, isSave ? '保存失败' : undefined)
    if (!isSave) options.shareFail?.(entry)
  }
}

function SharedPicture({ imgUrl, imgStyle }: Pick<MemberShareOptions, 'imgUrl' | 'imgStyle'>) {
  if (!imgUrl) return null
  if (!imgUrl.startsWith('http'))
    return <Image accessibilityLabel="要分享的图片" source={{ uri: imgUrl }} style={imgStyle} />
  const { width, height, ...look } = imgStyle ?? {}
  const size = width && height ? undefined : height ? { height } : { width: width ?? rpx(600) }
  return (
    <NetworkImage
      src={imgUrl}
      accessibilityLabel="要分享的图片"
      autoSize={size}
      needDefaultImage={false}
      style={[look, !size && { width, height }]}
    />
  )
}

interface OverlayProps extends MemberShareProps {
  close: () => void
}

function Overlay({ options = {}, closeByMask = false, hideCancel = false, close }: OverlayProps) {
  // What it opened with holds until it is opened again.
  const [shown] = useState(options)
  const entries = visibleEntries(shown)
  const { maskOpacity = 0.5, buttonDirection = 'row' } = shown
  const tap = useOneAtATime((entry: ShareEntry) => share(entry, shown))
  useBackAction(true, close)
  return (
    <View
      {...createPanHandlers()}
      role="dialog"
      aria-label="分享"
      style={[StyleSheet.absoluteFill, styles.layer]}
    >
      <Pressable
        aria-hidden
        tabIndex={-1}
        style={[StyleSheet.absoluteFill, styles.mask, { opacity: maskOpacity }]}
        onPress={() => closeByMask && close()}
      />
      <View style={styles.room}>
        <SharedPicture {...shown} />
      </View>
      <View style={[styles.sheet, { paddingBottom: getArea().bottom }]}>
        <View style={[styles.buttons, entries.length === 3 ? styles.between : styles.around]}>
          {entries.map((entry, index) => {
            const { icon, name } = lookOf(entry.type)
            return (
              <ThrottleButton
                key={index}
                style={[styles.button, buttonDirection === 'row' ? styles.inRow : undefined]}
                onClick={() => tap(entry)}
              >
                <NetworkImage src={entry.iconLink || icon} needDefaultImage={false} style={styles.icon} />
                <Text style={styles.label}>{entry.buttonText || name}</Text>
              </ThrottleButton>
            )
          })}
        </View>
        {!hideCancel && (
          <ThrottleButton style={styles.cancel} onClick={close}>
            <Text style={styles.cancelText}>取消</Text>
          </ThrottleButton>
        )}
      </View>
    </View>
  )
}

interface MemberShareProps {
  options?: MemberShareOptions
  closeByMask?: boolean
  hideCancel?: boolean
}

/** Events in so short a time come from one tap. */
const guard = 100
const closesAfter = 150

/** A page's ways to share, which `memberShare` shows and closes. It stands on the page and shows nothing there. */
export function MemberShare(props: MemberShareProps) {
  const [isOpen, setOpen] = useState(false)
  const lastEvent = useRef(Number.NEGATIVE_INFINITY)
  const isOnScreen = usePageVisible()
  const close = () => void setTimeout(() => setOpen(false), closesAfter)

  useEvent(MEMBERSHARESTATUS, (wanted: boolean) => {
    if (!isOnScreen || Date.now() - lastEvent.current < guard) return
    lastEvent.current = Date.now()
    if (wanted) setOpen(true)
    else close()
  })
  if (!isOpen) return null
  return (
    <AbovePages>
      <Overlay {...props} close={close} />
    </AbovePages>
  )
}

const styles = StyleSheet.create({
  layer: { zIndex: 999 },
  mask: { backgroundColor: '#000' },
  room: { flex: 1, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  sheet: { backgroundColor: colors.surface },
  buttons: { flexDirection: 'row', paddingHorizontal: ypx(24), paddingVertical: ypx(20) },
  between: { justifyContent: 'space-between' },
  around: { justifyContent: 'space-around' },
  button: { alignItems: 'center', gap: rpx(12) },
  inRow: { flexDirection: 'row' },
  icon: { width: ypx(34), height: ypx(34) },
  label: { fontSize: ypx(12), color: colors.text },
  cancel: {
    height: ypx(48),
    alignItems: 'center',
    justifyContent: 'center',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.line,
  },
  cancelText: { fontSize: ypx(16), color: colors.text },
})
