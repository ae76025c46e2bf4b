import { expect, test } from 'vitest'
import { cardTexts } from './cards'

test.each([
  ['a collected business', { collectNum: 3, total_collect: 9, mobile: '1', showtel: 1 }, { collected: 3, phones: 1 }],
  ['the text "0" counts as given', { collectNum: '0', total_collect: 9 }, { collected: '0', phones: 0 }],
  ['a business card', { laud: 5, total_collect: 9, show_mobile: '1', mobile: '1', showtel: 1 }, { collected: 9, phones: 1 }],
  ['both ways to a phone', { show_mobile: '1', mobile: '1', showtel: 1 }, { collected: 0, phones: 2 }],
  ['a hidden number', { mobile: '1', showtel: 2, show_mobile: '0' }, { phones: 0 }],
  ['nobody to write to', { mid: '0' }, { hasChat: false }],
  ['no word of an owner', {}, { hasChat: false }],
  ['company before address', { company: '湖畔置业', address: '文三路', distance: '1km' }, { place: '湖畔置业 | 1km' }],
  ['an address with its distance', { address: '文三路', distance: '1km' }, { place: '文三路 1km' }]
])('%s', (_, item, texts) => expect(cardTexts({ id: 1, ...item })).toMatchObject(texts))
