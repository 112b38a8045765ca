import { createAction, createReducer } from '@/common/base-core/store/slice'
import { store } from '@/common/base-core/store/store'
import type { HeadInfo } from '@/qv/product-detail/model/displayMode'
import type { SuperEnough } from '@/qv/product-detail/model/meal/limits'
import type { Promotion } from '@/qv/product-detail/wire'
import type { ComboParams, DoublePizzaParams, MealParams, SingleParams } from './openParams'

/** Where the promotion set meal that is open stands; the popup and the layer above it price its dishes by this. */
interface SuperMealState {
  superEnough: SuperEnough | null
  superPromotion: Promotion | null
  superComboHeadInfo: HeadInfo | null
  superYellowBarTitle: string
}

export const DEFAULT_SUPER_MEAL_STATE: SuperMealState = {
  superEnough: null,
  superPromotion: null,
  superComboHeadInfo: null,
  superYellowBarTitle: '',
}

interface ComponentsState {
  combo?: ComboParams
  meal?: MealParams | null
  doublePizza?: DoublePizzaParams
  superMeal: SuperMealState
  /** The recommendation that a set meal was opened from, by its link id. */
  aiMealMap: Record<string, { linkId: string; nameCn: string; uniqueId: string } | undefined>
  /** Versions of two experiments, once they have answered. */
  mealSubButtonAB?: string
  mealPizzaOpenFlag?: string
  eventRuleContent: string

  // Only callers outside read what follows.
  single?: SingleParams
  mealSingle?: SingleParams
}

declare module '@/common/base-core/store/store' {
  interface Slices {
    components_data: ComponentsState
  }
}

const initialState: ComponentsState = {
  superMeal: DEFAULT_SUPER_MEAL_STATE,
  aiMealMap: {},
  eventRuleContent: '',
}

const update = createAction<Partial<ComponentsState>>('COMPONENTS_DATA-UPDATE')
const setter =
  <Field extends keyof ComponentsState>(field: Field) =>
  (value: ComponentsState[Field]) =>
    update({ [field]: value })

export const updateComboParams = setter('combo')
export const updateMealParams = setter('meal')
export const updateDoublePizzaParams = setter('doublePizza')
export const updateSingleParams = setter('single')
export const updateMealSingleParams = setter('mealSingle')
export const updateAiMealMap = setter('aiMealMap')
export const updateMealSubButton = setter('mealSubButtonAB')
export const updateSetMealPizzaOpen = setter('mealPizzaOpenFlag')
export const updateEventRuleContent = setter('eventRuleContent')
export const updateSuperMealState = createAction<Partial<SuperMealState>>('COMPONENTS_DATA-UPDATE_SUPER_MEAL')

store.injectReducer({
  components_data: createReducer(initialState, (builder) =>
    builder
      .addCase(update, (state, { payload }) => ({ ...state, ...payload }))
      .addCase(updateSuperMealState, (state, { payload }) => ({
        ...state,
        superMeal: { ...state.superMeal, ...payload },
      })),
  ),
})

export const componentsData = () => store.getState().components_data
