/*
 * Maps the ids of article, post and video blocks to components that are loaded when first
 * rendered.
 */
import { defineAsyncComponent, type Component } from 'vue'

/**
 * Defined once because five ids use it, so they all resolve to the same component type.
 */
const PostBoardBlock = defineAsyncComponent(() => import('../PostBoardBlock.vue'))

export const postsBlocks: Record<string, Component> = {
  headline: defineAsyncComponent(() => import('../ArticlesBlock.vue')),
  headline2: defineAsyncComponent(() => import('../ArticleStripBlock.vue')),
  latestrelease: defineAsyncComponent(() => import('../LatestPostsBlock.vue')),
  Suprapalmar_posts: PostBoardBlock,
  Suprapalmar_posts2: PostBoardBlock,
  Suprapalmar_posts3: PostBoardBlock,
  suprapalmar_statistics: PostBoardBlock,
  suprapalmar_statistics2: PostBoardBlock,
  videolist_waterfallflow: defineAsyncComponent(() => import('../VideosBlock.vue'))
}
