/*
 * Mounts the chat's tools with a mocked video picker and upload, and checks that the video still
 * reaches `send` after the component is gone.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { uploadVideo } from '@/app/upload'
import { chooseVideo } from '@/platform/media'
import MessengerTools from './MessengerTools.vue'

vi.mock('@/app/request', () => ({ ask: vi.fn() }))
vi.mock('@/app/upload', () => ({ uploadVideo: vi.fn() }))
vi.mock('@/platform/media', () => ({ chooseVideo: vi.fn() }))

test('a video is sent even if the chat closes during the upload', async () => {
  const send = vi.fn()
  // Keeps the upload pending until the test calls this.
  let finish!: (stored: never) => void
  vi.mocked(chooseVideo).mockResolvedValue('blob:video')
  vi.mocked(uploadVideo).mockReturnValue(new Promise(resolve => (finish = resolve)))
  const view = mount(MessengerTools, { props: { name: '小鱼', toMember: true, send } })
  await view.findAll('button')[1]!.trigger('click')
  // Lets the choice of the video resolve, so that the upload is already running at the unmount.
  await flushPromises()
  view.unmount()
  finish({ img: '/1.mp4' } as never)
  await flushPromises()
  expect(send).toHaveBeenCalledWith('/1.mp4', 2)
})
