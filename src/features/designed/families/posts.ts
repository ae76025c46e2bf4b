/*
 * Maps block ids for articles, posts and videos to views that `later` loads on demand, with
 * retries.
 */
import type { Component } from 'vue'
import { later } from './later'

const PostBoardBlock = later(() => import('../blocks/PostBoardBlock.vue'))

/**
 * Keys must match the server's ids exactly, including case: `Suprapalmar_posts` has a capital,
 * `suprapalmar_statistics` has none.
 */
export const postsBlocks: Record<string, Component> = {
  headline: later(() => import('../blocks/ArticlesBlock.vue')),
  headline2: later(() => import('../blocks/ArticleStripBlock.vue')),
  latestrelease: later(() => import('../blocks/LatestPostsBlock.vue')),
  Suprapalmar_posts: PostBoardBlock,
  Suprapalmar_posts2: PostBoardBlock,
  Suprapalmar_posts3: PostBoardBlock,
  suprapalmar_statistics: PostBoardBlock,
  suprapalmar_statistics2: PostBoardBlock,
  videolist_waterfallflow: later(() => import('../blocks/VideosBlock.vue'))
}
