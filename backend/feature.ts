import type { ApiFamily } from './api/family'
import type { Site } from './http'
import type { Chain } from './model/chain'

/** Contents by their path on the resource host. */
export type Files = Record<string, unknown>

/** A content file with its version. */
export interface Content {
  version: string
  /** By the city's national code; 0 is for all the others. */
  scopes: Record<string, unknown>
}

/** Contents by folder of the resource host and by key. */
export type Contents = Record<string, Record<string, Content>>

/** Draws the picture with this id; nothing when there is none. The wishes are the address's query. */
export type Painter = (id: string, wishes: URLSearchParams) => string | undefined

/** What the backend has for one feature of the app. Each file in `features/` offers one, and the server collects them. */
export interface Feature {
  /** The families of calls that the app signs. */
  apis?(chain: Chain): ApiFamily[]
  /** What lies open on other hosts: web pages and outside services, below "/hosts/". */
  sites?(chain: Chain): Site[]
  /** Files of the resource host. The origin is where the caller has reached the backend. */
  files?(origin: string): Files
  /** Files with versions. Features may share a folder; the index in it names what all of them have put there. */
  contents?(origin: string): Contents
  /** SVG pictures of the resource host, by their path. */
  pictures?: Record<string, string>
  /** Pictures that are drawn when asked for, by kind: "/pictures/coupon/10.svg". */
  painters?: Record<string, Painter>
  /** What has happened before the backend starts: orders, claimed coupons. */
  seed?(chain: Chain): void
}
