import { Pressable, StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { getArea, ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { colors } from '@/common/base-core/theme'
import { LinearGradient } from '@/platform/components/LinearGradient'
import type { HostUser } from '@/platform/host/contract'
import { useOneAtATime } from '@/platform/oneAtATime'
import { levelToneOf, pageToneOf } from '@/qv/mineVip/level/levelTones'
import { useLevels, useMineHome } from '@/qv/mineVip/state'
import { entries, type MyEntry } from '@/qv/myHome/entries'
import type { MemberAssets } from '@/qv/myHome/wire'
import { EntryArea } from './EntryArea'
import { MyIcon } from './icons'

interface MemberBlockProps {
  user: HostUser | null
  /** It is known whether there is a member. */
  isChecked: boolean
  assets?: MemberAssets
  onSignIn(): unknown
}

const downwards = { x1: 0, y1: 0, x2: 0, y2: 1 }

/** Who the member is and what the member has to spend, on the light of the level. */
export function MemberBlock({ user, isChecked, assets, onSignIn }: MemberBlockProps) {
  const { level } = useMineHome('levelState')
  const isGuest = isChecked && !user
  const { ground, ink } = isGuest ? levelToneOf(level) : pageToneOf(level)
  const stops = ground.map((color, offset) => ({ offset, color }))
  return (
    <View>
      <LinearGradient
        stops={stops}
        axis={downwards}
        style={[styles.ground, { height: getArea().top + ypx(170) }]}
      />
      <View style={[styles.icons, { marginTop: getArea().top }]}>
        <EntryArea entry={entries.myScan}>
          <MyIcon name="scan" color={ink} />
        </EntryArea>
        <EntryArea entry={entries.mySetting}>
          <MyIcon name="settings" color={ink} />
        </EntryArea>
      </View>
      {user && <Member user={user} assets={assets} ink={ink} />}
      {isGuest && <Guest ink={ink} onSignIn={onSignIn} />}
      {!user && !isChecked && <View style={styles.person} />}
      <Assets assets={assets} />
    </View>
  )
}

function Guest({ ink, onSignIn }: { ink: string; onSignIn(): unknown }) {
  const signIn = useOneAtATime(onSignIn)
  return (
    <Pressable role="button" aria-label="登录或注册" onPress={signIn} style={styles.person}>
      <View style={[styles.picture, styles.nobody]}>
        <MyIcon name="person" size={28} color={colors.surface} />
      </View>
      <View style={styles.words}>
        <Text style={[styles.name, { color: ink }]}>登录 / 注册</Text>
        <Text style={[styles.hint, { color: ink }]}>看V金、优惠券和会员权益</Text>
      </View>
    </Pressable>
  )
}

function Member({ user, assets, ink }: { user: HostUser; assets?: MemberAssets; ink: string }) {
  const { level } = useMineHome('levelState')
  const { accent } = levelToneOf(level)
  const { nickName, headImg } = assets ?? (user as Partial<MemberAssets>)
  const levelName = useLevels().find((each) => each.level === level)?.name
  const openProfile = useOneAtATime(() => nav.navigateTo('@/qv/mySetting/profile'))
  const openLevel = useOneAtATime(() => nav.navigateTo('@/qv/mineVip/level'))
  return (
    <View style={styles.person}>
      <Pressable role="link" aria-label="个人信息" onPress={openProfile}>
        <NetworkImage src={headImg} needDefaultImage={false} style={styles.picture} />
      </Pressable>
      <View style={styles.words}>
        <Text numberOfLines={1} accessibilityRole="header" style={[styles.name, { color: ink }]}>
          {nickName || '会员'}
        </Text>
        {levelName ? (
          <Pressable
            role="link"
            aria-label={`${levelName}，查看等级权益`}
            onPress={openLevel}
            style={[styles.level, { borderColor: accent }]}
          >
            <Text style={[styles.levelName, { color: accent }]}>{levelName} ›</Text>
          </Pressable>
        ) : (
          <View style={styles.awaited} />
        )}
      </View>
      <EntryArea entry={entries.myCode} style={styles.code}>
        <MyIcon name="code" size={24} color={ink} />
        <Text style={[styles.codeText, { color: ink }]}>会员码</Text>
      </EntryArea>
    </View>
  )
}

/** Nothing is said of a card until it is known whether there is one. */
const primeText = (isPrime?: boolean) => (isPrime === undefined ? undefined : isPrime ? '已开通' : '未开通')

/** V-gold, balance and the paid card; without their amounts they lead on all the same. */
function Assets({ assets }: { assets?: MemberAssets }) {
  const { isPrime } = useMineHome('primeInfo')
  return (
    <View style={styles.assets}>
      <Asset entry={entries.myVgold} value={assets?.vGold?.toString()} />
      <Asset
        entry={entries.myBalance}
        value={assets?.balance === undefined ? undefined : `¥${(assets.balance / 100).toFixed(2)}`}
      />
      <Asset entry={entries.myPrime} value={assets && primeText(isPrime)} />
    </View>
  )
}

function Asset({ entry, value }: { entry: MyEntry; value?: string }) {
  return (
    <EntryArea entry={entry} hint={value} style={styles.asset}>
      <Text numberOfLines={1} style={styles.amount}>
        {value ?? '--'}
      </Text>
      <Text style={styles.assetTitle}>{entry.title}</Text>
    </EntryArea>
  )
}

const styles = StyleSheet.create({
  ground: { position: 'absolute', top: 0, left: 0, right: 0 },
  icons: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    height: ypx(44),
    gap: ypx(14),
    paddingRight: ypx(16),
  },
  person: {
    flexDirection: 'row',
    alignItems: 'center',
    height: ypx(64),
    paddingHorizontal: ypx(16),
    gap: ypx(12),
  },
  picture: { width: ypx(56), height: ypx(56), borderRadius: ypx(28), overflow: 'hidden' },
  nobody: { alignItems: 'center', justifyContent: 'center', backgroundColor: '#e6aaa0' },
  words: { flex: 1, alignItems: 'flex-start', gap: ypx(6) },
  name: { fontSize: ypx(20), fontWeight: '700' },
  hint: { fontSize: ypx(12), opacity: 0.75 },
  level: { height: ypx(20), paddingHorizontal: ypx(8), borderWidth: 1, borderRadius: ypx(10) },
  awaited: { height: ypx(20) },
  levelName: { fontSize: ypx(11), lineHeight: ypx(18), fontWeight: '500' },
  code: { alignItems: 'center', gap: ypx(2) },
  codeText: { fontSize: ypx(10) },
  assets: {
    flexDirection: 'row',
    height: ypx(75),
    marginTop: ypx(16),
    marginHorizontal: ypx(10),
    borderRadius: ypx(12),
    backgroundColor: colors.surface,
  },
  asset: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: ypx(4) },
  amount: { fontSize: ypx(18), fontWeight: '700', color: colors.text },
  assetTitle: { fontSize: ypx(12), color: colors.textSoft },
})
