import type { ReactNode } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import FloatLayout from '@/common/base-components/mini-float-layout'
import { rpx, screen } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { EmailVerifyForm } from '@/common/student-verify/mail/EmailVerifyForm'
import { VerifyResultToast } from '@/common/student-verify/mail/VerifyResultToast'
import { tracker } from '@/common/tracking/tracker'
import { SheetBar } from './SheetBar'
import type { useVerifySheet } from './useVerifySheet'

interface VerifySheetProps {
  visit: ReturnType<typeof useVerifySheet>
  /** One step back from the form for the campus address. */
  onBack: () => void
  maxRate?: number
  zIndex?: number
  useRootSiblings?: boolean
  showFooter?: boolean
  renderFooter?: () => ReactNode
  /** The ways to choose from. */
  children: ReactNode
}

/** The sheet with its two faces: the ways to verify, and the form for the campus address. */
export function VerifySheet(props: VerifySheetProps) {
  const { visit, onBack, children, showFooter, renderFooter, ...layout } = props
  const { mail, mailDraft, close, sheetProps } = visit
  return (
    <FloatLayout
      {...layout}
      {...sheetProps}
      title="请选择校园认证方式"
      headerType="none"
      hasCloseIcon={false}
      style={styles.sheet}
    >
      {/* A form at the lower end of the screen must be reachable above the keyboard. */}
      <ScrollView showsVerticalScrollIndicator={false} keyboardShouldPersistTaps="handled">
        {mail.showEmail ? (
          <EmailVerifyForm
            draft={mailDraft}
            handleClose={close}
            handleBack={onBack}
            showFooter={showFooter}
            renderFooter={renderFooter}
          />
        ) : (
          <View style={styles.choices}>
            <SheetBar
              title="请选择校园认证方式"
              onClose={() => {
                tracker.onClickEvent('authenticationoverlay_close')
                close()
              }}
            />
            {children}
            {showFooter && renderFooter?.()}
            {mail.showToast && <VerifyResultToast type={mail.showToast} />}
          </View>
        )}
      </ScrollView>
    </FloatLayout>
  )
}

const styles = StyleSheet.create({
  sheet: {
    borderTopLeftRadius: rpx(24),
    borderTopRightRadius: rpx(24),
    backgroundColor: colors.page,
  },
  choices: { paddingBottom: screen.iphoneXBottomHolderHeight },
})
