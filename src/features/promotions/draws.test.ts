/*
 * Checks the rules of the prize draws without a page or a server: how the highlight and the wheel
 * reach a prize that the caller has already chosen, and when a code is asked for, accepted and
 * sent. The cases pass literal game settings straight to the functions. The wheel test is the
 * exception to independent cases, because each spin starts from the angle of the one before.
 */
import { expect, test } from 'vitest'
import { codeError, drawRequest, grids, needsCode, highlightPath, nextWheelAngle } from './draws'

test.each([
  ['1', 1, 6.1, 2],
  ['1', 9, 8.9, 2],
  ['2', 1, 6.6, 1],
  ['2', 16, 9.3, 1]
])('on board type %s, the highlight reaches cell %i after %f seconds without skipping a cell', (type, serial, seconds, first) => {
  // The first cell doesn't depend on the target. It is 2 - steps modulo the number of cells, so 27
  // steps on nine cells give -25, which wraps to cell 2.
  const grid = grids[type]!
  const cells = grid.across ** 2
  const { path, duration } = highlightPath(grid, serial - 1, cells)
  expect(duration / 1000).toBeCloseTo(seconds, 1)
  expect(path[0]).toEqual({ cell: first, at: 0 })
  expect(path.at(-1)!.cell).toBe(serial - 1)
  path.slice(1).forEach(({ cell }, index) => expect(cell).toBe((path[index]!.cell + 1) % cells))
})

test('the wheel always turns forwards and stops with the won prize on top', () => {
  let angle = 0
  for (const [target, prizes] of [
    [3, 8],
    [3, 8],
    [0, 8],
    [6, 7],
    [0, 1]
  ] as const) {
    // From angle 0, prize 3 of 8 gives 1800 + 225 = 2025 degrees. Drawing the same prize again
    // adds 1800, so the wheel still turns.
    const next = nextWheelAngle(angle, target, prizes)
    expect(next - angle).toBeGreaterThanOrEqual(5 * 360)
    expect(next - angle).toBeLessThan(6 * 360 + 0.001)
    const onTop = ((-next / 360) * prizes) % prizes
    expect(Math.round(onTop + prizes) % prizes).toBe(target)
    angle = next
  }
})

// Counts that are absent don't count as used up, so the last game asks for no code.
test.each([
  [{ surplus_total_join_times: '0', surplus_day_join_times: '0', usetype: '1' }, true],
  [{ surplus_total_join_times: '0', surplus_day_join_times: '0', usetype: '0' }, false],
  [{ surplus_total_join_times: '0', surplus_day_join_times: '1', usetype: '2' }, false],
  [{ usetype: '2' }, false]
])('asks for a code only without free draws and if the game accepts codes: %o', (game, asks) => expect(needsCode(game)).toBe(asks))

// On a wheel (type 3), the id moves from the query to the fields once there is a code.
test.each([
  [{ type: '3', usetype: '2' }, undefined, { fields: {}, query: { id: '5' } }],
  [{ type: '3', usetype: '2' }, 12345678, { fields: { id: '5', code: 12345678, usetype: '2' } }],
  [{ type: '1', usetype: '2' }, undefined, { fields: { code: '', usetype: '' }, query: { id: '5' } }],
  [{ type: '2', usetype: '1' }, 12345678, { fields: { code: 12345678, usetype: '1' }, query: { id: '5' } }]
])('sends the draw of game %o with code %s', (game, code, sent) => expect(drawRequest(game, '5', code)).toEqual(sent))

test.each([
  ['', '请填写抽奖码'],
  ['1234567', '输入错误请重新输入'],
  ['0123456789', undefined]
])('validates the code "%s"', (text, fault) => expect(codeError(text)).toBe(fault))
