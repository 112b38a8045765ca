/*
 * Draws the open sheets in the order of their shared cell, and after them the notice that storage
 * is full. A sheet's kind decides whether it becomes a plain row of buttons or a component of its
 * own. Either way the outcome goes to the answer function that the sheet brought along; the cell
 * itself is not changed here.
 */
import './Sheets.css'
import { CaptchaSheet } from './CaptchaSheet'
import { LoginSheet } from './LoginSheet'
import { PermissionSheet } from './PermissionSheet'
import { useCell } from './phone/cell'
import { type LoginContent, type Sheet, type SheetKind, type SheetOutcomes, sheets } from './phone/sheets'
import { eraseAll, storageFull } from './phone/storage'
import { ScanSheet } from './ScanSheet'
import { SheetFrame } from './SheetFrame'

/**
 * The kinds that need nothing but buttons. A kind added here must also get its list in choices, or
 * the table does not compile.
 */
type ChoiceKind =
  'pay' | 'share' | 'album' | 'app' | 'miniProgram' | 'identity' | 'permission' | 'account' | 'link'

/** Each outcome with its button; the first one is what a customer would mostly do. */
const choices: { [Kind in ChoiceKind]: [outcome: SheetOutcomes[Kind], label: string][] } = {
  pay: [
    ['paid', '支付成功'],
    ['refused', '支付失败'],
    ['givenUp', '放弃支付'],
    ['noAnswer', '没有回应'],
    ['paidUnheard', '已扣款，但没有回应'],
  ],
  share: [
    ['sent', '发送'],
    ['opened', '发送，并像好友那样打开'],
    ['failed', '发送失败'],
    ['givenUp', '取消'],
  ],
  album: [
    ['saved', '保存'],
    ['refused', '不允许'],
  ],
  app: [
    ['done', '完成'],
    ['refused', '打不开'],
  ],
  miniProgram: [
    ['entered', '打开'],
    ['refused', '打不开'],
  ],
  identity: [
    ['verified', '同意，身份符合'],
    ['notVerified', '同意，身份不符'],
    ['refused', '不同意'],
    ['failed', '认证失败'],
    ['closed', '关闭'],
  ],
  permission: [
    ['granted', '允许'],
    ['refused', '不允许'],
  ],
  account: [
    ['signOut', '退出登录'],
    ['stay', '取消'],
  ],
  link: [
    ['back', '返回'],
    ['home', '回到首页'],
  ],
}

/**
 * Narrows the kind for the compiler, so that the table can be indexed with it.
 */
const isChoice = (kind: SheetKind): kind is ChoiceKind => kind in choices

/**
 * Drops 'opened' unless the content says canOpen: a share without it offers sent, failed and
 * givenUp. The order stays, and with it which button is the main one.
 */
const choicesFor = (kind: ChoiceKind, { canOpen }: Sheet['content']) =>
  choices[kind].filter(([outcome]) => outcome !== 'opened' || canOpen)

/**
 * With any, the compiler does not check that an outcome fits its sheet; for the buttons the type
 * of choices does that.
 */
function SheetView({ sheet: { kind, content, answer } }: { sheet: Sheet<any> }) {
  if (isChoice(kind)) {
    return (
      <SheetFrame {...content}>
        {choicesFor(kind, content).map(([outcome, label], index) => (
          <button
            type="button"
            key={outcome}
            className={index === 0 ? 'main' : 'plain'}
            onClick={() => answer(outcome)}
          >
            {label}
          </button>
        ))}
      </SheetFrame>
    )
  }
  if (kind === 'login') return <LoginSheet content={content as LoginContent} answer={answer} />
  if (kind === 'captcha') return <CaptchaSheet answer={answer} />
  if (kind === 'scan') return <ScanSheet answer={answer} />
  // Takes whatever kind is left, so a new kind with its own component needs a branch above this
  // line.
  return <PermissionSheet answer={answer} />
}

/**
 * The first button only clears the flag and frees no space; the second calls eraseAll.
 */
function StorageFull() {
  return (
    <div className="sheet-mask">
      <div className="sheet" role="alertdialog" aria-label="存储空间已满">
        <h2>存储空间已满</h2>
        <p>刚才的内容没有保存。清空后，登录和各项设置都要重新来过。</p>
        <button type="button" className="main" onClick={() => storageFull.set(false)}>
          知道了
        </button>
        <button type="button" className="plain" onClick={eraseAll}>
          清空手机数据
        </button>
      </div>
    </div>
  )
}

/**
 * Keyed by id, so an open sheet keeps its state when another one comes or goes.
 */
export function Sheets() {
  const open = useCell(sheets)
  const isFull = useCell(storageFull)
  return (
    <>
      {open.map((sheet) => (
        <SheetView key={sheet.id} sheet={sheet} />
      ))}
      {isFull && <StorageFull />}
    </>
  )
}
