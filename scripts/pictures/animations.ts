/*
 * Describes looping pictures as plain data: each scene is a length in seconds, a view box and a
 * list of parts, each an SVG drawing with optional tracks for moving, turning, growing or fading.
 * Small helpers build the parts that recur, the scenes put them together from back to front, and
 * the record at the end gives each one a file name. Nothing is rendered here; `lottie` and
 * `stillOf` take such an `Animation`. A track begins at second 0, ends at the length of its scene
 * and returns to its first value, or the loop would jump. Times within a track must rise.
 */
import { colour } from './colours';
import type { Animation, Part } from './lottie';
import { at, coin, disc, face, glow, glyph, line, phone, shadow, sparkle } from './parts';
import { person } from './people';

const { amber, bark, blue, coral, cream, green, orange, pink, purple, soil, white } = colour;

/**
 * Puts the origin in the middle of 240 × 200, so x runs from -120 to 120 and y from -100 at the
 * top to 100 at the bottom. Later parts cover earlier ones.
 */
const scene = (seconds: number, ...parts: Part[]): Animation => ({
  seconds,
  viewBox: [-120, -100, 240, 200],
  parts,
});
/**
 * Joins drawings that stand still into one part, and so into one layer. Something that must lie
 * between two of them needs a part of its own in the list.
 */
const fixed = (...drawings: string[]): Part => ({ drawing: drawings.join('') });

/** Up and down once in the loop. */
const float = (seconds: number, height: number): Part['move'] => [
  [0, [0, 0]],
  [seconds / 2, [0, -height]],
  [seconds, [0, 0]],
];

/**
 * The offset is added to the place that `at` gives the drawing. Since y grows downwards, a
 * negative height makes it sink first: with -9 it is 9 units lower at half time. Neighbours use
 * opposite signs so that they don't rise together.
 */
const bob = (drawing: string, x: number, y: number, seconds: number, height: number): Part => ({
  drawing: at(x, y, drawing),
  move: float(seconds, height),
});

/** Grows for a moment, `start` seconds after the loop began. */
const pop = (drawing: string, x: number, y: number, start: number, seconds: number, size = 1.25): Part => ({
  drawing: at(x, y, drawing),
  pivot: [x, y],
  grow: [
    [0, 1],
    [start, 1],
    [start + 0.3, size],
    [start + 0.7, 1],
    [seconds, 1],
  ],
});

/**
 * Tail, body and head lie in separate parts, so they share this tone to look like one animal.
 */
const FUR = '#f5913e';

/**
 * The tail comes first so that the body hides its root. The eyes are a part of their own because
 * they blink: they shrink to a tenth in height only, around y -20, their own centre line, at 1.6
 * and 3.1 seconds. They slide 3 units to the left between 1.2 and 2.2, just while the head is held
 * at -4 degrees, so the two tracks must be changed together.
 */
const cat = scene(
  4,
  fixed(glow(amber), at(0, 80, shadow(130))),
  {
    drawing: `${line('M34 66c34 8 50-14 40-38', FUR, 14)}${line('M75 34q0-4-1-6', cream, 14)}`,
    pivot: [36, 66],
    turn: [
      [0, 0],
      [1, 9],
      [2, 0],
      [3, -7],
      [4, 0],
    ],
  },
  fixed(
    `<path fill="${FUR}" d="M-44 78c-8-40 8-66 44-66s52 26 44 66a8 8 0 0 1-8 4h-72a8 8 0 0 1-8-4z"/><path fill="${cream}" d="M-20 82c-6-28 2-46 20-46s26 18 20 46z"/><g fill="${cream}"><ellipse cx="-25" cy="77" rx="15" ry="8"/><ellipse cx="25" cy="77" rx="15" ry="8"/></g>`,
  ),
  {
    drawing: `<path fill="${FUR}" d="M-50-24l-4-46a5 5 0 0 1 8-4l30 22zM50-24l4-46a5 5 0 0 0-8-4L16-52z"/><path fill="${pink}" d="M-44-42l-2-20 16 12zM44-42l2-20-16 12z"/><ellipse cy="-18" rx="54" ry="44" fill="${FUR}"/>
      ${line('M0-60v14M-14-58l3 11M14-58l-3 11', '#d96b1a', 5)}<ellipse cy="0" rx="24" ry="17" fill="${cream}"/>
      <path fill="${soil}" d="M-5-8h10L0-2z"/>${line('M0-3v4q-6 7-11 1M0 1q6 7 11 1', soil, 2.5)}
      <g fill="#ff9a85" opacity=".8"><circle cx="-36" cy="-4" r="6"/><circle cx="36" cy="-4" r="6"/></g>${line('M-44 6l-18 4M-44-2l-19-2M44 6l18 4M44-2l19-2', '#c2591a', 2.5)}`,
    pivot: [0, 20],
    turn: [
      [0, 0],
      [1.2, -4],
      [2.2, -4],
      [3.2, 3],
      [4, 0],
    ],
  },
  {
    drawing: `<g fill="${soil}"><ellipse cx="-22" cy="-20" rx="5.500" ry="7"/><ellipse cx="22" cy="-20" rx="5.500" ry="7"/></g><g fill="#fff"><circle cx="-20" cy="-23" r="2"/><circle cx="24" cy="-23" r="2"/></g>`,
    pivot: [0, -20],
    grow: [
      [0, 1],
      [1.5, 1],
      [1.6, [1, 0.1]],
      [1.75, 1],
      [3, 1],
      [3.1, [1, 0.1]],
      [3.25, 1],
      [4, 1],
    ],
    move: [
      [0, [0, 0]],
      [1.2, [-3, 0]],
      [2.2, [-3, 0]],
      [3.2, [2, 0]],
      [4, [0, 0]],
    ],
  },
);

/**
 * The receipt stands still while the lens wanders over it. Moves are offsets from the start at 40,
 * 14, so after 2 seconds the middle of the lens is at 40 - 58 = -18 and 14 - 30 = -16.
 */
const searching = scene(
  4,
  fixed(
    glow(blue),
    at(-8, 84, shadow(110)),
    `<path fill="${cream}" d="M-58-70a10 10 0 0 1 10-10h80a10 10 0 0 1 10 10V82l-12-8-12 8-13-8-13 8-13-8-13 8-12-8-12 8z"/>${line('M-38-56h50M-38-38h32', '#e3c9b2', 7)}`,
    at(-8, 6, face('shy'), 1.1),
    line('M-38 48h28M8 48h14', '#e3c9b2', 7),
  ),
  {
    drawing: at(
      40,
      14,
      `${line('M22 22l26 26', bark, 13)}<circle r="30" fill="#cdeaf9" fill-opacity=".6" stroke="${orange}" stroke-width="9"/>${line('M-14-6q4-10 14-11', white, 5)}`,
    ),
    move: [
      [0, [0, 0]],
      [1, [-14, -44]],
      [2, [-58, -30]],
      [3, [-44, 14]],
      [4, [0, 0]],
    ],
  },
);

/**
 * The lens swings around 60, 60, close to the end of its handle, so the hand end stays nearly
 * still and the face travels furthest.
 */
const notFound = scene(
  4,
  fixed(glow(purple), at(0, 84, shadow(90))),
  {
    drawing: `${line('M34 30l34 36', bark, 17)}<circle cx="-6" cy="-10" r="54" fill="${cream}" stroke="${purple}" stroke-width="13"/>${at(-6, -12, face('oops'), 1.4)}`,
    pivot: [60, 60],
    turn: [
      [0, 0],
      [1, -6],
      [3, 5],
      [4, 0],
    ],
  },
  bob(glyph('question-mark-bold', amber, 34), 78, -52, 4, 10),
  bob(glyph('question-mark-bold', pink, 26), -90, 34, 4, -9),
);

/**
 * The inner arc starts to fade at 0.5 seconds and the outer one at 1; they come back in the other
 * order, from 3 and 3.2. Both keep a quarter of their strength, so the sign can still be read
 * while the signal is gone.
 */
const offline = scene(
  4,
  fixed(glow(blue), at(0, 84, shadow(110))),
  {
    drawing: line('M-44-38a62 62 0 0 1 88 0', blue, 12),
    fade: [
      [0, 1],
      [1, 1],
      [1.5, 0.25],
      [3, 0.25],
      [3.5, 1],
      [4, 1],
    ],
  },
  {
    drawing: line('M-25-19a36 36 0 0 1 50 0', blue, 12),
    fade: [
      [0, 1],
      [0.5, 1],
      [1, 0.25],
      [3.2, 0.25],
      [3.7, 1],
      [4, 1],
    ],
  },
  bob(
    `<path fill="#a9dbf3" d="M-44 34a26 26 0 0 1-4-52 36 36 0 0 1 66-8 30 30 0 0 1 40 28 17 17 0 0 1-8 32z"/>${at(4, 6, face('oops'), 1.1)}`,
    -2,
    40,
    4,
    5,
  ),
  pop(disc(coral, 'x-bold', 21), 60, 64, 1.2, 4),
);

/**
 * Horizontal centres of the stars. The code below treats index 2 as the large one in the middle,
 * so a change in their number must move that index too.
 */
const stars = [-88, -46, 0, 46, 88];
/**
 * The double minus adds: the outer stars stand at 30 + 2 × 12 = 54 and their neighbours at 42,
 * which makes an arch. They pop from left to right, 0.25 seconds apart. The middle one starts at
 * 0.2 + 2 × 0.25 = 0.7, and the face repeats its times, its size of 1.1 and its pivot 0, 6, so
 * that both swell as one.
 */
const rating = scene(
  3,
  fixed(glow(amber), at(0, 74, shadow(120))),
  ...stars.map((x, index) =>
    pop(
      glyph('star-fill', index === 2 ? orange : amber, index === 2 ? 104 : 46),
      x,
      index === 2 ? 6 : 30 - Math.abs(index - 2) * -12,
      0.2 + index * 0.25,
      3,
      index === 2 ? 1.1 : 1.3,
    ),
  ),
  {
    drawing: at(0, 12, face('happy'), 0.95),
    pivot: [0, 6],
    grow: [
      [0, 1],
      [0.7, 1],
      [1, 1.1],
      [1.4, 1],
      [3, 1],
    ],
  },
  bob(sparkle(pink), -64, -58, 3, 8),
  bob(sparkle(blue), 66, -62, 3, -8),
);

/**
 * A coin that drops 54 units in 0.9 seconds and vanishes in the last 0.2 of them. It jumps back up
 * between 2.5 and 2.6, while still invisible, and then fades in. So `start` can be 1.6 at most,
 * and the loop must last 3 seconds.
 */
const falling = (x: number, start: number): Part => ({
  drawing: at(x, -80, coin(13)),
  move: [
    [0, [0, 0]],
    [start, [0, 0]],
    [start + 0.9, [0, 54]],
    [2.5, [0, 54]],
    [2.6, [0, 0]],
    [3, [0, 0]],
  ],
  fade: [
    [0, 1],
    [start + 0.7, 1],
    [start + 0.9, 0],
    [2.6, 0],
    [3, 1],
  ],
});

/**
 * The coins come before the phone, which therefore covers them where they meet.
 */
const rechargePay = scene(
  3,
  fixed(glow(orange), at(0, 90, shadow(90))),
  falling(-22, 0.2),
  falling(20, 0.9),
  fixed(
    at(
      0,
      16,
      phone(
        `${at(0, -18, face('happy'), 1.1)}<rect x="-24" y="16" width="48" height="15" rx="7.500" fill="${orange}"/>${line('M-20 44h40', '#e3c9b2', 6)}`,
      ),
      0.92,
    ),
  ),
  bob(`<circle r="24" fill="${green}"/>${glyph('phone-plus-fill', white, 30)}`, 76, -8, 3, 8),
  bob(`<circle r="21" fill="${purple}"/>${glyph('receipt-fill', white, 26)}`, -76, 30, 3, -7),
);

/**
 * The lid with its bow turns around -60, 4, near its lower left corner, like a hinge. At -12
 * degrees its right end is some 25 units up; it is shut again from 2.3 seconds until the loop
 * starts over.
 */
const playWin = scene(
  3,
  fixed(
    glow(purple),
    at(0, 84, shadow(130)),
    `<rect x="-54" y="2" width="108" height="78" rx="10" fill="${purple}"/><path fill="${amber}" d="M-11 2h22v78h-22z"/>`,
  ),
  {
    drawing: `<path d="M0-26c-10-30-44-24-34-6 4 7 20 8 34 6 14 2 30 1 34-6 10-18-24-24-34 6z" fill="none" stroke="${amber}" stroke-width="9" stroke-linejoin="round"/><rect x="-64" y="-24" width="128" height="30" rx="8" fill="#8d67c4"/><path fill="#ffca55" d="M-11-24h22V6h-22z"/>`,
    pivot: [-60, 4],
    turn: [
      [0, 0],
      [0.8, 0],
      [1.2, -12],
      [1.8, -10],
      [2.3, 0],
      [3, 0],
    ],
  },
  bob(glyph('star-fill', orange, 30), 78, -46, 3, 12),
  bob(glyph('trophy-fill', amber, 40), -82, -40, 3, 9),
  bob(sparkle(pink, 12), 92, 10, 3, -8),
  bob(sparkle(green), -92, 30, 3, -9),
);

/**
 * A ticket of 60 × 80 around the origin. The arcs of radius 8 bend inwards and bite a notch into
 * both sides, from y -12 to 4.
 */
const ticket = (color: string, sign: string) =>
  `<path fill="${color}" d="M-24-40h48a6 6 0 0 1 6 6v22a8 8 0 0 0 0 16v30a6 6 0 0 1-6 6h-48a6 6 0 0 1-6-6V4a8 8 0 0 0 0-16v-22a6 6 0 0 1 6-6z"/>${at(0, -20, glyph(sign, soil, 26))}`;

/**
 * Both tickets come before the bag, whose top edge is at y 0. Their pivots at y 20 lie behind it,
 * so the tops fan out by 7 degrees while the lower ends stay hidden.
 */
const eventsTickets = scene(
  3,
  fixed(glow(pink), at(0, 88, shadow(110))),
  {
    drawing: at(-26, -20, ticket(pink, 'music-notes-fill'), 1, -12),
    pivot: [-16, 20],
    turn: [
      [0, 0],
      [1.5, -7],
      [3, 0],
    ],
  },
  {
    drawing: at(28, -24, ticket(amber, 'film-slate-fill'), 1, 12),
    pivot: [16, 20],
    turn: [
      [0, 0],
      [1.5, 7],
      [3, 0],
    ],
  },
  fixed(
    `<path fill="${orange}" d="M-54 0H54a8 8 0 0 1 8 7l6 66a10 10 0 0 1-10 11H-58a10 10 0 0 1-10-11l6-66a8 8 0 0 1 8-7z"/>${at(0, 40, face('happy'), 1.3)}`,
  ),
  bob(sparkle(blue), -88, -22, 3, 9),
  bob(sparkle(green, 12), 92, -30, 3, -8),
);

/**
 * One hop of 6 units that takes 0.6 seconds, in a loop of 3.
 */
const dot = (x: number, start: number): Part => ({
  drawing: `<circle cx="${x}" cy="-58" r="5" fill="#fff"/>`,
  move: [
    [0, [0, 0]],
    [start, [0, 0]],
    [start + 0.3, [0, -6]],
    [start + 0.6, [0, 0]],
    [3, [0, 0]],
  ],
});

/**
 * The desk follows the person and the headset in the list, so it covers whatever reaches below y
 * 58. The three dots sit around 76, -58, the middle of the speech bubble, and each sets off when
 * the one before it is at its highest.
 */
const atService = scene(
  3,
  fixed('<circle r="88" fill="#cdeaf9"/>'),
  fixed(
    at(-78, -78, person('mariam'), 0.94),
    at(
      -3,
      -8,
      `${line('M-31 0v-10a31 34 0 0 1 62 0V0', bark, 6)}<rect x="-38" y="-8" width="13" height="22" rx="6" fill="${orange}"/><rect x="25" y="-8" width="13" height="22" rx="6" fill="${orange}"/>${line('M-31 14q2 14 16 15', bark, 4)}<circle cx="-14" cy="29" r="4" fill="${orange}"/>`,
    ),
  ),
  fixed(
    `<rect x="-96" y="58" width="192" height="20" rx="8" fill="#c9762f"/><rect x="-80" y="76" width="160" height="20" rx="4" fill="#a85f22"/>`,
  ),
  fixed(
    `<path fill="${green}" d="M46-82h60a10 10 0 0 1 10 10v28a10 10 0 0 1-10 10H72L56-20v-14H46a10 10 0 0 1-10-10v-28a10 10 0 0 1 10-10z"/>`,
  ),
  dot(60, 0.3),
  dot(76, 0.6),
  dot(92, 0.9),
);

/**
 * One hop of 16 units in half a second. The end at 1.2 is the length of the loading loop, so the
 * two must change together; the last dot lands at 0.8, which leaves a short rest.
 */
const wave = (x: number, color: string, start: number): Part => ({
  drawing: `<circle cx="${x}" cy="44" r="8" fill="${color}"/>`,
  move: [
    [0, [0, 0]],
    [start, [0, 0]],
    [start + 0.25, [0, -16]],
    [start + 0.5, [0, 0]],
    [1.2, [0, 0]],
  ],
});

/**
 * The keys are file names, capitals included. The loading dots skip `scene` because their box is
 * 80 × 80 and counts from its top left corner, not from the middle.
 */
export const animations: Record<string, Animation> = {
  'cat.json': cat,
  'error_network.json': offline,
  'loading.json': {
    seconds: 1.2,
    viewBox: [0, 0, 80, 80],
    parts: [wave(16, orange, 0), wave(40, amber, 0.15), wave(64, purple, 0.3)],
  },
  'not_found.json': notFound,
  'onboarding_at_service.json': atService,
  'onboarding_events_tickets.json': eventsTickets,
  'onboarding_play_win.json': playWin,
  'onboarding_recharge_pay.json': rechargePay,
  'rating.json': rating,
  'Searching.json': searching,
};
