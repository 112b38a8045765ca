import { StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { blocks } from './VotePicture'
import type { VoteActivity, VoteTask } from './wire'

interface TaskBlockProps {
  block: NonNullable<VoteActivity['taskBlock']>
  doneTasks: string[]
  onPress: (task: VoteTask) => unknown
}

/** What brings more votes. */
export const TaskBlock = ({
  block: { title, subTitle, tasks = [] },
  doneTasks = [],
  onPress,
}: TaskBlockProps) => (
  <View style={blocks.box}>
    <View style={[blocks.titles, styles.titles]}>
      <Text style={blocks.title}>{title}</Text>
      <Text style={blocks.subTitle}>{subTitle}</Text>
    </View>
    {tasks.map((task) => {
      const isDone = doneTasks.includes(task.id)
      const text = isDone ? '已完成' : task.btnText
      return (
        <View key={task.id} style={styles.task}>
          <NetworkImage
            src={task.background}
            needDefaultImage={false}
            accessibilityLabel={task.name}
            style={StyleSheet.absoluteFill}
          />
          <View style={styles.right}>
            <ThrottleButton
              accessibilityLabel={`${task.name}，${text}`}
              disabled={isDone}
              style={[styles.button, isDone && styles.done]}
              onClick={() => onPress(task)}
            >
              <Text style={styles.buttonText}>{text}</Text>
            </ThrottleButton>
            {!!task.tip && <Text style={styles.tip}>{task.tip}</Text>}
          </View>
        </View>
      )
    })}
  </View>
)

const styles = StyleSheet.create({
  titles: { marginBottom: ypx(4) },
  task: { width: ypx(343), height: ypx(76), marginBottom: ypx(6), alignSelf: 'center' },
  right: { position: 'absolute', top: ypx(16), right: ypx(15), alignItems: 'center' },
  button: {
    width: ypx(60),
    height: ypx(24),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: ypx(12),
    backgroundColor: '#e0302d',
  },
  done: { backgroundColor: '#b9bcc4' },
  buttonText: { fontSize: ypx(12), color: colors.surface },
  tip: { marginTop: ypx(8), fontSize: ypx(11), color: '#e0302d' },
})
