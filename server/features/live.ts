/*
 * Answers the request for the list of live broadcasts from a fixed table, mapping each row to the
 * fields of a list entry.
 */
import type { LiveActions } from '@/features/live/live'
import type { Feature } from '../feature'
import { picture } from '../pictures'

const broadcasts: [id: string, storename: string, icons: string, video: string][] = [
  ['6101', '阿婆家常菜 · 今天教大家做片儿川', 'steaming-bowl+chopsticks', 'noodles'],
  ['6102', '河坊街早市走一圈，新鲜菜价现场报', 'leafy-green+shopping-bags', 'market'],
  ['6103', '暖暖宠物领养日：十二只小猫找新家，现场连线兽医回答养猫的各种问题', 'cat-face+paw-prints', 'kitten'],
  ['6104', '湖边夜骑队', '', 'cycling'],
  ['6105', '广场舞新手班（还没开始）', 'woman-dancing+musical-notes', '']
]

/**
 * An empty icons or video goes out as an empty string rather than a broken address; 'noodles'
 * becomes /addons/videos/noodles.webm.
 */
export const live: Feature<LiveActions> = () => ({
  '&p=housekeep&do=getLiveList': () =>
    broadcasts.map(([id, storename, icons, video]) => ({
      id,
      storename,
      logo: icons && picture(icons, 600, 600),
      watchurl: video && `/addons/videos/${video}.webm`
    }))
})
