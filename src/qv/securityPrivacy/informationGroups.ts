/*
 * Turns the host's user record and the member's profile into titled groups of label and value
 * pairs, ready to be listed or drawn.
 */
import type { HostUser } from '@/platform/host/contract'
import type { MemberProfile } from '@/qv/mineVip/wire'

interface InformationGroup {
  title: string
  rows: [label: string, value: string][]
}

/**
 * The profile's gender is the index, so 1 gives 男. A number beyond 2 gives undefined, and the row
 * drops out below.
 */
const genders = ['保密', '男', '女']

/** The member's record in a customer's words. What is not known is not listed. */
export function informationGroups(
  info: HostUser | undefined,
  profile: MemberProfile | undefined,
  register: string,
): InformationGroup[] {
  const { su, phone, email } = info ?? {}
  const groups: InformationGroup[] = [
    {
      title: '账号信息',
      rows: [
        ['会员编号', su?.userCode ?? ''],
        ['手机号', su?.phone ?? phone ?? ''],
        ['邮箱', su?.email ?? email ?? ''],
        ['注册日期', register],
      ],
    },
    {
      title: '个人资料',
      rows: profile
        ? [
            ['昵称', profile.nickName],
            ['性别', genders[profile.gender]],
            ['生日', profile.birthday],
          ]
        : [],
    },
  ]
  // Rows without a value go first, then groups left without rows: a missing profile removes 个人资料
  // altogether.
  return groups
    .map(({ title, rows }) => ({ title, rows: rows.filter(([, value]) => value) }))
    .filter(({ rows }) => rows.length > 0)
}
