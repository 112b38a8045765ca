import { notStartedPicture, SurveyState } from './parts/SurveyState'

export default function SurveyNotStartedPage() {
  return <SurveyState picture={notStartedPicture} message="对不起，问卷暂未开始，请等待一段时间再来吧～" />
}
