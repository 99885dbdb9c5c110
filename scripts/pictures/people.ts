import { colour } from './colours';

const HAIR = '#2a1c17';
const BLUSH =
  '<g fill="#ff5a36" opacity=".22"><circle cx="61" cy="85" r="6"/><circle cx="99" cy="85" r="6"/></g>';

type Person = {
  skin: string;
  clothes: string;
  /** Behind the head, and over it. */
  behind?: string;
  over?: string;
  /** On the clothes. */
  trim?: string;
  bearded?: boolean;
};

/** Head and shoulders on a grid of 160, without a ground. */
function bust({ skin, clothes, behind = '', over = '', trim = '', bearded }: Person): string {
  return `${behind}
    <path fill="${skin}" d="M66 92h28v26a14 14 0 0 1-28 0z"/>
    <path fill="#000" opacity=".14" d="M66 100c8 8 20 8 28 0v8c-8 7-20 7-28 0z"/>
    <path fill="${clothes}" d="M16 164c0-30 20-44 46-48 4 12 32 12 36 0 26 4 46 18 46 48z"/>
    ${trim}
    <circle cx="50" cy="74" r="7" fill="${skin}"/><circle cx="110" cy="74" r="7" fill="${skin}"/>
    <path fill="${skin}" d="M50 62a30 30 0 0 1 60 0v14a30 32 0 0 1-60 0z"/>
    ${bearded ? '' : BLUSH}
    <circle cx="68" cy="74" r="3.4" fill="${HAIR}"/><circle cx="92" cy="74" r="3.4" fill="${HAIR}"/>
    <path fill="none" stroke="${HAIR}" stroke-width="2.6" stroke-linecap="round" d="M62 65q6-4 11-1M87 64q5-3 11 1"/>
    <path fill="none" stroke="#000" stroke-opacity=".25" stroke-width="2.4" stroke-linecap="round" d="M78 81q2 2 4 0"/>
    <path fill="#fff" d="M70 88.500h20a10 9 0 0 1-20 0z"/>
    ${over}`;
}

const dots = (color: string, ...places: [number, number][]) =>
  places.map(([x, y]) => `<circle cx="${x}" cy="${y}" r="3" fill="${color}"/>`).join('');

const people = {
  /** A round afro and hoops. */
  awa: bust({
    skin: '#8a5537',
    clothes: colour.green,
    behind: `<circle cx="80" cy="58" r="46" fill="${HAIR}"/>`,
    trim: `<path fill="none" stroke="${colour.amber}" stroke-width="5" d="M59 117c4 19 38 19 42 0"/>${dots('#fff', [36, 140], [52, 148], [80, 150], [108, 148], [124, 140])}`,
    over: `<path fill="${HAIR}" d="M48 66c0-22 14-34 32-34s32 12 32 34c-5-12-14-18-32-18s-27 6-32 18z"/><g fill="none" stroke="${colour.amber}" stroke-width="3"><circle cx="48" cy="88" r="6"/><circle cx="112" cy="88" r="6"/></g>`,
  }),
  /** A headscarf. */
  salma: bust({
    skin: '#d9a37a',
    clothes: colour.blue,
    behind: `<path fill="#7d5bb5" d="M80 20c30 0 44 22 44 50 0 26 4 40 12 52H24c8-12 12-26 12-52 0-28 14-50 44-50z"/>`,
    over: `<path fill="${colour.purple}" fill-rule="evenodd" d="M80 20c29 0 43 22 43 50 0 24-3 40 5 56-14 10-30 14-48 14s-34-4-48-14c8-16 5-32 5-56 0-28 14-50 43-50zm0 26c-18 0-27 12-27 30 0 20 12 32 27 32s27-12 27-32c0-18-9-30-27-30z"/><path fill="none" stroke="#7d5bb5" stroke-width="3" stroke-linecap="round" d="M52 122c14 10 42 8 58-12"/>`,
  }),
  /** A tied headwrap. */
  fatou: bust({
    skin: '#6a402a',
    clothes: colour.amber,
    behind: `<path fill="#d96400" d="M92 30c12-20 34-20 36-8s-12 22-28 22z"/><path fill="${colour.orange}" d="M88 30c0-18 14-28 24-22s4 24-12 30z"/>`,
    trim: `<path fill="none" stroke="${colour.pink}" stroke-width="6" d="M58 117c4 21 40 21 44 0"/><path fill="none" stroke="${colour.orange}" stroke-width="4" d="M20 150q10-9 20 0t20 0 20 0 20 0 20 0 20 0"/>`,
    over: `<path fill="${colour.orange}" d="M46 62c-4-26 12-42 34-42s38 16 34 42c-10-10-22-14-34-14s-24 4-34 14z"/><path fill="none" stroke="${colour.amber}" stroke-width="4" stroke-linecap="round" d="M50 48c8-14 20-20 34-20M62 50c8-6 20-8 32-7"/><circle cx="50" cy="88" r="4" fill="${colour.amber}"/><circle cx="110" cy="88" r="4" fill="${colour.amber}"/>`,
  }),
  /** Short hair, a beard and an embroidered boubou. */
  moussa: bust({
    skin: '#7a4a30',
    bearded: true,
    clothes: '#2f8fc4',
    trim: `<path fill="none" stroke="${colour.amber}" stroke-width="5" stroke-linejoin="round" d="M60 117l20 32 20-32"/><path stroke="${colour.amber}" stroke-width="4" stroke-linecap="round" d="M80 152v8"/>`,
    over: `<path fill="${HAIR}" d="M49 64c-2-24 12-36 31-36s33 12 31 36c-2-8-5-13-9-16-14 4-30 4-44 0-4 3-7 8-9 16z"/><path fill="${HAIR}" fill-rule="evenodd" d="M50 76c0 24 12 36 30 36s30-12 30-36c-3 6-6 8-12 8-4-3-10-3-18-1-8-2-14-2-18 1-6 0-9-2-12-8zm20 12.500h20a10 9 0 0 1-20 0z"/>`,
  }),
  /** A felt cap and a moustache. */
  karim: bust({
    skin: '#cf9a70',
    clothes: '#f3e3cf',
    trim: `<path fill="none" stroke="#c9a883" stroke-width="4" stroke-linecap="round" d="M62 117c4 12 32 12 36 0M80 126v34"/>`,
    over: `<path fill="${HAIR}" d="M49 70c-1-8 0-16 3-20h56c3 4 4 12 3 20-3-4-4-8-5-12H54c-1 4-2 8-5 12z"/><path fill="#d8432b" d="M50 54c-2-22 8-32 30-32s32 10 30 32c-18-5-42-5-60 0z"/><path fill="#000" opacity=".12" d="M50 54c-.500-4-.500-7 0-10 18-5 42-5 60 0 .500 3 .500 6 0 10-18-5-42-5-60 0z"/><path fill="${HAIR}" d="M80 85c-4-2.500-11-2-14 3 5 1 10 1 14-1 4 2 9 2 14 1-3-5-10-5.500-14-3z"/>`,
  }),
  /** Twists, glasses and a hoodie. */
  idriss: bust({
    skin: '#94603f',
    clothes: colour.orange,
    behind: `<path fill="${HAIR}" d="M42 78c-6-34 10-54 38-54s44 20 38 54z"/>`,
    trim: `<path fill="#d96400" d="M56 118c2 20 46 20 48 0l8 3c-2 30-62 30-64 0z"/><path stroke="#fff" stroke-width="3" stroke-linecap="round" d="M70 136v12M90 136v12"/>`,
    over: `<path fill="${HAIR}" d="M46 62c-2-22 12-34 34-34s36 12 34 34c-8-12-20-17-34-17s-26 5-34 17z"/><path fill="none" stroke="${HAIR}" stroke-width="9" stroke-linecap="round" d="M51 64l2-10M62 54l2-8M74 51l1-8M87 51l-1-8M98 55l-2-8M109 64l-2-10"/><g fill="#fff" fill-opacity=".25" stroke="${colour.soil}" stroke-width="3"><circle cx="67" cy="75" r="10.500"/><circle cx="93" cy="75" r="10.500"/><path fill="none" d="M77.500 74q2.500-2 5 0"/></g>`,
  }),
  /** A high bun. */
  mariam: bust({
    skin: '#a86f49',
    clothes: colour.pink,
    behind: `<circle cx="80" cy="20" r="17" fill="${HAIR}"/><path fill="${HAIR}" d="M46 78c-4-34 10-50 34-50s38 16 34 50z"/>`,
    trim: `<path fill="none" stroke="#fff" stroke-width="4" d="M60 117c4 16 36 16 40 0"/>`,
    over: `<path fill="${HAIR}" d="M49 66c0-24 13-35 31-35s31 11 31 35c-10-3-22-8-29-18-6 10-20 16-33 18z"/><circle cx="50" cy="87" r="3.500" fill="${colour.amber}"/><circle cx="110" cy="87" r="3.500" fill="${colour.amber}"/>`,
  }),
  /** Short hair and a shirt. */
  yao: bust({
    skin: '#5f3a27',
    clothes: colour.purple,
    trim: `<path fill="#fff" d="M60 116l20 20 20-20 6 3-10 22-16-10-16 10-10-22z"/>`,
    over: `<path fill="${HAIR}" d="M49 66c-3-26 11-39 31-39s34 13 31 39c-2-8-4-12-7-16H56c-3 4-5 8-7 16z"/>`,
  }),
};

export type Name = keyof typeof people;
export const person = (name: Name) => people[name];
