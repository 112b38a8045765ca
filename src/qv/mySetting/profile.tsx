import { useRef } from 'react'
import { baseAuth } from '@/common/auth/baseAuth'
import { BasePage } from '@/common/base-components/page/BasePage'
import { oru } from '@/common/base-core/oru'
import { colors } from '@/common/base-core/theme'
import type { MemberProfile } from '@/qv/mineVip/wire'
import { MemberContent } from '@/qv/myHome/MemberContent'
import { memberApi } from '@/qv/myHome/memberApi'
import { useMemberRecord } from '@/qv/myHome/useMemberRecord'
import { longestName, type ProfileChange } from '@/qv/myHome/wire'
import { AvatarRow } from './AvatarRow'
import { BirthdayRow } from './BirthdayRow'
import { InputRow } from './rows/InputRow'
import { ListItemActionSheetComponent } from './rows/ListItemActionSheetComponent'
import { Section } from './rows/Section'

/** By their numbers. */
const genders = ['保密', '男', '女']

/** "个人信息": each change is saved at once. */
export default function ProfilePage() {
  const record = useMemberRecord(memberApi.profile)

  /** Who changes one thing while another is being saved has both changed. */
  const turn = useRef<Promise<unknown>>(Promise.resolve())
  function save(change: ProfileChange): Promise<boolean | undefined> {
    const next = turn.current.then(() => saveNow(change))
    turn.current = next.catch(() => undefined)
    return next
  }

  async function saveNow(change: ProfileChange) {
    async function send(token: string) {
      const { user, profile } = await memberApi.changeProfile(token, change)
      // The other bundles see it too; one that cannot be told reads it from the service.
      await baseAuth.setUser(user).catch((error) => console.warn('The phone keeps the old profile.', error))
      return profile
    }
    const fields = Object.keys(change) as (keyof ProfileChange)[]
    const isSaved = await record.change(send, (now) => fields.every((field) => now[field] === change[field]))
    if (isSaved) oru.showToast('已保存')
    return isSaved
  }

  async function saveName(text: string) {
    const nickName = text.trim()
    const fault = !nickName
      ? '昵称不能为空'
      : [...nickName].length > longestName
        ? `昵称最多${longestName}个字`
        : ''
    if (!fault) return save({ nickName })
    oru.showToast(fault)
    return false
  }

  return (
    <BasePage title="个人信息" backgroundColor={colors.page}>
      <MemberContent record={record}>
        {({ nickName, headImg, gender, birthday, pictures }) => (
          <>
            <Section>
              <AvatarRow
                headImg={headImg}
                pictures={pictures}
                onSave={(picture) => save({ headImg: picture })}
              />
              <InputRow
                key={nickName}
                title="昵称"
                value={nickName}
                placeholder="填写昵称"
                onSave={saveName}
              />
            </Section>
            <Section>
              <ListItemActionSheetComponent
                key={gender}
                title="性别"
                value={genders[gender]}
                options={genders}
                onChange={(text) => save({ gender: genders.indexOf(text) as MemberProfile['gender'] })}
              />
              <BirthdayRow birthday={birthday} onSave={(day) => save({ birthday: day })} />
            </Section>
          </>
        )}
      </MemberContent>
    </BasePage>
  )
}
