import { store } from '@/common/base-core/store/store'
import { getAbTest } from '@/common/network/ab/getAbTest'
import { componentsData, updateMealSubButton, updateSetMealPizzaOpen } from './slice'

const versionOf = async (name: string) =>
  (await getAbTest({ compoentName: name, functionName: `${name}Func` })).version

/** "2" words the badge on the plate "定制". */
export async function getMealSubButtonAB(): Promise<string> {
  const version = componentsData().mealSubButtonAB ?? ((await versionOf('mealSubButtonAB')) || '1')
  store.dispatch(updateMealSubButton(version))
  return version
}

/** "1" opens the popup on a pizza that was just put into a set meal. */
export async function getMealPizzaOpenAB(): Promise<string> {
  const version = componentsData().mealPizzaOpenFlag ?? ((await versionOf('mealPizzaOpenAB')) || '0')
  store.dispatch(updateSetMealPizzaOpen(version))
  return version
}
