import { useEffect, useState } from 'react'
import { fetchAdConfig } from '@/qv/product-detail/meal/adConfig'
import type { MealParams } from '@/qv/product-detail/state/openParams'
import type { InitialAdData } from '@/qv/product-detail/wire'

/** The picture that announces recommended dishes: high above the plate, low without one. */
export function useAiPicture(params: MealParams, hasRecommended: boolean) {
  const [fetched, setFetched] = useState<MealParams['mealAIGif']>()
  const [showAIGif, setShowAIGif] = useState(hasRecommended)

  useEffect(() => {
    if (params.brand !== 'qvpto' || params.mealAIGif?.h || params.defaultSelectMeals?.length) return
    fetchAdConfig<InitialAdData>({ channel: 'qvInitialData' }).then(({ data }) => {
      const [common] = data?.qvCommonData ?? []
      setFetched({ h: common?.mealAIRecomGif, l: common?.mealAIRecomLowGif })
    })
  }, [params])

  useEffect(() => {
    const timer = setTimeout(() => setShowAIGif(false), 100)
    return () => clearTimeout(timer)
  }, [])

  const pictures = fetched?.h ? fetched : params.mealAIGif
  return {
    mealAIGif: showAIGif && pictures?.h ? pictures : undefined,
    yellowPriceAnimating: hasRecommended && !showAIGif,
  }
}
