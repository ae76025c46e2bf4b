/*
 * Runs `returnLink` over a table of the page that required a login and the link to continue with.
 */
import { expect, test } from 'vitest'
import { returnLink } from './login'

// The parameter `i` is dropped, and the home page counts only if a query is left. The webview
// address must come out encoded once: a second encoding would turn `%3A` into `%253A`.
test.each([
  [undefined, undefined],
  [{ route: 'pages/mainPages/index/index', options: {} }, undefined],
  [{ route: 'pages/mainPages/index/index', options: { isred: '5' } }, 'pages/mainPages/index/index?isred=5'],
  [{ route: 'pages/mainPages/login/login', options: {} }, undefined],
  [{ route: 'pages/mainPages/login/minLogin', options: {} }, undefined],
  [{ route: 'pages/subPages/goods/index', options: { id: '5', i: '2' } }, 'pages/subPages/goods/index?id=5'],
  [
    { route: 'pages/subPages/webview/webview', options: { urlsrc: 'https%3A%2F%2Fa.cn%2F%3Fb%3D1%26c' } },
    'pages/subPages/webview/webview?urlsrc=https%3A%2F%2Fa.cn%2F%3Fb%3D1%26c'
  ],
  [{ route: 'pages/mainPages/userCenter/userCenter', options: {} }, 'pages/mainPages/userCenter/userCenter']
])('a login required by %j returns to %s', (page, link) => expect(returnLink(page)).toBe(link))
