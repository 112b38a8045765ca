import surveyEnded from '@/qv/common-components/common/common-error-view/img/surveyEnded.svg'
import { SurveyState } from './parts/SurveyState'

export default function SurveyEndedPage() {
  return <SurveyState picture={surveyEnded} message="对不起，本次问卷已结束，谢谢您的参与～" />
}
