import { expect, test } from 'vitest'
import { processAd2Data } from './content'
import type { SceneData } from './wire'

const item = (id: string, sortRank?: number) => ({ id, sortRank })

test.each<[string, SceneData, unknown[]]>([
  [
    'the pieces of a group become one block, after a block with a better rank',
    {
      marketingBlockNewALeftUp: item('up', 5),
      marketingBlockNewABanner: [item('one'), item('two')],
      slideshow: [item('slide', 1)],
    },
    [
      [item('slide', 1)],
      {
        positionType: 'marketingBlockNewA',
        marketingBlockNewALeftUp: [item('up', 5)],
        marketingBlockNewALeftDown: [],
        marketingBlockNewABanner: [item('one'), item('two')],
      },
    ],
  ],
  [
    'what has no rank comes last, in the order of the file',
    { first: item('a'), second: [item('b', 0)], third: item('c', 30), fourth: null as never },
    [item('c', 30), item('a'), [item('b', 0)]],
  ],
])('%s', (_case, scene, blocks) => {
  expect(processAd2Data(scene)).toEqual(blocks)
})

test('groups with different numbers stay apart', () => {
  const blocks = processAd2Data({
    marketingBlockNewALeftUp_2: item('second', 1),
    marketingBlockNewALeftUp: item('first', 2),
  })
  expect(blocks).toMatchObject([
    { marketingBlockNewALeftUp: [{ id: 'second' }] },
    { marketingBlockNewALeftUp: [{ id: 'first' }] },
  ])
})
