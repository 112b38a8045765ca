import { createContext } from 'react'
import { shallowEqualCreator } from '@/common/base-core/hooks/shallowEqual'
import { dataHelperCreator, useDataContext } from './dataHelper'

/** Scroll offsets between which something fades in. */
export interface FadeRange {
  startTop?: number
  endTop?: number
}

export interface HeaderData {
  title?: string
  /** Takes the title's place as the content scrolls under the header. */
  scrolledTitle?: string
}

export interface RefreshState {
  showControl?: boolean
  /** The answer is being waited for. */
  animate?: boolean
  end?: boolean
}

/** How far the content is scrolled. */
export const DataContext = createContext(dataHelperCreator<number | undefined>(undefined))
export const HeaderDataContext = createContext(dataHelperCreator<HeaderData>({}))
export const ColorMaskContext = createContext(dataHelperCreator<FadeRange>({}))
export const RefreshControlContext = createContext(dataHelperCreator<RefreshState>({}))
export const ScrollViewControlContext = createContext({ setEnableScrollY(_enabled: boolean) {} })

const isSameRefreshState = shallowEqualCreator([], ['end', 'animate', 'showControl'])

export const useRefreshContext = (isEqual = isSameRefreshState) =>
  useDataContext(RefreshControlContext, isEqual)
