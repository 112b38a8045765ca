/*
 * Holds the two colour sets for the parts of a card; CardLook is derived from premium alone, so
 * delivery needs the same keys to be passed as one.
 */
import { colors } from '@/common/base-core/theme'

/** The home-delivery card is light, every other one dark. */
export const cardLooks = {
  delivery: {
    ground: 'linear-gradient(120deg, #FFF6E3, #F4DDB0)',
    tag: ['#F9E5BE', '#E9CE97'],
    tagText: '#71341C',
    text: '#462800',
    saving: '#3F2508',
    amount: colors.kitRed,
    tick: '#FFF6E3',
  },
  premium: {
    ground: 'linear-gradient(120deg, #4A3F33, #1F1B17)',
    tag: ['#F5E5C7', '#F3E1C4'],
    tagText: '#1A1A1A',
    text: '#F5E5C6',
    saving: '#F5E5C6',
    amount: '#DC811E',
    tick: '#1F1B17',
  },
}

export type CardLook = typeof cardLooks.premium
