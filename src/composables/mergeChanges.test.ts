/*
 * Describes by examples how a form is saved when the record has changed on the server in the
 * meantime. Each case gives the version the user first saw, the one typed, the one now stored and,
 * after a save without a response, the one sent. Most cases go through `expectMerge`, which merges
 * a single field and compares the outcome. The tables move from lists with recognisable rows to
 * rows without names, lost responses, stocks and fields that belong together.
 */
import { describe, expect, test } from 'vitest'
import { mergeChanges, type MergeRules } from './mergeChanges'

type Fields = Record<string, unknown>
interface Case {
  /**
   * The value that the form started from. A difference between it and `typed` is the user's
   * change, and one between it and `stored` is a change from elsewhere.
   */
  shown: unknown
  typed: unknown
  stored: unknown
  /** What was sent without a response. */
  sent?: unknown
  /**
   * The expected result. Numbers and text are told apart, so it also fixes which side's spelling
   * of an id or a stock is kept.
   */
  saves: unknown
}

/** A case contains the versions of a single field, `list`. */
function expectMerge({ shown, typed, stored, sent = shown, saves }: Case, rules?: MergeRules) {
  // Without a lost save, `sent` equals `shown`, so no earlier attempt plays a part.
  const versions = { stored: { list: stored }, typed: { list: typed }, shown: { list: shown }, sent: { list: sent } }
  // The copy proves that merging leaves its input unchanged, nested rows included.
  const before = structuredClone(versions)
  expect(mergeChanges<Fields>(versions, rules)).toEqual({ list: saves })
  expect(versions).toEqual(before)
}

/**
 * A row with an id and a title. An id of '' or 0 marks a row that the server has not numbered yet.
 */
const size = (id: string | number, title: string, price = '10', more = {}) => ({ id, title, price, ...more })
/**
 * A row that only its name can identify.
 */
const sort = (name: string, price = '10') => ({ name, price })
/**
 * A row with neither id nor name, so only its content and its place can identify it.
 */
const hours = (start: string) => ({ start, end: '18:00' })
/**
 * The same file can come under another host. `image` holds the bare name here, while `loaded` has
 * the full URL in both fields.
 */
const picture = (name: string, host = 'a') => ({ image: name, img: `https://${host}/${name}` })
/** A picture in a record that contains only URLs. */
const loaded = (name: string) => ({ image: `https://a/${name}`, img: `https://a/${name}` })

describe('a list', () => {
  // The first case shows the basic rule. Row 1 takes the price 11 typed here, row 2 the price 15
  // stored by another phone, row 3 stays deleted and row 4 stays added. A deletion on either side
  // wins over a change on the other. If both sides change the same field, the typed value wins: a
  // row added twice, at 12 here and 11 there, is saved at 12 with the server's id 7.
  test.each<[string, Case]>([
    [
      'a changed row keeps the additions, prices and deletions of another phone',
      {
        shown: [size(1, '小'), size(2, '中'), size(3, '大')],
        typed: [size(1, '小', '11'), size(2, '中'), size(3, '大')],
        stored: [size(1, '小'), size(2, '中', '15'), size(4, '特大')],
        saves: [size(1, '小', '11'), size(2, '中', '15'), size(4, '特大')]
      }
    ],
    [
      'a row deleted here stays deleted, even if another phone has changed it',
      { shown: [size(1, '小'), size(2, '大')], typed: [size(2, '大')], stored: [size(1, '小', '9'), size(2, '大')], saves: [size(2, '大')] }
    ],
    [
      'a row deleted on another phone stays deleted, even if it was changed here',
      { shown: [size(1, '小'), size(2, '大')], typed: [size(1, '小', '9'), size(2, '大')], stored: [size(2, '大')], saves: [size(2, '大')] }
    ],
    [
      'both sides change different fields of the same row',
      {
        shown: [size(1, '小')],
        typed: [size(1, '迷你')],
        stored: [size(1, '小', '9', { sold: 3 })],
        saves: [size(1, '迷你', '9', { sold: 3 })]
      }
    ],
    [
      'new rows of both sides keep their places and ids',
      {
        shown: [size(1, '小')],
        typed: [size('', '迷你'), size(1, '小'), size('', '大')],
        stored: [size(1, '小'), size(2, '中')],
        saves: [size('', '迷你'), size(1, '小'), size(2, '中'), size('', '大')]
      }
    ],
    [
      'a row that both sides have added is saved once, with its id from the server',
      { shown: [], typed: [size(0, '大', '12')], stored: [size(7, '大', '11')], saves: [size(7, '大', '12')] }
    ],
    [
      'rows are matched by name if the server gives them new ids on every save',
      {
        shown: [size(1, '小'), size(2, '大')],
        typed: [size(1, '小'), size(2, '大', '12')],
        stored: [size(3, '小', '9'), size(4, '大')],
        saves: [size(3, '小', '9'), size(4, '大', '12')]
      }
    ],
    [
      'a renamed row is recognised without an id',
      {
        shown: [sort('小'), sort('大')],
        typed: [sort('迷你'), sort('大')],
        stored: [sort('小', '9'), sort('大')],
        saves: [sort('迷你', '9'), sort('大')]
      }
    ],
    [
      'new rows of both sides stay separate even at the same price',
      {
        shown: [sort('小')],
        typed: [sort('小'), sort('中')],
        stored: [sort('小'), sort('大')],
        saves: [sort('小'), sort('大'), sort('中')]
      }
    ],
    [
      'the order that the user has changed is kept',
      { shown: ['a', 'b', 'c'], typed: ['c', 'a', 'b'], stored: ['a', 'b', 'c', 'd'], saves: ['c', 'a', 'b', 'd'] }
    ],
    [
      'the order that another phone has changed is kept',
      { shown: ['a', 'b', 'c'], typed: ['a', 'b', 'c', 'd'], stored: ['c', 'a', 'b'], saves: ['c', 'a', 'b', 'd'] }
    ],
    [
      'equal texts stay separate entries',
      { shown: ['a', 'b', 'a'], typed: ['a', 'b'], stored: ['a', 'b', 'a', 'c'], saves: ['a', 'b', 'c'] }
    ],
    ['ids may be numbers or text', { shown: [1, 2], typed: [1, 2, 3], stored: ['2', '4'], saves: ['2', '4', 3] }],
    [
      'a picture is recognised when its URL has another host',
      {
        shown: [picture('1'), picture('2')],
        typed: [picture('2'), picture('3')],
        stored: [picture('1', 'b'), picture('2', 'b'), picture('4', 'b')],
        saves: [picture('2', 'b'), picture('4', 'b'), picture('3')]
      }
    ],
    [
      'nested rows are merged too',
      {
        shown: [{ id: 1, title: '尺寸', items: [size(1, '小')] }],
        typed: [{ id: 1, title: '尺寸', items: [size(1, '小'), size(0, '大')] }],
        stored: [{ id: '1', title: '大小', items: [size('1', '小'), size('2', '中')] }],
        saves: [{ id: '1', title: '大小', items: [size('1', '小'), size('2', '中'), size(0, '大')] }]
      }
    ],
    ['empty text is an empty list', { shown: '', typed: ['a'], stored: '', saves: ['a'] }],
    ['a list may be a numbered record', { shown: { 0: 'a' }, typed: ['a', 'b'], stored: { 0: 'a', 2: 'c' }, saves: ['a', 'c', 'b'] }]
  ])('%s', (_, versions) => expectMerge(versions))

  // These rows are compared by content and place. With 08:00 and 13:00 shown, the user changes the
  // second to 14:00 and another phone the first to 07:00, so both changes are saved. If both
  // change the same row, to 09:00 here and 10:00 there, the typed 09:00 wins. With two rows of the
  // same name, the one deleted here stays deleted although its price has changed to 8 on the
  // server.
  test.each<[string, Case]>([
    ['only the user changed it', { shown: [hours('08:00')], typed: [hours('09:00')], stored: [hours('08:00')], saves: [hours('09:00')] }],
    [
      'only another phone changed it',
      { shown: [hours('08:00')], typed: [hours('08:00')], stored: [hours('09:00')], saves: [hours('09:00')] }
    ],
    [
      'both changed the same row differently',
      { shown: [hours('08:00')], typed: [hours('09:00')], stored: [hours('10:00')], saves: [hours('09:00')] }
    ],
    [
      'each changed another row',
      {
        shown: [hours('08:00'), hours('13:00')],
        typed: [hours('08:00'), hours('14:00')],
        stored: [hours('07:00'), hours('13:00'), hours('20:00')],
        saves: [hours('07:00'), hours('14:00'), hours('20:00')]
      }
    ],
    [
      'both made the same change, and the server added fields',
      {
        shown: [],
        typed: [hours('09:00'), hours('08:00')],
        stored: [{ id: 3, ...hours('08:00') }, hours('09:00')],
        saves: [{ id: 3, ...hours('08:00') }, hours('09:00')]
      }
    ],
    [
      'two rows have the same name',
      { shown: [sort('小'), sort('小', '9')], typed: [sort('小')], stored: [sort('小'), sort('小', '8')], saves: [sort('小')] }
    ]
  ])('without distinct row names: %s', (_, versions) => expectMerge(versions))

  // It is unknown whether the last save arrived, and `sent` helps to tell. If 'b' was sent, is now
  // stored and is missing from `typed`, the user has deleted it since, so it goes. By `shown`
  // alone it would look like an addition from another phone and stay. If 'b' was sent but is not
  // stored, the save failed, so 'b' is still new and is added again instead of counting as deleted
  // elsewhere.
  test.each<[string, Case]>([
    [
      'was saved, and a new row was repriced since',
      { shown: [], sent: [size(0, '大')], typed: [size(0, '大')], stored: [size(5, '大', '12')], saves: [size(5, '大', '12')] }
    ],
    [
      'was saved, and the user has deleted the new row since',
      { shown: ['a'], sent: ['a', 'b'], typed: ['a'], stored: ['a', 'b', 'c'], saves: ['a', 'c'] }
    ],
    ['was not saved', { shown: ['a'], sent: ['a', 'b'], typed: ['a', 'b'], stored: ['a', 'c'], saves: ['a', 'c', 'b'] }],
    [
      'was saved, and its new picture now has only a URL',
      {
        shown: [loaded('1')],
        sent: [loaded('1'), picture('2')],
        typed: [loaded('1'), picture('2')],
        stored: [loaded('1'), loaded('2')],
        saves: [loaded('1'), loaded('2')]
      }
    ],
    [
      'was saved, and the user has deleted the new picture since',
      {
        shown: [loaded('1')],
        sent: [loaded('1'), picture('2')],
        typed: [loaded('1')],
        stored: [loaded('1'), loaded('2')],
        saves: [loaded('1')]
      }
    ]
  ])('whose last save got no response: it %s', (_, versions) => expectMerge(versions))
})

// A stock takes the user's difference, not the typed number. Raising 13 to 20 adds 7 to the 7 that
// are left, which gives 14. Lowering 13 to 2 would give 7 - 11 = -4, so 0 is saved. An empty stock
// has no number to count from, so the typed 5 is saved as it is.
test.each<[string, Case]>([
  ['raised here while some were sold', { shown: 13, typed: '20', stored: '7', saves: '14' }],
  ['lowered by more than is left', { shown: '13', typed: '2', stored: '7', saves: '0' }],
  ['limited for the first time', { shown: '', typed: '5', stored: '', saves: '5' }]
])('a stock: %s', (_, { shown, typed, stored, saves }) => {
  // The rule names a field wherever it occurs: here the top-level field itself, below the `stock`
  // inside the rows of a list.
  expectMerge({ shown, typed, stored, saves }, { counted: ['list'] })
  const rows = (stock: unknown) => [{ title: '大', stock }]
  // A row added on another phone, which must keep its own stock.
  const added = { title: '小', stock: '3' }
  expectMerge(
    { shown: rows(shown), typed: rows(typed), stored: [...rows(stored), added], saves: [...rows(saves), added] },
    { counted: ['stock'] }
  )
})

// Fields in one group of `whole` are taken from one side together. This keeps an address from
// being saved with the coordinates of another.
test('an address is saved with its coordinates, and a single choice replaces the old one', () => {
  const shown = { address: '东街1号', lat: '30', lng: '120', region: [{ id: 1 }, { id: 2 }], note: '' }
  // Another phone has changed each field. Whatever the user leaves alone must come from here, such
  // as the note.
  const stored = { address: '西街9号', lat: '31', lng: '121', region: [{ id: 1 }, { id: 3 }], note: '新' }
  const whole = [['address', 'lat', 'lng'], ['region']] as const
  const merge = (changed: object) => mergeChanges({ stored, typed: { ...shown, ...changed }, shown, sent: shown }, { whole })
  // Only the address was typed, yet 30 and 120 are saved with it in place of the stored 31 and
  // 121, which belong to the other address.
  expect(merge({ address: '东街1号2楼' })).toEqual({ ...stored, address: '东街1号2楼', lat: '30', lng: '120' })
  // Merging row by row would also keep region 3, which the other side added, and leave two choices
  // where one is meant.
  expect(merge({ region: [{ id: 4 }] })).toEqual({ ...stored, region: [{ id: 4 }] })
})
