/*
 * Draws a table with one row per entry of `fields` and lets each value be edited in place.
 * FieldTable takes a value out of the mock record with fieldValue, ValueCell chooses a control by
 * the editor's type, and the control hands a finished value to onChange, to which FieldTable adds
 * the field's category and key. The member's data is not kept here, so a change shows only once
 * the parent passes in a new mock. The one local state is the draft in InlineField.
 */
import { useRef, useState } from 'react'
import { Pressable, StyleSheet, Text, TextInput, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { oru } from '@/common/base-core/oru'
import { colors } from '@/common/base-core/theme'
import { pickDate } from '@/platform/components/date-picker/pickDate'
import { askActionSheet } from '@/platform/feedback/ActionSheet'
import {
  displayText,
  type Editor,
  type Field,
  type FieldType,
  fields,
  hints,
  keyOf,
  readInput,
} from './fields'
import type { MockData } from './mockData'

interface FieldEditorProps<Kind extends Editor = Editor> {
  name: string
  editor: Kind
  value: unknown
  onChange: (value: unknown) => void
}

/**
 * Picks the one member of the Editor union with this type, so PickerField can read `options` and
 * DateField `allowEmpty` without a cast.
 */
type EditorOf<Type extends Editor['type']> = Extract<Editor, { type: Type }>

function PickerField({ name, editor, value, onChange }: FieldEditorProps<EditorOf<'picker'>>) {
  const { options } = editor
  // Compared strictly, so the number 2 does not match the text '2'. No match gives -1, and the
  // link then asks for a choice.
  const chosen = options.findIndex((option) => option.value === value)
  async function choose() {
    // The clamp turns -1 into 0, so with no matching value the sheet ticks its first entry.
    const itemList = options.map(({ label }, index) => (index === Math.max(0, chosen) ? `✓ ${label}` : label))
    const index = await askActionSheet({ title: name, itemList })
    // The sheet answers with a position in itemList, which has the same order as options. A
    // negative one leaves the value as it is.
    if (index >= 0) onChange(options[index].value)
  }
  return (
    <Pressable role="button" aria-label={`选择${name}`} onPress={choose}>
      <Text style={styles.link}>{options[chosen]?.label ?? '请选择'}</Text>
    </Pressable>
  )
}

function DateField({ name, editor, value, onChange }: FieldEditorProps<EditorOf<'date'>>) {
  // The day is read in UTC, so the timestamp of Date.UTC(2022, 0, 1) shows as 2022-01-01 in
  // whatever time zone the device is. Null or any other non-number counts as no date.
  const day = typeof value === 'number' ? new Date(value).toISOString().slice(0, 10) : undefined
  async function choose() {
    const next = await pickDate({ title: name, ...(day && { value: day }) })
    // A date-only text is parsed as midnight UTC, the counterpart of the toISOString above:
    // '2022-01-01' becomes 1640995200000 and reads back as the same day.
    if (next) onChange(Date.parse(next))
  }
  return (
    <View style={styles.row}>
      <Pressable role="button" aria-label={`选择${name}`} onPress={choose}>
        <Text style={styles.link}>{day ?? '请选择日期'}</Text>
      </Pressable>
      {editor.allowEmpty && (
        <Pressable role="button" onPress={() => onChange(null)}>
          <Text style={styles.link}>清空</Text>
        </Pressable>
      )}
    </View>
  )
}

function ManyField({ editor, value, onChange }: FieldEditorProps<EditorOf<'multiselect'>>) {
  // Anything but an array, such as null, counts as nothing ticked, and the first press then starts
  // a new list.
  const list: unknown[] = Array.isArray(value) ? value : []
  return (
    <View style={styles.row}>
      {editor.options.map((option) => {
        const isOn = list.includes(option.value)
        // Both branches build a new array, so the one inside the mock is never changed in place. A
        // newly ticked value goes to the end, which makes the order that of the presses and not
        // that of the options.
        const next = isOn ? list.filter((each) => each !== option.value) : [...list, option.value]
        return (
          <Pressable
            key={option.label}
            role="checkbox"
            aria-checked={isOn}
            onPress={() => onChange(next)}
            style={[styles.option, isOn && styles.on]}
          >
            <Text style={styles.text}>{option.label}</Text>
          </Pressable>
        )
      })}
    </View>
  )
}

function InlineField({
  name,
  type,
  value,
  onChange,
}: Omit<FieldEditorProps, 'editor'> & { type: FieldType }) {
  // Undefined means that the editor is closed, while an empty text is an open editor with nothing
  // in it. Checks must therefore compare with undefined and not test for truthiness.
  const [typed, setTyped] = useState<string>()
  /** A press on a button takes the focus away too; only the first of both counts. */
  const isOpen = useRef(false)

  // The ref changes at once, the state only with the next render. The handlers rely on the ref to
  // tell whether an edit is still open.
  function edit() {
    isOpen.current = true
    setTyped(displayText(value))
  }
  // On a press of ✕ this runs at onPressIn, so a blur that follows finds the ref false and commit
  // drops the draft.
  function close() {
    isOpen.current = false
    setTyped(undefined)
  }
  // Reached by blur, by submit and by ✓, often two of them for one edit. The second call may still
  // see the old `typed` from its closure, so it is the ref that keeps onChange from being called
  // twice.
  function commit() {
    if (!isOpen.current || typed === undefined) return
    const read = readInput(typed, type)
    // Wrong input leaves the editor open with its draft, and the ref stays true so that the next
    // commit tries again.
    if ('wrong' in read) return oru.showToast(read.wrong)
    close()
    onChange(read.value)
  }

  // Null, undefined and an empty text all show as '-', which leaves something to press. The
  // numbers 0 and false show as themselves.
  if (typed === undefined)
    return (
      <Pressable role="button" aria-label={`编辑${name}`} onPress={edit}>
        <Text style={styles.link}>{displayText(value) || '-'}</Text>
      </Pressable>
    )
  return (
    <View style={styles.row}>
      <TextInput
        autoFocus
        aria-label={name}
        placeholder={hints[type]}
        value={typed}
        onChangeText={setTyped}
        onBlur={commit}
        onSubmitEditing={commit}
        style={styles.input}
      />
      <Pressable role="button" aria-label="确定" onPress={commit}>
        <Text style={styles.link}>✓</Text>
      </Pressable>
      {/* Before the text field loses the focus, which would commit. */}
      <Pressable role="button" aria-label="取消" onPressIn={close} onPress={close}>
        <Text style={styles.link}>✕</Text>
      </Pressable>
    </View>
  )
}

function ValueCell({
  field,
  ...props
}: {
  field: Field
  value: unknown
  onChange: (value: unknown) => void
}) {
  // InlineField gets the field's type and not its editor, because the type decides how the typed
  // text is parsed. The other controls pass on values that need no parsing.
  const { editor, type, desc: name } = field
  switch (editor.type) {
    case 'picker':
      return <PickerField name={name} editor={editor} {...props} />
    case 'date':
      return <DateField name={name} editor={editor} {...props} />
    case 'multiselect':
      return <ManyField name={name} editor={editor} {...props} />
    default:
      return <InlineField name={name} type={type} {...props} />
  }
}

/**
 * The name 'mpsData.topCity' has a category, so mock.mpsData.topCity is read; 'userLevel' has none
 * and is read from the mock itself. A missing record gives undefined and does not throw.
 */
function fieldValue(mock: MockData, { field, category }: Field): unknown {
  const record = (category ? mock[category as keyof MockData] : mock) as Record<string, unknown> | undefined
  return record?.[keyOf(field)]
}

/**
 * The category is undefined for a field of the member itself, and the key comes without its
 * prefix, just as updateField takes them.
 */
interface FieldTableProps {
  mock: MockData
  onChange: (category: string | undefined, key: string, value: unknown) => void
}

/** Every field of the made-up member, to be changed in place. */
export function FieldTable({ mock, onChange }: FieldTableProps) {
  return (
    <View>
      <Text accessibilityRole="header" style={styles.title}>
        数据编辑表格
      </Text>
      <View style={styles.line}>
        {['字段名', '值', '描述'].map((text) => (
          <Text key={text} style={[styles.cell, styles.text, styles.head]}>
            {text}
          </Text>
        ))}
      </View>
      {fields.map((field) => (
        <View key={field.field} style={styles.line}>
          <Text style={[styles.cell, styles.text]}>{field.field}</Text>
          <View style={styles.cell}>
            <ValueCell
              field={field}
              value={fieldValue(mock, field)}
              onChange={(value) => onChange(field.category, keyOf(field.field), value)}
            />
          </View>
          <Text style={[styles.cell, styles.text]}>{field.desc}</Text>
        </View>
      ))}
    </View>
  )
}

/**
 * The casts to object let wordBreak, a web style, past React Native's style types. With minWidth 0
 * a cell may become narrower than its content, so long texts do not push the columns apart.
 */
const styles = StyleSheet.create({
  title: { paddingVertical: ypx(12), fontSize: ypx(16), fontWeight: '600', color: colors.text },
  line: {
    flexDirection: 'row',
    gap: ypx(6),
    paddingVertical: ypx(8),
    borderBottomWidth: 1,
    borderBottomColor: colors.line,
  },
  cell: { flex: 1, minWidth: 0 },
  head: { fontWeight: '600' },
  text: { fontSize: ypx(12), color: colors.text, wordBreak: 'break-word' } as object,
  link: { fontSize: ypx(12), color: colors.brand, wordBreak: 'break-word' } as object,
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: ypx(8) },
  input: { width: ypx(70), padding: ypx(4), borderWidth: 1, borderColor: '#ccc', fontSize: ypx(12) },
  option: { padding: ypx(4), borderRadius: ypx(4), backgroundColor: '#f2f2f2' },
  on: { backgroundColor: '#ffd9a8' },
})
