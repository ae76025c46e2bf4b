/*
 * Checks how goods keep their specs and options consistent while names change, on one phone or on
 * two. Options refer to specs by name, in titles such as "大 红", so a renamed spec must be followed
 * into the titles without moving a price to another combination. The cases for renaming are
 * written in a short notation, which `edited` turns into groups with their former items.
 */
import { expect, test } from 'vitest'
import {
  areSpecsNamed,
  editableSpecs,
  followNames,
  mergeSpecs,
  renameOptions,
  specsFault,
  withoutUnsold,
  type EditedGroup
} from './goodsSpecs'

test('every spec group needs a name and named items', () => {
  const item = { id: '0', title: '大' }
  const group = { id: '0', title: '尺寸', items: [item] }
  // No groups at all is valid, but a group without items is not, nor is one with a single unnamed
  // item.
  expect([[group], [], [{ ...group, items: [] }], [{ ...group, items: [item, { id: '0', title: '' }] }]].map(areSpecsNamed)).toEqual([
    true,
    true,
    false,
    false
  ])
})

// A fault is expected when the options don't fit the merged groups. In the second case 小 蓝 has no
// option; in the third 小 lacks a colour.
test.each<[string, string[][], string[], boolean]>([
  ['both phones added a size', [['大', '中', '小']], ['大', '中', '小'], false],
  [
    'one added a size, the other a colour',
    [
      ['大', '小'],
      ['红', '蓝']
    ],
    ['大 红', '大 蓝', '小 红'],
    true
  ],
  ['one added a size, the other colours for the sizes before', [['大', '小'], ['红']], ['大 红', '小'], true]
])('specs changed on two phones: %s', (_, groups, titles, isFaulty) => {
  // The ids are all alike, so the cases differ only in names.
  const specs = (items: string[][], options: string[]) => ({
    hasSpecs: true,
    spec: items.map(names => ({ id: '1', title: '组', items: names.map(title => ({ id: '1', title })) })),
    options: options.map(title => ({ title, price: '1', stock: '1' }))
  })
  expect(!!specsFault(specs(groups, titles), specs([['大']], ['大']))).toBe(isFaulty)
})

test('changes of another phone appear in the specs being edited', () => {
  const sizes = (...titles: string[]) => [{ id: '1', title: '尺寸', items: titles.map((title, at) => ({ id: String(at + 1), title })) }]
  const [group] = editableSpecs(sizes('小', '大'))
  // On this phone the group and 小 are renamed, and 大 is deleted.
  const typed = [{ ...group!, title: '大小', items: [{ ...group!.items[0]!, title: '迷你' }] }]
  // The second list is the state in which editing began, the third is the newest one, where 小
  // became 小号 and 特大 was added.
  const [merged] = mergeSpecs(typed, sizes('小', '大'), sizes('小号', '大', '特大'))
  // The name typed here wins, but `was` takes the newest stored name, 小号. 大 stays deleted,
  // although the newest list still has it.
  expect(merged).toMatchObject({
    title: '大小',
    items: [
      { id: '1', title: '迷你', was: '小号' },
      { id: '3', title: '特大', was: '特大' }
    ]
  })
})

/** The groups after the merchant's changes: "小>迷你" is renamed, "+大" is new, "-中" is deleted. */
const edited = (...groups: string[][]): EditedGroup[] =>
  followNames(
    groups.map(names => ({
      id: '0',
      title: '组',
      former: names
        .filter(name => !name.startsWith('+'))
        .map(name => name.replace('-', '').split('>')[0]!)
        .map(title => ({ id: title, title })),
      items: names
        .filter(name => !name.startsWith('-'))
        .map(name => {
          // "中>小" gives `was` 中 and `title` 小; a name without ">" is used for both. The id equals
          // the former name, so results can be read directly. A new item starts with id 0 and no
          // `was`.
          const [was, title = was!] = name.split('>')
          return name.startsWith('+') ? { id: '0', title: name.slice(1) } : { id: was!, title, was }
        })
    }))
  )

test('the id of a spec follows its name into another row, and a replaced name passes its id on', () => {
  const idsOf = (...names: string[]) => edited(names)[0]!.items.map(({ id }) => id)
  // 中 and 大 are still in use as names, so their ids move to the rows that now have these names. 小
  // is a name the group didn't have, and its row is left with 0.
  expect(idsOf('中>小', '大>中', '+大')).toEqual(['0', '中', '大'])
  // Nothing else took the name 小, so 迷你 keeps its id. The new 中 takes over the id of the deleted
  // one.
  expect(idsOf('小>迷你', '+特大', '+中', '-中')).toEqual(['小', '0', '中'])
})

/**
 * The price defaults to the first title, so it still shows which option this was after a rename.
 */
const option = (title: string, price = title) => ({ title, price, stock: '1' })

// Columns: the edited groups, the titles before and the titles after. A title changes only if its
// former name is gone: in 小>大 with 大 deleted, 大 is still a name of the group, so just 冰 becomes
// 少冰.
test.each<[string, string[][], string[], string[]]>([
  ['one group', [['6 寸>6 英寸', '16 寸']], ['6 寸', '16 寸'], ['6 英寸', '16 寸']],
  [
    'a name in both groups',
    [
      ['大>特大', '小'],
      ['大', '小>少']
    ],
    ['大 大', '大 小', '小 大'],
    ['特大 大', '特大 少', '小 大']
  ],
  [
    'a name that begins with another',
    [['大>超大', '大 杯'], ['冰', '热'], ['甜']],
    ['大+冰+甜', '大 杯+热+甜'],
    ['超大+冰+甜', '大 杯+热+甜']
  ],
  ['swapped names', [['小>大', '大>小']], ['小', '大'], ['小', '大']],
  ['names that moved down, to make room for a new one', [['中>小', '大>中', '+大']], ['中', '大'], ['中', '大']],
  ['signs with a meaning in patterns', [['(1+1)*>1+1']], ['(1+1)*'], ['1+1']],
  ['the name of a deleted item', [['小>大', '-大'], ['冰>少冰']], ['小 冰', '大 冰'], ['小 少冰', '大 少冰']],
  [
    'a deleted name that begins with another',
    [['梅>桃', '-梅子', '桃子'], ['冰']],
    ['梅 冰', '梅子 冰', '桃子 冰'],
    ['桃 冰', '梅子 冰', '桃子 冰']
  ],
  ['a new item with the former name', [['小>迷你', '+小']], ['小'], ['小']],
  ['a deleted item that was added again', [['小', '-大', '+大']], ['小', '大'], ['小', '大']],
  ['a new group', [['小>迷你'], ['+甜']], ['小'], ['小']]
])('options follow the names of the specs: %s', (_, groups, before, after) => {
  const renamed = renameOptions(
    before.map(title => option(title)),
    edited(...groups)
  )
  expect(renamed.map(({ title }) => title)).toEqual(after)
  // Prices keep their order, so no option was swapped, dropped or merged.
  expect(renamed.map(({ price }) => price)).toEqual(before)
})

test('combinations that the store doesn’t sell appear only for new specs', () => {
  const groups = edited(['小', '大>特大', '+迷你'], ['甜'])
  // The titles already use the new name 特大, as do the sold ones below.
  const generated = ['小 甜', '特大 甜', '迷你 甜'].map(title => option(title))
  const titles = (sold: string[]) =>
    withoutUnsold(
      generated,
      groups,
      sold.map(title => option(title))
    ).map(({ title }) => title)
  // 小 甜 is dropped, because both its specs existed and it isn't sold. 迷你 甜 stays, as 迷你 is new.
  expect(titles(['特大 甜'])).toEqual(['特大 甜', '迷你 甜'])
  expect(titles(['小 甜', '特大 甜'])).toEqual(['小 甜', '特大 甜', '迷你 甜'])
  // With no sold options at all, nothing is dropped, even for a spec that isn't new.
  expect(withoutUnsold([option('小')], edited(['小']), [])).toHaveLength(1)
})
