/*
 * Composes portraits as SVG strings, either one person with things beside them or a couple by a
 * lake. A person is stacked from parts that share one set of coordinates around the head, and is
 * moved and scaled only afterwards. What the table of looks fixes for a name is taken from there,
 * and the rest is drawn from the dice. Backgrounds are measured in fractions of the frame, so they
 * stretch with it while the figure keeps its proportions.
 */
import { box, diceFor, disc, line, put, shade, shape, sunlight, times, type Dice, type Frame } from './ink'
import { land } from './outdoors'
import { standing } from './things'

/** Draws people: a head about 50 wide above shoulders 100 wide, centred on the origin. */

interface Look {
  /**
   * Chooses the group of haircuts to draw from, adds lashes and thins the brows.
   */
  woman?: boolean
  /** 1 is a child, 3 is an old person. */
  age?: 1 | 2 | 3
  /**
   * When absent, a cut is drawn from `cuts`.
   */
  hair?: keyof typeof hairs
  hat?: keyof typeof hats
  wears?: keyof typeof clothes
  beard?: boolean
  /**
   * False and absent differ: false rules glasses out, while absent leaves them to the dice.
   */
  glasses?: boolean
}

/**
 * The first colour fills the face; the darker second one is for neck, ears, nose and wrinkles, so
 * that they stand out against it.
 */
const skins = [
  ['#f9d5b8', '#eab896'],
  ['#f4c8a4', '#dfa67f'],
  ['#e9b48c', '#d0946b'],
  ['#fbdfc8', '#efc2a4']
] as const
/**
 * Also colours brows and beard. Old people get a fixed grey instead.
 */
const hairColours = ['#2f2320', '#3d2a22', '#54362a', '#6f4630', '#27292f']

/** Each style has a part behind the head and a part over the forehead. */
const hairs = {
  crop: ['', 'M-25-12C-27-42 27-42 25-12 22-20 19-26 12-27 2-25-10-25-17-27-21-24-23-19-25-12z'],
  side: ['', 'M-26-8C-32-46 30-48 26-8 23-14 21-20 18-24 6-18-8-20-13-29-15-20-22-18-26-8z'],
  fringe: ['', 'M-26-6C-30-48 30-48 26-6 24-12 23-14 21-17L13-14 8-18 1-14-6-18-12-14-19-17C-23-14-24-12-26-6z'],
  quiff: ['', 'M-25-10C-30-32-20-46-4-42 8-52 30-40 25-10 22-18 20-24 14-27 4-30-10-22-19-25-22-20-24-16-25-10z'],
  long: ['M-29-8C-34-52 34-52 29-8 30 12 34 26 36 40H-36C-34 26-30 12-29-8z', 'M-26-4C-30-46 30-46 26-4 22-14 14-22 2-31-6-22-20-16-26-4z'],
  bob: [
    'M-30-10C-34-50 34-50 30-10 32 4 31 14 27 18H-27C-31 14-32 4-30-10z',
    'M-27 0C-31-46 31-46 27 0 24-10 22-15 19-19-2-15-12-15-19-19-23-14-25-10-27 0z'
  ],
  bun: ['M-12-44a12 12 0 1 1 24 0 12 12 0 1 1-24 0z', 'M-26-8C-30-46 30-46 26-8 21-20 12-28 0-29-12-28-21-20-26-8z'],
  tail: ['M16-34C44-44 48-2 34 24 30 8 28-8 18-18z', 'M-26-8C-30-46 30-46 26-8 22-18 14-25 4-30-6-22-20-18-26-8z'],
  waves: [
    'M-28-14C-32-50 32-50 28-14 40-6 34 4 38 12 42 22 36 34 26 34H-26C-36 34-42 22-38 12-34 4-40-6-28-14z',
    'M-26-6C-32-46 32-46 26-6 20-12 18-22 8-28-4-18-18-20-26-6z'
  ],
  pigtails: [
    'M-26-18C-48-22-48 10-36 20-30 8-28 0-24-8zM26-18C48-22 48 10 36 20 30 8 28 0 24-8z',
    'M-26-6C-30-46 30-46 26-6 22-14 20-17 18-20H-18C-22-16-24-12-26-6z'
  ],
  thin: ['M-27-8C-29-20-26-26-22-27L-20 0-25 2zM27-8C29-20 26-26 22-27L20 0 25 2z', 'M-20-28C-12-37 12-37 20-28 8-32-8-32-20-28z']
} as const

/**
 * Finished strings in the coordinates of the head, whose crown lies near y -31. They are painted
 * after the front hair and must cover the top of it themselves, as no hair is removed under a hat.
 */
const hats = {
  cook:
    box(-22, -46, 44, 16, '#f3e9dc') +
    shape('M-23-44C-40-50-32-72-16-66-10-78 12-78 17-66 33-72 40-50 23-44z', '#fffaf3') +
    line('M-8-46v-10M8-46v-10', '#e3d6c4', 2),
  pilot:
    shape('M-30-36C-36-56 36-56 30-36L26-28H-26z', '#34465f') +
    shape('M-26-29Q0-38 26-29 18-20 0-21T-26-29z', '#1f2b3d') +
    disc(0, -41, 5, '#e9b24f'),
  helmet:
    shape('M-29-27C-30-60 30-60 29-27z', '#f0b53c') + box(-34, -30, 68, 6, '#d99a2a', 'rx="3"') + line('M-8-50v20M8-50v20', '#f9d684', 4),
  beret: shape('M-28-28C-40-44-8-56 14-50 36-46 34-30 26-27 8-34-10-34-28-28z', '#c24d45') + line('M4-51l3-6', '#c24d45', 4),
  straw: disc(0, -30, 43, '#e0b468', '', 9) + shape('M-22-32C-22-58 22-58 22-32z', '#efca85') + line('M-22-34Q0-28 22-34', '#c9593a', 5),
  cap: shape('M-27-26C-28-52 28-52 27-26z', '#457f92') + shape('M4-28C20-32 40-28 42-22 30-20 14-22 4-23z', '#356779')
} as const

const collar = (colour: string) => shape('M-14 22 0 38-8 46-22 27zM14 22 0 38 8 46 22 27z', colour)
/**
 * Painted over the shoulders and neck but before the face, so the chin covers whatever reaches
 * above it. Each is called with the third tone colour, which only `plain` uses.
 */
const clothes = {
  plain: (colour: string) => line('M-13 25Q0 38 13 25', colour, 5),
  shirt: () => collar('#fffaf3') + line('M0 39V60', '#fffaf3', 2, 'opacity=".5"'),
  // Order matters here: the white shirt front lies lowest, the tie on it, and the lapels cover the
  // edges of both.
  suit: () =>
    shape('M-15 23 0 56 15 23z', '#fffaf3') +
    shape('M-4 30H4L5 54 0 60-5 54z', '#b9473a') +
    shape('M-16 23-24 30-4 60-2 52zM16 23 24 30 4 60 2 52z', '#2f3a4c'),
  apron: () => line('M-17 24-14 60M17 24 14 60', '#fffaf3', 5) + box(-18, 42, 36, 24, '#fffaf3', 'rx="4"'),
  coat: () => shape('M-16 22-34 30-30 62H30L34 30 16 22 0 46z', '#fffaf3') + line('M0 46V62M-18 40q2 12 10 12M20 42v10', '#c6d5d3', 3),
  scarf: () => shape('M-20 20Q0 34 20 20L23 30Q0 44-23 30z', '#d9604a') + shape('M4 34 18 32 16 58H5z', '#c24d45'),
  hood: () => line('M-19 24Q0 46 19 24', '#fffaf3', 8, 'opacity=".55"') + line('M-6 38v12M6 38v12', '#fffaf3', 2.5),
  // The straps run down to y 46, two units below the top of the bib at 44, so no gap shows; the
  // buttons then sit on the joints.
  overalls: () =>
    line('M-20 26-15 46M20 26 15 46', '#345d73', 7) +
    box(-19, 44, 38, 20, '#3f728a') +
    disc(-14, 46, 2.5, '#e9b24f') +
    disc(14, 46, 2.5, '#e9b24f')
} as const

/** Clothes by profession. The name decides all other features. */
const looks: Record<string, Look> = {
  woman: { woman: true },
  man: {},
  girl: { woman: true, age: 1, hair: 'pigtails' },
  boy: { age: 1 },
  'old-man': { age: 3, hair: 'thin', wears: 'shirt', glasses: true },
  'old-woman': { woman: true, age: 3, hair: 'bun', glasses: true },
  'man-beard': { beard: true, hair: 'side' },
  'woman-curly-hair': { woman: true, hair: 'waves', glasses: false },
  'woman-office-worker': { woman: true, hair: 'bob', wears: 'shirt', glasses: false },
  'man-office-worker': { wears: 'suit', hair: 'side' },
  'woman-teacher': { woman: true, wears: 'shirt', glasses: true },
  'woman-artist': { woman: true, hat: 'beret', wears: 'scarf' },
  'man-farmer': { hat: 'straw', wears: 'overalls' },
  'woman-farmer': { woman: true, hat: 'straw', hair: 'pigtails' },
  'woman-cook': { woman: true, hat: 'cook', wears: 'apron' },
  'man-cook': { hat: 'cook', wears: 'scarf' },
  'man-technologist': { glasses: true, wears: 'hood', hair: 'fringe' },
  'woman-technologist': { woman: true, wears: 'hood', hair: 'tail' },
  'man-mechanic': { hat: 'cap', wears: 'overalls' },
  'man-construction-worker': { hat: 'helmet', wears: 'overalls', age: 3 },
  'man-pilot': { hat: 'pilot', wears: 'suit' },
  'woman-health-worker': { woman: true, wears: 'coat', hair: 'tail' },
  'man-health-worker': { wears: 'coat' },
  'woman-scientist': { woman: true, wears: 'coat', glasses: true, hair: 'bun' },
  'woman-student': { woman: true, wears: 'hood' },
  'man-student': { wears: 'hood', hair: 'quiff' },
  'woman-singer': { woman: true, hair: 'long' }
}
/**
 * Looks at own keys only, so a name such as "constructor" is no person. `person` reads its entry
 * without a check, so names should pass here first.
 */
export const isPerson = (name: string) => Object.hasOwn(looks, name)

/**
 * The cuts that may come up by chance. "pigtails" and "thin" are not among them and appear only
 * where `looks` asks for them.
 */
const cuts = { woman: ['long', 'bob', 'bun', 'tail', 'waves'], man: ['crop', 'side', 'fringe', 'quiff'] } as const

/**
 * Returns the bare figure around the origin; the caller places it with `put`. Of the colours only
 * the third is used, for the clothes.
 */
function person(name: string, colours: readonly [string, string, string], dice: Dice): string {
  const look = looks[name]!
  const { woman, age = 2, hat } = look
  const [skin, blush] = dice.one(skins)
  // For an old person no hair colour is drawn, so the dice are asked once less than for others.
  const hairColour = age === 3 ? '#c9c3ba' : dice.one(hairColours)
  // The back part is painted before the body and head, the front part after the face. An empty
  // back is skipped.
  const [back, front] = hairs[look.hair ?? dice.one(woman ? cuts.woman : cuts.man)]
  const glasses = look.glasses ?? dice(0, 1) > 0.75
  const shirt = dice.one(['#d9604a', '#457f92', '#5d8460', '#e0a63f', '#755f99', '#b85c68', '#f3e4cf', '#39536b'])
  // "plain" is listed twice to give it more weight than "shirt".
  const dress = clothes[look.wears ?? dice.one(['plain', 'shirt', 'plain'] as const)]
  // The third smile is a closed path, marked by its final z, and is therefore filled white as an
  // open mouth.
  const smile = dice.one(['M-7 7Q0 14 7 7', 'M-6 8Q1 13 7 6', 'M-8 6Q0 16 8 6z'])
  // Brows that slope down towards the nose look angry.
  const brow = dice(0.8, 2.4)
  // The order is the order of painting, later parts covering earlier ones. Ears come before the
  // face, which hides their inner halves, and the beard comes before the mouth, which would vanish
  // under it otherwise. Parts that do not apply are falsy and are filtered out. Since y grows
  // downwards, a brow value of 2 puts the outer ends at -9, below the inner ones at -11.
  return [
    back && shape(back, hairColour),
    shape('M-49 70C-48 36-30 28-12 25H12C30 28 48 36 49 70z', shirt),
    shape('M-10 8H10V24Q0 37-10 24z', blush),
    dress(colours[2]),
    disc(-24, -4, 5, blush, '', 6.5) + disc(24, -4, 5, blush, '', 6.5),
    shape('M-24-12C-25-38 25-38 24-12 25 8 13 22 0 22S-25 8-24-12z', skin),
    look.beard && shape('M-24-6C-24 12-14 28 0 28S24 12 24-6C20 2 14 2 8 2 2 0-2 0-8 2-14 2-20 2-24-6z', hairColour),
    disc(-15, 5, 5, '#ef9a86', 'opacity=".4"', 3.5) + disc(15, 5, 5, '#ef9a86', 'opacity=".4"', 3.5),
    disc(-9.5, -4, 2.5, '#33231e', '', 3) +
      disc(9.5, -4, 2.5, '#33231e', '', 3) +
      disc(-8.7, -5, 0.8, '#fff') +
      disc(10.3, -5, 0.8, '#fff'),
    woman && line('M-13-6l-2-2M13-6l2-2', '#33231e', 1.6),
    line(`M-14 ${-11 + brow}Q-10-14-5-11M14 ${-11 + brow}Q10-14 5-11`, hairColour, woman ? 1.8 : 2.6),
    line('M0-2Q-3 3 1 3', blush, 2),
    line(smile, '#a8443a', 2.2, smile.endsWith('z') ? 'style="fill:#fff"' : ''),
    age === 3 && line('M-17-1l-4 2M17-1l4 2M-10-19Q0-22 10-19', blush, 1.6),
    shape(front, hairColour) + line('M-17-25Q-10-33 0-34', '#fff', 2.6, 'opacity=".2"'),
    glasses &&
      `<g fill="#fff" fill-opacity=".22" stroke="#4b3830" stroke-width="2"><circle cx="-10" cy="-4" r="7.500"/><circle cx="10" cy="-4" r="7.500"/><path d="M-2.500-5h5"/></g>`,
    hat && hats[hat]
  ]
    .filter(Boolean)
    .join('')
}

/**
 * Each is a decoration in the second tone colour, laid over the plain first one that `portrait`
 * paints before it. They leave most of the area uncovered, so they cannot replace that base.
 */
const grounds: ((frame: Frame) => string)[] = [
  ({ width, height, tone }) => disc(width * 0.5, height * 0.5, Math.min(width, height) * 0.4, tone[1], 'opacity=".55"'),
  ({ width, height, tone }) =>
    shape(
      `M0 ${height * 0.62}Q${width * 0.25} ${height * 0.4} ${width * 0.55} ${height * 0.6}T${width} ${height * 0.5}V${height}H0z`,
      tone[1],
      'opacity=".7"'
    ) + disc(width * 0.78, height * 0.22, Math.min(width, height) * 0.1, '#fff5d8'),
  ({ width, height, tone }) => times(4, at => box(width * (0.06 + at * 0.25), 0, width * 0.12, height, tone[1], 'opacity=".35"')),
  ({ width, height, tone }) =>
    box(width * 0.56, height * 0.08, width * 0.36, height * 0.42, '#eef6f3', `rx="${width * 0.02}"`) +
    line(`M${width * 0.74} ${height * 0.08}v${height * 0.42}M${width * 0.56} ${height * 0.28}h${width * 0.36}`, tone[1], width * 0.014)
]

/** A couple by the lake. */
export function couple(frame: Frame): string {
  const { height, x, size, tone, dice } = frame
  const scale = size * 0.86
  // Each of the two has dice of its own, named by position, so their features take no draws from
  // the frame's dice. With a size of 400 the scale is 344 and they stand about 114 to either side
  // of x, tilted in opposite directions.
  const who = ['man-student', 'woman'].map((name, at) =>
    put(person(name, tone, diceFor(`couple ${at}`)), x + (at - 0.5) * scale * 0.66, height - scale * 0.5, scale, at ? -4 : 4)
  )
  // The lake comes first so that the couple stands in front of it.
  return land({ ground: 'lake', hour: 'dusk' }, { ...frame, dice }) + who.join('')
}

/** A person from the chest up, with the things they care about. */
export function portrait([name = '', ...others]: string[], frame: Frame): string {
  const { width, height, x, tone, dice } = frame
  const isTall = height > width * 1.1
  // Based on the shorter side. A frame of 300 by 400 counts as tall and gives 312, slightly more
  // than its width; a square of 400 gives 344, leaving more room at the sides.
  const size = Math.min(width, height) * (isTall ? 1.04 : 0.86)
  const shelf = others.map((other, at) => {
    // The first thing stands on the right, the second on the left, and a third would take the
    // place of the first. In a frame 400 wide they are centred at x 332 and 64, 52 above the
    // bottom, with a scale of 100.
    const [px, py, scale] = [width * (at % 2 ? 0.16 : 0.83), height - width * 0.13, width * 0.25]
    return shade(px, py + scale * 0.46, scale * 0.5, scale * 0.1) + put(standing(other, []), px, py, scale)
  })
  // The person is drawn from the dice before the ground is picked below, though it is painted
  // later. Things go last, in front of the shoulders.
  const who = person(name, tone, dice)
  return [
    box(0, 0, width, height, tone[0]),
    dice.one(grounds)(frame),
    sunlight(frame, 0.3),
    put(who, x, height - size * 0.52, size),
    ...shelf
  ].join('')
}
