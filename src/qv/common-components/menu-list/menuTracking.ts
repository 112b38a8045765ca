/*
 * Builds the records that tell the tracker what was seen or tapped, with the id turned into text
 * and the business line read from the environment at the time of the call.
 */
import { env } from '@/common/base-core/env'
import { type TrackingRecord, trackedPath } from '@/qv/common-components/advanced/menu-card/menuCardTracking'
import type { FilterOption, MenuSection, OptionId } from './menuSection'

/** One record tells that something was seen, and that it was tapped. */
export const trackingOf = (
  eventId: string,
  id: OptionId,
  params: TrackingRecord['params'],
): TrackingRecord => ({
  eventId,
  params,
  options: { id: String(id), bl: env.configs.bl },
})

/**
 * The option's id goes in twice: as the record's own id and as the last part of the position path.
 */
export const secondaryClassTracking = (
  eventId: string,
  section: MenuSection,
  option: FilterOption,
  storecode?: string,
) =>
  trackingOf(eventId, option.id, {
    position: trackedPath(section.nameCn, option.name, option.firstLevelClassId, option.id),
    storecode,
  })
