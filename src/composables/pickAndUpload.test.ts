/*
 * Runs the real upload loop over three paths with the chooser and uploader mocked, so only the
 * kind of error thrown for 'b' decides whether 'c' is tried.
 */
import { expect, test, vi } from 'vitest'
import { uploadPicture, UnusableFile } from '@/app/upload'
import { chooseImages } from '@/platform/media'
import { pickAndUpload } from './pickAndUpload'

vi.mock('@/platform/media', () => ({ chooseImages: vi.fn() }))
// `pickAndUpload` checks `instanceof UnusableFile`, so it and the test must share this one class.
vi.mock('@/app/upload', () => ({ uploadPicture: vi.fn(), UnusableFile: class extends Error {} }))

test.each([
  ['an unusable picture leaves out only itself', new UnusableFile(), ['a', 'c']],
  ['without a connection, the rest is not tried', new Error(), ['a']]
])('%s', async (_, fault, stored) => {
  vi.mocked(chooseImages).mockResolvedValue(['a', 'b', 'c'])
  vi.mocked(uploadPicture).mockImplementation(async path => {
    if (path === 'b') throw fault
    return { errno: 0, message: '', data: { img: path, image: path } }
  })
  expect((await pickAndUpload(3)).map(({ img }) => img)).toEqual(stored)
})
