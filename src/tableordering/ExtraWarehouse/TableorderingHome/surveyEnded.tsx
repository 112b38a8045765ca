import { endedPicture, SurveyState } from './parts/SurveyState'

export default function SurveyEndedPage() {
  return <SurveyState picture={endedPicture} message="对不起，本次问卷已结束，谢谢您的参与～" />
}
