/*
 * Lets a member of a company invite colleagues by a QR code or a chat message. The page first
 * settles who the customer is and which company is theirs, and until there is a company code it
 * shows what stands in the way. With a code, Invitation takes over, loads the texts and offers
 * both ways, each built from the same company record.
 */
import { useCallback } from 'react'
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native'
import { QrCodeView } from '@/common/base-components/codes/QrCodeView'
import { BasePage } from '@/common/base-components/page/BasePage'
import { useAnswer } from '@/common/base-core/hooks/useAnswer'
import { screen, ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'
import { QVButton } from '@/qv/common-components/common/buttons/QVButton'
import { LoadFailed } from '@/qv/common-components/common/common-error-view/LoadFailed'
import type { SelectEnterprise } from '@/qv/enterprise/state/slice'
import { ListEmpty } from '@/qv/stores/components/ListEmpty'
import { invitationLink, loadInviteContent, sendInvitation } from './invite/invitation'
import { OTHER_PAGES } from './pageNames'
import { useCustomer } from './useCustomer'
import { useMyCompany } from './useMyCompany'

/** Somebody who belongs to a company brings the colleagues along. */
export default function InvitePage() {
  const { user, isKnown, signIn } = useCustomer()
  // Without a user the token is undefined, so the company can be looked up only once the customer
  // is known.
  const { company, state, retry } = useMyCompany(user?.token)
  // The company comes first: once its code is there, neither sign-in nor loading state is looked
  // at. Below, the order of the cases matters. A customer known to be signed out is asked to sign
  // in before the state is read; then come waiting and failure, and only what remains means that
  // no company is bound.
  if (company?.enterpriseCode) return <Invitation company={company} />
  return (
    <BasePage title="邀请同事" backgroundColor={colors.surface}>
      <View style={styles.instead}>
        {isKnown && !user ? (
          <ListEmpty texts="登录后才能邀请同事" action="去登录" onPress={signIn} />
        ) : state === 'waiting' ? (
          <ActivityIndicator color={colors.brand} />
        ) : state === 'failed' ? (
          <LoadFailed text="企业信息没有取到" onRetry={retry} />
        ) : (
          <ListEmpty
            texts="绑定企业后才能邀请同事"
            action="去绑定"
            onPress={() => nav.redirectTo(OTHER_PAGES.COMPANY)}
          />
        )}
      </View>
    </BasePage>
  )
}

/**
 * A component of its own, so that its hooks run only when there is a company, and InvitePage can
 * return early without changing the order of its hooks.
 */
function Invitation({ company }: { company: SelectEnterprise }) {
  // The callback stays the same while the company object does. A new object, even with equal
  // fields, makes a new loader.
  const load = useCallback(() => loadInviteContent(company), [company])
  const { value: content } = useAnswer(load)
  // The button is there before the texts are. A press until then does nothing, because the message
  // needs its title from the content.
  const send = useOneAtATime(async () => content && sendInvitation(company, content.shareTitle))
  return (
    <BasePage
      title="邀请同事"
      backgroundColor={colors.brandPale}
      showCustomFooter
      renderFooter={
        <View style={styles.footer}>
          <QVButton title="邀请微信好友" style={styles.button} textStyle={styles.label} onClick={send} />
        </View>
      }
    >
      {content && (
        <View style={styles.card}>
          <Text role="heading" style={styles.title}>
            {content.title}
          </Text>
          <Text style={styles.text}>{content.text}</Text>
          <View aria-label="邀请二维码" role="img" style={styles.code}>
            <QrCodeView value={invitationLink(company)} size={360} />
          </View>
          {content.steps.map((step, index) => (
            <View key={step} style={styles.step}>
              <View style={styles.number}>
                <Text style={styles.numberText}>{index + 1}</Text>
              </View>
              <Text style={styles.stepText}>{step}</Text>
            </View>
          ))}
        </View>
      )}
    </BasePage>
  )
}

/**
 * The footer keeps the larger of its own padding and the height of the bottom holder: with 16 and
 * 34 it is 34, with 16 and 0 it stays 16. In the card, each step is keyed by its text, so the
 * steps must differ from one another.
 */
const styles = StyleSheet.create({
  instead: { flex: 1, justifyContent: 'center', minHeight: ypx(420) },
  card: {
    alignItems: 'center',
    margin: ypx(16),
    padding: ypx(20),
    borderRadius: ypx(14),
    backgroundColor: colors.surface,
  },
  title: { fontSize: ypx(18), lineHeight: ypx(26), fontWeight: '600', color: '#111', textAlign: 'center' },
  text: {
    marginTop: ypx(8),
    fontSize: ypx(13),
    lineHeight: ypx(20),
    color: colors.textFaint,
    textAlign: 'center',
  },
  code: {
    marginTop: ypx(20),
    marginBottom: ypx(20),
    padding: ypx(8),
    borderWidth: 1,
    borderColor: colors.line,
    borderRadius: ypx(10),
  },
  step: { flexDirection: 'row', alignSelf: 'stretch', marginTop: ypx(10) },
  number: {
    alignItems: 'center',
    justifyContent: 'center',
    width: ypx(20),
    height: ypx(20),
    marginRight: ypx(10),
    borderRadius: ypx(10),
    backgroundColor: colors.brandPale,
  },
  numberText: { fontSize: ypx(12), fontWeight: '600', color: colors.brand },
  stepText: { flex: 1, fontSize: ypx(13), lineHeight: ypx(20), color: colors.textSoft },
  footer: {
    paddingTop: ypx(10),
    paddingHorizontal: ypx(72.5),
    paddingBottom: Math.max(ypx(16), screen.iphoneXBottomHolderHeight),
  },
  button: { width: '100%', height: ypx(50), borderRadius: ypx(25), backgroundColor: colors.brand },
  label: { fontSize: ypx(16), fontWeight: '700' },
})
