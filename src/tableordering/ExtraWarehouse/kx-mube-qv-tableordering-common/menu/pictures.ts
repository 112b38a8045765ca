import { Api } from '@table/config/api'
import type { TableMenuItem } from '@table/wire/menuItem'
import { productPictureHost } from '@/common/network/deployment'

/** The address of a picture that the menu gives as a path. */
export const getImageUrl = (path?: string | null): string => (path ? productPictureHost + path : '')

export const getClassPropImage = (path?: string): string => (path ? Api.classImgUrl + path : '')

/** For the menu's card. */
export const getMenuItemImageL = ({ imgUrl: { N, L, S } = {} }: TableMenuItem): string =>
  getImageUrl(N || L || S)

/** For a line or a cell. */
export const getMenuItemImageS = ({ imgUrl: { S, M, L, N } = {} }: TableMenuItem): string =>
  getImageUrl(S || M || L || N)

/** The picture of a state such as 新品. */
export const getStatusTag = (product: TableMenuItem, ready?: string): string | null =>
  ready || getImageUrl(product.tdKeyExtAttributeValues?.statusTag) || null
