import { ask } from '@/app/request'

/** Sends a reader's comment on an article. This is the only place that knows the server's action for it. */
export const sendComment = (articleId: string, text: string) => ask('&p=headline&do=addComment', { id: articleId, text })
