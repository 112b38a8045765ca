import type { MemberProfile } from '@/qv/mineVip/wire'
import { longestName, type ProfileChange } from '@/qv/myHome/wire'
import { avatars } from '../pictures/avatars'
import type { Member } from './members'
import { Refusal } from './Refusal'

/** Who has chosen no picture gets one by the member's number. */
const usualPicture = ({ userCode }: Member) => avatars[(Number(userCode.slice(2)) || 0) % avatars.length]

export const profileOf = (member: Member): MemberProfile => ({
  nickName: member.name,
  headImg: member.headImg ?? usualPicture(member),
  gender: member.gender,
  birthday: member.birthday ?? '',
})

function checkedName(name: string): string {
  const trimmed = name.trim()
  if (!trimmed) throw new Refusal('530001', '昵称不能为空')
  if ([...trimmed].length > longestName) throw new Refusal('530002', `昵称最多${longestName}个字`)
  return trimmed
}

function checkedBirthday(day: string, member: Member, now: number): string {
  if (member.birthday && member.birthday !== day) throw new Refusal('530003', '生日设置后不能修改')
  const time = /^\d{4}-\d\d-\d\d$/.test(day) ? Date.parse(day) : Number.NaN
  if (!(time < now)) throw new Refusal('530004', '请选择正确的生日')
  return day
}

/** Takes over what the change names; nothing of it when one field is wrong. */
export function changeProfile(member: Member, change: ProfileChange, now: number) {
  const { nickName, headImg, gender, birthday } = change
  const next: Partial<Member> = {}
  if (nickName !== undefined) next.name = checkedName(String(nickName))
  if (headImg !== undefined) {
    if (!avatars.includes(headImg)) throw new Refusal('530006', '请选择一张头像')
    next.headImg = headImg
  }
  if (gender !== undefined) {
    if (![0, 1, 2].includes(gender)) throw new Refusal('530005', '请选择性别')
    next.gender = gender
  }
  if (birthday !== undefined) next.birthday = checkedBirthday(String(birthday), member, now)
  Object.assign(member, next)
}
