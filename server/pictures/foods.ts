/*
 * Builds SVG fragments, as plain strings, for food seen from above and for the dishes that combine
 * it. Small pieces are kept by name in one table, and a dish refers to them either by name in its
 * heaps, to be looked up later through the exported lookup, or by pasting the finished string
 * straight into its own drawing. All of these strings are made once, when the module loads, with
 * no randomness, so the same dish data comes out of every load. That also fixes the order of the
 * constants: the pieces, the beds, the fish, the crab and the divided pot have to be initialised
 * before the dish table, which reads some of them while it is being built. Within a fragment later
 * shapes cover earlier ones, so outlines come first and highlights last.
 */
import { box, disc, line, put, shape, thing, times } from './ink'

/** Single pieces of food from above, about 40 wide, centred on the origin. */
const drawn: Record<string, string> = {
  pork:
    box(-18, -15, 36, 31, '#8f3a1b', 'rx="7"') +
    box(-18, -3, 36, 7, '#efc39a') +
    box(-18, 8, 36, 4, '#e0a679') +
    line('M-12-10H6', '#ffd9b8', 3, 'opacity=".7"'),
  beef:
    shape('M-22-6C-16-20 12-20 21-8 26 2 14 17-4 15-20 14-27 4-22-6z', '#cf5f58') +
    line('M-15-4Q-4-12 4-3T17 0M-10 7Q0 1 10 8', '#fbe0d4', 3.5),
  tofu: box(-15, -14, 30, 28, '#f7e6c4', 'rx="5"') + box(-15, -14, 30, 9, '#fff6e0', 'rx="4"'),
  tomato: shape('M-18 4C-16-14 14-18 18 0 14 16-14 18-18 4z', '#d9482f') + shape('M-10 3C-8-7 8-9 10 0 8 8-8 10-10 3z', '#ef7c55'),
  greens:
    shape('M0 25C-5 12-22 0-15-17-8-29 10-27 15-14 20 0 6 12 0 25z', '#5c9450') + line('M0 24Q-2 2 1-17M-1 7-10-5M0 3 9-8', '#d5e5b4', 3.4),
  scallion: `<circle r="6" fill="#e3efbd" stroke="#6ba353" stroke-width="4"/>`,
  chilli: line('M-15 6Q0 4 14-8', '#cf3a25', 8) + line('M13-8l5-5', '#6a8f45', 4) + line('M-9 3Q1 1 8-5', '#f08a6b', 2),
  wonton:
    shape('M-24 2C-26-12-12-10-8-19-2-12 6-22 10-13 24-16 26-2 22 6 24 17 10 14 3 20-8 18-24 16-24 2z', '#fbecd2') +
    disc(0, 1, 12, '#eeb295', '', 10) +
    line('M-15-4Q-8-2-7-9M9-8q2 6 9 6M-10 12q6-2 9 3', '#dcbc92', 2),
  dumpling:
    shape('M-25 9C-23-17 21-21 26 7 12 17-12 19-25 9z', '#f8e3bd') +
    line('M-21 5Q-19-8-9-11M-8-12q-4 7-2 13M3-13q-3 8-1 14M13-9q-4 6-1 13', '#d9b380', 2.6),
  shrimp:
    line('M13-12C-8-22-22 2-6 13Q4 19 13 12', '#ef8c62', 12) +
    line('M-3-14l3 9M-12-4l9 2M-9 9l7-6M2 15l1-8', '#fbd3b8', 2.6) +
    shape('M12 12l14-2-7 13z', '#d9603a'),
  egg: disc(0, 0, 22, '#fffdf6', '', 18) + disc(1, 0, 10.5, '#f2a72e') + disc(-2, -3, 3, '#fbd27a'),
  'fried-egg':
    shape('M-24-4C-22-22-2-18 6-22 22-24 29-8 23 4 26 20 6 17-3 22-20 22-30 10-24-4z', '#fffdf4') +
    disc(0, 0, 11, '#f3a42a') +
    disc(-3, -4, 3.4, '#fcd88a'),
  mushroom: shape('M-19-3C-18-20 18-20 19-3 12 3 6 1 6 4v12H-6V4C-6 1-12 3-19-3z', '#e6c9a2') + line('M-13-5Q0-14 13-5', '#a9794c', 4),
  carrot: `<circle r="13" fill="#ee8a3a"/><circle r="6" fill="#f8ad62"/>`,
  lemon: `<circle r="17" fill="#efc142"/><circle r="13.500" fill="#fdeeae"/>${line('M0-12V12M-10-6 10 6M-10 6 10-6', '#efc142', 2)}`,
  garlic: shape('M-8 4C-9-6 6-10 9-2 8 7-5 10-8 4z', '#fff2d4'),
  potato: disc(0, 0, 20, '#d9a75a', '', 15) + disc(0, 0, 17.5, '#f6dc98', '', 12.5),
  broccoli: disc(-9, -2, 10, '#5f9650') + disc(8, -4, 11, '#6da45a') + disc(0, -11, 10, '#82b468') + line('M0 4v10', '#bcd39a', 8),
  cauliflower: disc(-9, -2, 10, '#f3e3bd') + disc(8, -4, 11, '#fbf0d3') + disc(0, -11, 10, '#fff7e2') + line('M0 4v10', '#c8cf94', 8),
  ginger: box(-13, -2, 26, 3.4, '#f0d27e', 'rx="1.700"'),
  bean: disc(0, 0, 8, '#b3552e', '', 6),
  sushi:
    box(-13, -24, 26, 48, '#fffaf0', 'rx="9"') +
    box(-12, -23, 24, 46, '#ef8560', 'rx="9"') +
    line('M-9-12 9-18M-10 1 10-5M-9 14 9 8', '#fbd0ba', 3),
  tuna:
    box(-13, -24, 26, 48, '#fffaf0', 'rx="9"') + box(-12, -23, 24, 46, '#c94848', 'rx="9"') + line('M-9-10 9-14M-9 8 9 4', '#e58a84', 2.5),
  maki: `<circle r="17" fill="#2f4638"/><circle r="13.500" fill="#fffaf0"/><circle r="6" fill="#ef8560"/><circle cx="3" cy="3" r="3" fill="#86b062"/>`,
  skewer:
    line('M0-44V46', '#d3a468', 4) +
    times(4, at => box(-11, -38 + at * 18, 22, 16, at % 2 ? '#a4502a' : '#8a3d1e', 'rx="6"')) +
    line('M-5-33h7M-5 3h7', '#e0a273', 2.5),
  blackTofu: box(-15, -15, 30, 30, '#4d4338', 'rx="6"') + box(-12, -12, 24, 11, '#6a5c4c', 'rx="4"'),
  duck:
    shape('M-30 8C-26-18 4-28 18-14 26-4 40-10 44-4 46 4 34 4 24 6 12 24-24 30-30 8z', '#a44d22') +
    line('M-18 2Q-8-14 8-12', '#eeb07a', 5, 'opacity=".7"'),
  tripe:
    shape('M-22 8C-24-8-10-6-8-16 2-10 8-20 14-11 26-8 22 8 14 12 4 8-10 18-22 8z', '#8b8177') +
    times(5, at => disc(-12 + at * 6, at % 2 ? 4 : -3, 1.8, '#c1b7aa')),
  grape: disc(0, 0, 12, '#8aa84a') + disc(-4, -4, 3.4, '#d7e6a5'),
  darkGrape: disc(0, 0, 12, '#754a7c') + disc(-4, -4, 3.4, '#b691bb'),
  berry:
    shape('M-13-8C-8-15 8-15 13-8 15 2 5 15 0 16-5 15-15 2-13-8z', '#de4438') +
    shape('M-10-11 0-7 10-11 5-16 0-13-5-16z', '#6fa055') +
    times(5, at => disc([-6, 1, 7, -2, 4][at]!, [-3, -1, -3, 5, 6][at]!, 1.1, '#fbd2a0')),
  bun: disc(0, 0, 21, '#d99450') + disc(-1, -2, 18, '#e9ae68') + line('M-10-6Q0-14 10-6', '#f7d39b', 4),
  croissant:
    shape('M-27 13C-33-14-12-22 0-22S33-14 27 13C23 18 17 15 14 8 9-1-9-1-14 8-17 15-23 18-27 13z', '#c97a30') +
    shape('M-24 4C-24-12-10-19 0-19S24-12 24 4C16-10-16-10-24 4z', '#e8a552') +
    line('M-20-13-13 8M-8-20-5 1M8-20 5 1M20-13 13 8', '#a65e22', 2.4) +
    line('M-5-16H5M-15-12l-5 6', '#f8d596', 3),
  'baguette-bread':
    shape('M-48 8C-50-8-36-12 0-12S50-8 48 8 36 13 0 13-46 18-48 8z', '#c27a35') +
    shape('M-46 3C-44-9-34-11 0-11S44-9 46 3 20 7 0 7-44 11-46 3z', '#e0a052') +
    line('M-33 2-24-7M-15 3-6-7M3 3 12-7M21 2 30-7', '#fae3b6', 5),
  chestnut:
    shape('M0-16C14-10 20 4 12 13 4 17-4 17-12 13-20 4-14-10 0-16z', '#7d3f20') +
    shape('M-12 13Q0 7 12 13 4 17-4 17-12 13z', '#d9ad7c') +
    line('M-7-4Q-4-10 0-11', '#c58054', 3),
  cake:
    box(-17, -17, 34, 34, '#f3d9a0', 'rx="4"') +
    box(-17, -17, 34, 26, '#fbeccb', 'rx="4"') +
    times(4, at => disc([-8, 6, -2, 9][at]!, [-8, -10, 1, 2][at]!, 2.2, '#dc8f2c')),
  mooncake:
    times(12, at => disc(Math.cos(at * 0.524) * 18, Math.sin(at * 0.524) * 18, 6, '#b9712f')) +
    disc(0, 0, 19, '#d9984c') +
    `<circle r="14" fill="none" stroke="#b9712f" stroke-width="2"/>` +
    times(4, at => `<ellipse cy="-6" rx="3.500" ry="5" fill="#b9712f" transform="rotate(${at * 90})"/>`),
  saltRoll:
    shape('M-26 0C-20-15 20-15 26 0 20 15-20 15-26 0z', '#d99a4e') +
    shape('M-22-2C-14-12 14-12 22-2 12 6-12 6-22-2z', '#eebd76') +
    line('M-14-9q5 9 1 18M-3-11q5 11 1 22M8-10q5 9 1 19', '#c07f38', 2.4) +
    times(6, at => box([-9, -5, 2, 5, -1, 11][at]!, [-4, 3, -6, 2, -1, -3][at]!, 2.6, 2.6, '#fffdf8')),
  cookie:
    disc(0, 0, 20, '#cb8a45') +
    disc(0, -1.5, 18, '#e0a75f') +
    times(5, at => disc([-8, 5, 0, 10, -6][at]!, [-6, -9, 2, 5, 9][at]!, 2.8, '#6f3c20')),
  shreds: line('M-16 8Q-4-2 14-6M-12-6Q2 4 15 6', '#f2f0d8', 3.4) + line('M-10 2Q2-8 12 2', '#7aa75a', 3)
}

/** A piece of food. The icon set supplies those that are not drawn here. */
export const bite = (name: string) => drawn[name] ?? thing(name)
/**
 * True just for pieces drawn in this table. Names such as 'lobster' or 'pretzel', which dishes
 * also put in their heaps, give false here even though the lookup above still answers for them
 * through the icon set. Testing own keys keeps inherited object members such as 'toString' from
 * counting as food.
 */
export const isBite = (name: string) => Object.hasOwn(drawn, name)

/**
 * Draws a tangle of noodles as 16 unfilled ellipses, so that the layers below show through the
 * loops. The transform list applies from right to left: each ellipse is first shifted off centre,
 * by -8 to 7 across and -7 to 7 down, and then turned by a multiple of 47 degrees, which scatters
 * the shifts around the middle. The colours are taken in turn, so the list must hold at least one;
 * with an empty list the index would be NaN and the stroke would read "undefined".
 */
const strands = (colours: string[]) =>
  times(16, at => {
    // The half width runs from 18 to 71. Because 29 and 54 share no factor, the 16 rings get 16
    // different sizes, and neighbours jump between large and small: index 0 gives 18, index 1
    // gives 47, index 2 gives 18 + 58 % 54 = 22, and index 3 gives 51. The half height is 0.62 of
    // this, so the widest ring, 71, is about 44 high from its centre.
    const reach = 18 + ((at * 29) % 54)
    return `<ellipse rx="${reach}" ry="${reach * 0.62}" transform="rotate(${at * 47}) translate(${(at % 4) * 5 - 8} ${(at % 3) * 7 - 7})" fill="none" stroke="${colours[at % colours.length]}" stroke-width="5"/>`
  })
/**
 * Spreads 44 grains over a disc of radius 72 in a sunflower spiral. A turn of 137.5 degrees per
 * grain avoids visible spokes, and the square root in the distance keeps the density even from the
 * middle to the rim. The last grain, index 43, sits at about 65.6, and its half length of 5 takes
 * it to 70.6, just inside the disc; a noticeably higher count needs a smaller factor than 10. The
 * final rotation turns the grain in its own place, and one grain in three gets the darker colour.
 */
const grains =
  disc(0, 0, 72, '#fffdf7') +
  times(
    44,
    at =>
      `<ellipse rx="5" ry="2" transform="rotate(${at * 137.5}) translate(${Math.sqrt(at) * 10} 0) rotate(${at * 71})" fill="${at % 3 ? '#efe5d2' : '#e3d5bd'}"/>`
  )

/**
 * The legs and the claw are written for the right side only and drawn twice, the second time
 * mirrored by a horizontal scale of -1. A change to them therefore shows on both sides. For the
 * first leg the path starts at 18,-8, bends past 38,-22 and ends at 43,-2; by the fourth the end
 * has moved to 31,28, which fans the legs downwards. The shell comes after the limbs and hides
 * where they join it, and the face and the highlight come after the shell.
 */
const crab =
  [-1, 1]
    .map(
      side =>
        `<g transform="scale(${side} 1)">${times(4, at => line(`M18 ${at * 7 - 8}Q${38 - at} ${at * 9 - 22} ${43 - at * 4} ${at * 10 - 2}`, '#b9401f', 5))}${line('M17-12Q36-20 29-30', '#cf4f28', 8)}${shape('M22-28C18-44 28-52 36-48L31-38 42-42C44-32 34-22 22-28z', '#e2683a')}</g>`
    )
    .join('') +
  line('M-7-17v-8M7-17v-8', '#4a2211', 3.5) +
  shape('M-28-4C-26-24 26-24 28-4 27 16 13 24 0 24S-27 16-28-4z', '#cf4f28') +
  shape('M-25-6C-22-22 22-22 25-6 23 11 11 18 0 18S-23 11-25-6z', '#e9703f') +
  line('M-14-8Q-7-14 0-8 7-14 14-8M-8 6Q0 11 8 6', '#c04a25', 3) +
  disc(-13, -13, 5, '#fbc39a', 'opacity=".8"', 2.5)

/** The food that lies below the pieces in a dish. */
export const beds: Record<string, string> = {
  noodles: strands(['#f0cf86', '#f8dfa4', '#e2b765']),
  darkNoodles: strands(['#c98a44', '#dda35c', '#b27334']),
  rice: grains
}

/**
 * The container that a dish is served in. It is a closed union, so a new kind of container has to
 * be added here before an entry in the dish table can use it, and code that draws containers has
 * to know the new name as well.
 */
type Ware = 'plate' | 'bowl' | 'clay' | 'pot' | 'board' | 'steamer' | 'slate' | 'oval'
/**
 * The piece name is a plain string, so the compiler doesn't catch a misspelling; a name that isn't
 * in the table above goes to the icon set instead. Size and spread may be left out, as the skewers
 * entry does with its count of 0. In the dish table a single piece goes with a spread of 0, for
 * example one egg of size 60 in the middle of the bento box, while larger counts have a spread
 * above 0.
 */
type Heap = [bite: string, count: number, size?: number, spread?: number]
/**
 * One entry of the dish table. Only the container and the heaps are required. A dish laid out in a
 * fixed pattern, such as sushi in two rows of four, puts its finished SVG in the whole drawing,
 * and it still has to state its heaps, if only as an empty list.
 */
export interface Dish {
  ware: Ware
  /** Colour of the broth or sauce. */
  sauce?: string
  /**
   * The bed table is declared with string keys, so this type accepts any string and the compiler
   * doesn't compare it with the real keys. A new bed must be added to that table under exactly the
   * name used here.
   */
  bed?: keyof typeof beds
  /**
   * May be empty but not absent: cooked rice has a bed and no pieces on it, and the croissants
   * have their whole drawing instead.
   */
  heaps: Heap[]
  /** A drawing that replaces the whole content. */
  whole?: string
  /** Drawn on top of everything else. */
  top?: string
}

/**
 * A whole fish with its head to the left and its tail to the right, from -78 to 90 across. That is
 * far wider than the 40 or so units of a single piece, so it serves as a complete drawing and
 * isn't in the table of pieces. The pale belly is painted over the lower part of the body, and the
 * stripes over both. The eye is two discs on the same centre, so the small dark one has to follow
 * the larger light one or it would vanish under it.
 */
const fish =
  shape('M-78 2C-52-34 20-36 58-6L88-26Q80 0 90 24L58 8C20 36-50 34-78 2z', '#a9b7b4') +
  shape('M-78 2C-52 30 20 30 58 8 20 36-50 34-78 2z', '#e4e5d8') +
  line('M-38-18Q-28 2-38 20M-10-16l12 26M12-15l11 23M32-10l8 15', '#6e827f', 4) +
  disc(-56, -5, 5, '#fffdf4') +
  disc(-56, -5, 2.4, '#382a22')

/**
 * Splits a round pot into two broths. The filled shape follows the right half of a circle of
 * radius 80 and returns to the top along an S curve; the left half stays unpainted, so whatever
 * lies below remains visible there. The metal strip uses the same control points in the opposite
 * direction, so it covers the seam exactly, and it runs 2 units past the fill at both ends. A
 * change to the curve has to be made in both paths.
 */
const divide = `${shape('M0-80A80 80 0 0 1 0 80C36 34-36-34 0-80z', '#f1dda9')}${line('M0-82C-36-34 36 34 0 82', '#8f9699', 7)}`

/** Dishes by the names that the city's data uses. */
export const dishes: Record<string, Dish> = {
  'curry-rice': {
    ware: 'clay',
    sauce: '#7a2c13',
    heaps: [
      ['pork', 13, 46, 64],
      ['scallion', 9, 40, 60]
    ]
  },
  'bento-box': {
    ware: 'bowl',
    bed: 'rice',
    heaps: [
      ['greens', 3, 60, 40],
      ['pork', 5, 50, 40],
      ['egg', 1, 60, 0]
    ]
  },
  'pot-of-food': {
    ware: 'pot',
    sauce: '#c73d22',
    whole: divide,
    heaps: [
      ['chilli', 6, 44, 58],
      ['scallion', 6, 34, 60],
      ['mushroom', 5, 46, 55]
    ]
  },
  'steaming-bowl': {
    ware: 'bowl',
    sauce: '#eec57c',
    bed: 'noodles',
    heaps: [
      ['greens', 3, 58, 50],
      ['scallion', 8, 34, 62]
    ]
  },
  wonton: {
    ware: 'bowl',
    sauce: '#f2d492',
    heaps: [
      ['wonton', 9, 58, 56],
      ['scallion', 9, 32, 62],
      ['greens', 1, 44, 0]
    ]
  },
  dumpling: { ware: 'steamer', heaps: [['dumpling', 9, 62, 60]] },
  spaghetti: { ware: 'bowl', bed: 'darkNoodles', sauce: '#a8672e', heaps: [['scallion', 14, 36, 56]] },
  'bowl-with-spoon': {
    ware: 'bowl',
    sauce: '#ecd08c',
    heaps: [
      ['beef', 6, 34, 56],
      ['tofu', 7, 30, 56],
      ['scallion', 9, 30, 62]
    ]
  },
  'cooked-rice': { ware: 'bowl', bed: 'rice', heaps: [] },
  'leafy-green': {
    ware: 'plate',
    sauce: '#dfe5b2',
    heaps: [
      ['greens', 12, 66, 50],
      ['garlic', 12, 50, 48]
    ]
  },
  tomato: {
    ware: 'plate',
    sauce: '#eb7a42',
    heaps: [
      ['tomato', 8, 54, 52],
      ['fried-egg', 6, 50, 46],
      ['scallion', 8, 32, 56]
    ]
  },
  'hot-pepper': {
    ware: 'plate',
    sauce: '#b5642f',
    heaps: [
      ['beef', 9, 46, 52],
      ['chilli', 10, 54, 54],
      ['greens', 3, 32, 50]
    ]
  },
  broccoli: {
    ware: 'clay',
    sauce: '#a05b2a',
    heaps: [
      ['cauliflower', 13, 54, 62],
      ['chilli', 6, 40, 56],
      ['scallion', 6, 30, 60]
    ]
  },
  carrot: {
    ware: 'plate',
    heaps: [
      ['shreds', 16, 66, 50],
      ['carrot', 8, 42, 48],
      ['mushroom', 6, 44, 46]
    ]
  },
  cooking: {
    ware: 'slate',
    heaps: [
      ['tripe', 11, 58, 58],
      ['chilli', 4, 42, 50]
    ]
  },
  potato: { ware: 'plate', heaps: [['potato', 13, 58, 52]] },
  egg: { ware: 'plate', heaps: [['egg', 4, 92, 34]] },
  'poultry-leg': {
    ware: 'plate',
    sauce: '#d99a5b',
    heaps: [
      ['duck', 2, 108, 26],
      ['scallion', 8, 30, 62]
    ]
  },
  'cut-of-meat': {
    ware: 'slate',
    heaps: [
      ['beef', 15, 62, 62],
      ['greens', 1, 56, 0]
    ]
  },
  skewers: {
    ware: 'board',
    heaps: [['skewer', 0]],
    whole: times(
      6,
      at => `<g transform="translate(${at * 27 - 68} ${at % 2 ? 5 : -4}) rotate(${at * 3 - 8}) scale(1.350)">${drawn.skewer}</g>`
    )
  },
  shrimp: {
    ware: 'plate',
    heaps: [
      ['shrimp', 12, 62, 54],
      ['lemon', 2, 50, 24]
    ]
  },
  fish: {
    ware: 'oval',
    sauce: '#a25a2a',
    whole: fish,
    heaps: [
      ['shreds', 7, 46, 26],
      ['chilli', 3, 30, 30]
    ]
  },
  crab: {
    ware: 'plate',
    heaps: [],
    whole: [
      ['lemon', -54, 32],
      ['lemon', 55, 34],
      ['greens', 0, -56]
    ]
      .map(([name, x, y]) => put(drawn[name!]!, Number(x), Number(y)))
      .join(''),
    top: put(crab, -38, -20, 74, -24) + put(crab, 38, -20, 74, 20) + put(crab, 0, 42, 78, 4)
  },
  lobster: {
    ware: 'oval',
    heaps: [
      ['lobster', 1, 116, 0],
      ['lemon', 3, 38, 64],
      ['shrimp', 4, 42, 62]
    ]
  },
  sushi: {
    ware: 'board',
    heaps: [],
    whole: times(
      8,
      at =>
        `<g transform="translate(${(at % 4) * 40 - 60} ${at < 4 ? -34 : 36}) rotate(${at < 4 ? 8 : 0}) scale(1.150)">${drawn[at < 4 ? (at % 2 ? 'tuna' : 'sushi') : 'maki']}</g>`
    )
  },
  'fried-shrimp': {
    ware: 'plate',
    heaps: [
      ['fried-shrimp', 5, 62, 46],
      ['lemon', 1, 50, 0]
    ]
  },
  oden: {
    ware: 'bowl',
    sauce: '#b3481f',
    heaps: [
      ['blackTofu', 10, 54, 58],
      ['chilli', 6, 40, 56],
      ['scallion', 9, 32, 60]
    ]
  },
  'osmanthus-cake': { ware: 'steamer', heaps: [['cake', 9, 56, 56]] },
  'moon-cake': { ware: 'plate', heaps: [['mooncake', 5, 74, 44]] },
  chestnut: { ware: 'steamer', heaps: [['chestnut', 22, 52, 66]] },
  cookie: { ware: 'plate', heaps: [['cookie', 8, 60, 50]] },
  croissant: {
    ware: 'board',
    heaps: [],
    whole: times(
      6,
      at =>
        `<g transform="translate(${(at % 3) * 59 - 59} ${at < 3 ? -38 : 36}) rotate(${((at * 7) % 5) * 6 - 14}) scale(1.050 1.250)">${drawn.croissant}</g>`
    )
  },
  'salt-roll': { ware: 'board', heaps: [['saltRoll', 4, 92, 48]] },
  pretzel: { ware: 'board', heaps: [['pretzel', 4, 74, 46]] },
  'baguette-bread': {
    ware: 'board',
    heaps: [],
    whole: times(
      3,
      at => `<g transform="translate(${at * 7 - 7} ${at * 44 - 46}) rotate(${at * 5 - 9}) scale(1.600)">${drawn['baguette-bread']}</g>`
    )
  },
  grapes: {
    ware: 'plate',
    heaps: [
      ['grape', 26, 62, 56],
      ['greens', 2, 50, 50]
    ]
  },
  strawberry: { ware: 'bowl', heaps: [['berry', 16, 62, 60]] },
  watermelon: {
    ware: 'plate',
    heaps: [
      ['watermelon', 3, 78, 42],
      ['darkGrape', 7, 42, 52],
      ['berry', 5, 42, 58]
    ]
  },
  'roasted-sweet-potato': { ware: 'steamer', heaps: [['roasted-sweet-potato', 3, 92, 34]] },
  'meat-on-bone': {
    ware: 'plate',
    heaps: [
      ['meat-on-bone', 3, 80, 38],
      ['greens', 3, 40, 58]
    ]
  },
  tangerine: { ware: 'steamer', heaps: [['tangerine', 9, 62, 56]] }
}
