import { StyleSheet } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { BasePage } from '@/common/base-components/page/BasePage'
import { useAnswer } from '@/common/base-core/hooks/useAnswer'
import { colors } from '@/common/base-core/theme'
import { MemberContent } from '@/qv/myHome/MemberContent'
import { contentFile } from './contentFile'

const loadPictures = () => contentFile<string>('licences')

/** "营业执照": the company's papers, one under another. */
export default function LicencePage() {
  const answer = useAnswer(loadPictures)
  return (
    <BasePage title="营业执照" backgroundColor={colors.surface}>
      <MemberContent record={answer}>
        {(pictures) =>
          pictures.map((picture) => (
            <NetworkImage
              key={picture}
              src={picture}
              mode="widthFix"
              needDefaultImage={false}
              style={styles.picture}
            />
          ))
        }
      </MemberContent>
    </BasePage>
  )
}

const styles = StyleSheet.create({ picture: { width: '100%' } })
