import surveySoon from '@/qv/common-components/common/common-error-view/img/surveySoon.svg'
import { SurveyState } from './parts/SurveyState'

export default function SurveyNotStartedPage() {
  return <SurveyState picture={surveySoon} message="对不起，问卷暂未开始，请等待一段时间再来吧～" />
}
