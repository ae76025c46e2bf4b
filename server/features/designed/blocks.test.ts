// @vitest-environment jsdom
// The app code below needs a browser.
import { expect, test } from 'vitest'
import { featureBlocks } from '@/features/blocks'
import { blockComponents } from '@/features/designed/blocks'
import { sampleBlocks } from './blocks'

test('the sample page contains every kind of block that the app draws, and no other', () => {
  const samples = new Set(Object.values(sampleBlocks).map(({ id }) => id))
  // Sorting both sides leaves only membership to compare. The Set counts an id once, so two
  // samples may share one, as the two "banner" samples do.
  expect([...samples].sort()).toEqual(Object.keys({ ...blockComponents, ...featureBlocks }).sort())
})
