import { memo } from 'react'
import { StyleSheet } from 'react-native'
import { useHasPassed } from '@/platform/useHasPassed'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import { useMineHome } from '@/qv/mineVip/state'

interface ExViewComponentProps {
  /** What a guest's visit is counted under. */
  id: string
  positionId: string
}

/** Reports that the page was seen, once the level that it is reported with may be known. */
export const ExViewComponent = memo(function ExViewComponent({ id, positionId }: ExViewComponentProps) {
  const isOn = useHasPassed(1000)
  const { level } = useMineHome('levelState')
  const user = useMineHome('user')
  if (!isOn) return null
  const seen = user ? (level ? { id: String(level), positionId } : undefined) : { id, positionId }
  return <ExView expInfo={seen} className="qvVipMineLoadExView" style={styles.strip} />
})

const styles = StyleSheet.create({
  strip: { position: 'absolute', top: 0, zIndex: -1, width: '100%', height: 1 },
})
