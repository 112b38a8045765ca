/*
 * Chooses the component for one page number: 3, 4 and 5 share a view that finds its record by
 * name, and a number without a case, such as 7, gets the achievement page.
 */
import { AchievementPage } from './AchievementPage'
import { CompanionPage } from './CompanionPage'
import { StoryPageView } from './StoryPageView'
import { TenYearsPage6 } from './TenYearsPage6'

/** The pages between the cover and the poster. */
export function PageByNumber({ page }: { page: number }) {
  switch (page) {
    case 2:
      return <CompanionPage />
    case 3:
    case 4:
    case 5:
      return <StoryPageView name={`page${page}`} />
    case 6:
      return <TenYearsPage6 />
    default:
      return <AchievementPage />
  }
}
