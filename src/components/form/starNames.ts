import type { Directive } from 'vue'

/** Names the stars of a rating for screen readers: `<van-rate v-model="form.star" v-star-names />`. */
export const vStarNames: Directive<HTMLElement> = {
  mounted(rating) {
    rating.setAttribute('aria-label', '评分')
    rating.querySelectorAll('[role="radio"]').forEach((star, at) => star.setAttribute('aria-label', `${at + 1} 分`))
  }
}
