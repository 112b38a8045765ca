/*
 * Lets an employee search for a company and bind to it, or give up the present binding.
 * useCompanySearch holds the search, useCustomer the user, and useMyCompany the company bound to
 * that user's token. A pressed result goes to choose, which either joins at once or opens the
 * popup of branches; a press in the popup goes straight to join. Both ways therefore meet the same
 * checks and the same confirmation.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { ypx } from '@/common/base-core/metrics'
import { oru } from '@/common/base-core/oru'
import { colors } from '@/common/base-core/theme'
import { hideKeyboard } from '@/platform/keyboard'
import { useOneAtATime } from '@/platform/oneAtATime'
import { LoadFailed } from '@/qv/common-components/common/common-error-view/LoadFailed'
import type { EnterpriseRecord } from '@/qv/enterprise/api/wire'
import { bindActions } from '@/qv/enterprise/state/actions'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { BoundCompany } from './company/BoundCompany'
import { EmptyView } from './company/EmptyView'
import { EnterpriseItem } from './company/EnterpriseItem'
import { SearchBar } from './company/SearchBar'
import { SubEnterprisePopup } from './company/SubEnterprisePopup'
import { useCompanySearch } from './company/useCompanySearch'
import { joinCompany } from './joinCompany'
import { useCustomer } from './useCustomer'
import { useMyCompany } from './useMyCompany'

/** "绑定企业": an employee finds the employer, or leaves it. */
export default function CompanyPage() {
  const search = useCompanySearch()
  const { keywords, globalSearch, enterprises, state, searchValue } = search
  const { user, signIn } = useCustomer()
  const { company: bound } = useMyCompany(user?.token)

  // The order matters: signing in comes first, then an existing binding stops the customer, and
  // only then is the confirmation asked. Each step that is not passed ends the attempt before
  // joinCompany is reached.
  const join = useOneAtATime(async (enterprise: EnterpriseRecord) => {
    hideKeyboard()
    if (!user && !(await signIn())) return
    if (bound) return void oru.showToast(`您已绑定${bound.enterpriseName}，请先解除绑定`)
    const { enterpriseName } = enterprise
    if (!(await oru.confirm('绑定企业', `确认绑定${enterpriseName}吗？`, '再看看', '确认绑定'))) return
    // Closed only after the confirmation, so that a customer who declines still has the branches
    // to pick from. The name must match the popup's comId.
    DataControl.getLayer('subEnterprisePopup')?.onClose()
    await joinCompany(enterprise)
  })
  /** A company with branches asks which of them it is; the head office is one, too. */
  function choose(enterprise: EnterpriseRecord) {
    // Takes the branches off, so that the head office can stand in the list as an entry like the
    // others. A missing list counts as no branches.
    const { subEnterpriseList: branches = [], ...headOffice } = enterprise
    if (branches.length === 0) return join(enterprise)
    hideKeyboard()
    // The head office comes first: a company with two branches gives three entries.
    const subEnterpriseList = [headOffice, ...branches]
    DataControl.getLayer('subEnterprisePopup')?.onOpen({ enterprise: { ...headOffice, subEnterpriseList } })
  }
  // Nothing is sent unless the customer confirms. Without code 0 the toast shows the reply's own
  // message where there is one.
  const leave = useOneAtATime(async () => {
    const sure = await oru.confirm('解除绑定', '解除后不能再使用企业餐补和企业地址', '再想想', '解除绑定')
    if (!sure) return
    const { code, message, msg } = await bindActions.unbindEnterprise()
    oru.showToast(code === 0 ? '已解除绑定' : (message ?? msg ?? '没有收到结果，请稍后再试'))
  })

  // A failed search takes the place of any results. While a search runs, results already there
  // stay, and the spinner shows only when there are none; EmptyView is left for a search that is
  // neither failed nor waiting and found nothing. The 'handled' setting lets a press on a result
  // count while the keyboard is still open, instead of only closing it.
  return (
    <BasePage
      title="绑定企业"
      backgroundColor={colors.surface}
      keyboardShouldPersistTaps="handled"
      renderModelContent={
        <SubEnterprisePopup
          comId="subEnterprisePopup"
          keywords={keywords}
          globalSearch={globalSearch}
          onItemClick={join}
        />
      }
    >
      <View style={styles.column}>
        <SearchBar
          cityName={search.cityName}
          value={searchValue}
          onCityClick={search.chooseCity}
          onChange={search.setSearchValue}
        />
        {bound?.enterpriseCode && <BoundCompany name={bound.enterpriseName ?? ''} onLeave={leave} />}
        {state === 'failed' ? (
          <View style={styles.failed}>
            <LoadFailed text="没有搜索成功" onRetry={search.retry} />
          </View>
        ) : state === 'waiting' && enterprises.length === 0 ? (
          <ActivityIndicator color={colors.brand} style={styles.waiting} />
        ) : enterprises.length > 0 ? (
          enterprises.map((enterprise) => (
            <EnterpriseItem
              key={enterprise.enterpriseCode}
              data={enterprise}
              keywords={keywords}
              globalSearch={globalSearch}
              onItemClick={choose}
            />
          ))
        ) : (
          <EmptyView
            searchValue={searchValue.trim()}
            globalSearch={globalSearch}
            onSearchClick={search.searchEverywhere}
          />
        )}
      </View>
    </BasePage>
  )
}

const styles = StyleSheet.create({
  column: { paddingHorizontal: ypx(15), paddingTop: ypx(8), paddingBottom: ypx(24) },
  waiting: { marginTop: ypx(80) },
  failed: { marginTop: ypx(60) },
})
