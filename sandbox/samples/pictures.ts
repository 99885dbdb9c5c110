/*
 * Draws pictures as SVG text and returns them as data URLs, so showing one needs no image file or
 * request. A scene gives two gradient colours and the shapes of its subject; `picture` sets them
 * on a wide canvas, with a headline if one is given, and `storyPicture` on a tall one with words
 * beneath. Both cut the words into lines themselves, since SVG text does not wrap, and take the
 * reading direction from the script. Words are escaped before they enter the markup, and the
 * finished SVG is encoded last.
 */
import { escaped } from '../kit/formats';

// Small drawings that stand in for the photographs a real backend would send. Each is two colours and a few shapes
// on a canvas of 400 × 250, with its subject in the middle, so that a square crop keeps it.
const SCENES = {
  concert: [
    '#3d1466',
    '#d94f70',
    '<path d="M150 0 90 250h70L175 0zM250 0l60 250h-70L225 0z" fill="#fff" opacity=".2"/><circle cx="200" cy="118" r="17" fill="#1d0a33"/><path d="M172 210v-50q0-20 28-20t28 20v50z" fill="#1d0a33"/><path d="M0 205q25-32 50 0t50 0 50 0 50 0 50 0 50 0 50 0 50 0v45H0z" fill="#1d0a33"/>',
  ],
  football: [
    '#0c7a43',
    '#3fb871',
    '<path d="M0 0h50v250H0zM100 0h50v250h-50zM200 0h50v250h-50zM300 0h50v250h-50z" fill="#fff" opacity=".07"/><circle cx="200" cy="125" r="58" fill="#fff"/><path d="m200 100 24 17-9 28h-30l-9-28z" fill="#16302a"/><path d="M200 100V69M224 117l30-9M215 145l18 25M185 145l-18 25M176 117l-30-9" stroke="#16302a" stroke-width="5"/>',
  ],
  theatre: [
    '#5a0f1c',
    '#b3263e',
    '<path d="M0 0h120Q70 110 60 250H0zM400 0H280q50 110 60 250h60z" fill="#7d1526"/><path d="M148 90q52 22 104 0-4 92-52 92t-52-92z" fill="#ffe3b0"/><path d="M168 122h20M212 122h20M176 148q24 20 48 0" stroke="#5a0f1c" stroke-width="7" fill="none" stroke-linecap="round"/>',
  ],
  film: [
    '#16213e',
    '#3f5f9f',
    '<path d="M125 100h150v90H125z" fill="#f4f4f8"/><path d="m125 100 146-34 6 22-146 34z" fill="#f4f4f8"/><path d="m150 94 18 20M190 85l18 20M230 76l18 20" stroke="#16213e" stroke-width="13"/><path d="m184 128 40 18-40 20z" fill="#e0573e"/>',
  ],
  music: [
    '#0f5f6b',
    '#3bb6a9',
    '<circle cx="200" cy="125" r="78" fill="#0a2d33"/><circle cx="200" cy="125" r="56" fill="none" stroke="#fff" stroke-opacity=".15" stroke-width="3"/><circle cx="200" cy="125" r="26" fill="#ffcf5c"/><circle cx="200" cy="125" r="6" fill="#0a2d33"/>',
  ],
  press: [
    '#8a6d3b',
    '#d9b772',
    '<path d="M130 60h130v140H130z" fill="#fffaf0"/><path d="M146 80h98v12h-98zM146 106h44v40h-44zM200 106h44v6h-44zM200 122h44v6h-44zM200 138h44v6h-44zM146 160h98v6h-98zM146 176h70v6h-70z" fill="#5e4a28"/>',
  ],
  market: [
    '#e58a2c',
    '#ffd27a',
    '<path d="M110 90h180l16 40H94z" fill="#c23b2a"/><path d="M130 90h30l-6 40h-34zM200 90h30l6 40h-36z" fill="#fff"/><path d="M110 130h180v80H110z" fill="#7a4a21"/><circle cx="145" cy="168" r="15" fill="#f4b400"/><circle cx="180" cy="168" r="15" fill="#d3452f"/><circle cx="215" cy="168" r="15" fill="#5fa843"/><circle cx="250" cy="168" r="15" fill="#f4b400"/>',
  ],
  food: [
    '#a83a24',
    '#f29d52',
    '<circle cx="200" cy="128" r="78" fill="#fff7ea"/><circle cx="200" cy="128" r="56" fill="#f6d28c"/><path d="M165 118q35-34 70 0t-35 45-35-45z" fill="#8c3b1a"/><circle cx="226" cy="108" r="11" fill="#5fa843"/><circle cx="172" cy="150" r="9" fill="#d3452f"/>',
  ],
  sea: [
    '#f7a65a',
    '#2f86b8',
    '<circle cx="200" cy="108" r="44" fill="#ffe9b8"/><path d="M0 140q33-16 67 0t67 0 66 0 67 0 67 0 66 0v110H0z" fill="#1f6a98"/><path d="M0 180q33-16 67 0t67 0 66 0 67 0 67 0 66 0v70H0z" fill="#164f74"/>',
  ],
  city: [
    '#26466d',
    '#e9a37a',
    '<path d="M90 250V120h45v130zM145 250V80h50v170zM205 250V110h40v140zM255 250V60h42v190z" fill="#13263e"/><path d="M157 98h10v12h-10zM175 98h10v12h-10zM157 124h10v12h-10zM267 80h10v12h-10zM267 106h10v12h-10zM102 138h10v12h-10zM217 130h10v12h-10z" fill="#ffd77a"/>',
  ],
  phone: [
    '#4b2a7b',
    '#a885d8',
    '<rect x="155" y="45" width="90" height="165" rx="13" fill="#1d1230"/><rect x="163" y="60" width="74" height="132" rx="4" fill="#f2ecff"/><path d="M175 160v-22h11v22zM194 160v-40h11v40zM213 160v-58h11v58z" fill="#7d55b8"/>',
  ],
  home: [
    '#2f6b4f',
    '#a6d49f',
    '<path d="m110 128 90-72 90 72z" fill="#b5472f"/><path d="M130 128h140v80H130z" fill="#fff4df"/><path d="M182 158h36v50h-36z" fill="#7a4a21"/><path d="M170 100a42 42 0 0 1 60 0M183 114a24 24 0 0 1 34 0" fill="none" stroke="#fff" stroke-width="7" stroke-linecap="round"/>',
  ],
  care: [
    '#1b6f8f',
    '#8fd3e0',
    '<path d="M200 50q40 22 72 22 0 98-72 136-72-38-72-136 32 0 72-22z" fill="#fff"/><path d="M188 90h24v26h26v24h-26v26h-24v-26h-26v-24h26z" fill="#1b6f8f"/>',
  ],
  gift: [
    '#8c1d4f',
    '#f08a6c',
    '<path d="M135 115h130v90H135z" fill="#fff4df"/><path d="M125 90h150v32H125z" fill="#fff"/><path d="M188 90h24v115h-24z" fill="#f4b400"/><path d="M200 88q-48 2-42-26 20-22 42 26 22-48 42-26 6 28-42 26z" fill="none" stroke="#f4b400" stroke-width="9" stroke-linejoin="round"/>',
  ],
  person: [
    '#c7643f',
    '#f3c08a',
    '<circle cx="200" cy="100" r="40" fill="#5b3320"/><path d="M120 250q0-92 80-92t80 92z" fill="#20415e"/>',
  ],
} as const;

/**
 * Derived from the table, so a new drawing is a valid scene name at once and a misspelt name does
 * not compile.
 */
export type Scene = keyof typeof SCENES;

/**
 * One Arabic letter is enough to treat the whole text as right-to-left, even when it also holds
 * Latin words or digits. The `u` flag is required for `\p`.
 */
const isArabic = (text: string) => /\p{Script=Arabic}/u.test(text);

/** White words on a shade of their own, as operators draw them into their banners: short lines, beside the subject. */
function headlineOf(text: string): string {
  // Arabic lines begin 24 units from the right edge, 400 - 24 = 376, because with direction 'rtl'
  // x marks the right end of a line. Swapping x1 and x2 turns the shade round, so its dark end
  // stays behind the words.
  const [x, direction, shade] = isArabic(text) ? [376, 'rtl', 'x1="1" x2="0"'] : [24, 'ltr', ''];
  // A line takes up to 13 characters and ends before a space or at the end of the text: 'Watch the
  // Cup live' becomes 'Watch the Cup' and 'live'. A longer word falls to `\S+` and keeps a line to
  // itself, uncut. When nothing matches, `match` returns null, hence the empty list.
  const lines = text.match(/\S.{0,12}(?= |$)|\S+/g) ?? [];
  const words = lines.map((line, place) => {
    // Centres the block on y = 134 with 32 units between lines: one line sits at 134, two at 118
    // and 150.
    const y = 134 + 32 * (place - (lines.length - 1) / 2);
    return `<text x="${x}" y="${y}">${line.replace(/[&<]/g, (sign) => `&#${sign.charCodeAt(0)};`)}</text>`;
  });
  // This gradient is 'b' because `picture` already uses 'a' in the same SVG. The shade fades out
  // at 70 % of the width, and comes before the words so that it lies under them.
  return `<linearGradient id="b" ${shade}><stop stop-opacity=".6"/><stop offset=".7" stop-opacity="0"/></linearGradient><path d="M0 0h400v250H0z" fill="url(#b)"/><g direction="${direction}" fill="#fff" font-family="system-ui,sans-serif" font-size="25" font-weight="700">${words.join('')}</g>`;
}

/** The address of a picture, as a thumbnail's value. */
export function picture(scene: Scene, headline?: string): string {
  // With a headline, the subject shrinks to three quarters and moves to the side opposite the
  // words: its middle, x = 200, lands at 155 + 150 = 305, or at -55 + 150 = 95 for Arabic. An
  // empty headline counts as none.
  const [from, to, subject] = SCENES[scene];
  // The subject makes room for the words.
  const shapes = headline
    ? `<g transform="translate(${isArabic(headline) ? -55 : 155} 34) scale(.75)">${subject}</g>`
    : subject;
  // `slice` fills a box of other proportions by cropping the edges around the middle. SVG paints
  // in order, so the background comes first and the headline last.
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 400 250" preserveAspectRatio="xMidYMid slice"><linearGradient id="a" x2="1" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient><path d="M0 0h400v250H0z" fill="url(#a)"/>${shapes}${headline ? headlineOf(headline) : ''}</svg>`;
  // The encoding is needed because the '#' of a colour would otherwise start the URL's fragment
  // and cut the picture short.
  return `data:image/svg+xml,${encodeURIComponent(svg)}`;
}

/** A page of a story: upright, its words below the picture. */
export function storyPicture(scene: Scene, words: string): string {
  const [from, to, subject] = SCENES[scene];
  // Cuts as `headlineOf` does, but allows 21 characters, as the words have the full width: 'Summer
  // is coming to the beach' gives 'Summer is coming to' and 'the beach'.
  const lines = words.match(/\S.{0,20}(?= |$)|\S+/g) ?? [];
  // Lines run downward from y = 520, the second at 554, below the scene, which ends at 240 + 250 ×
  // .8 = 440.
  const texts = lines.map((line, place) => `<text x="180" y="${520 + 34 * place}">${escaped(line)}</text>`);
  // The scene is 400 × .8 = 320 wide, leaving 20 on each side, and the clip rounds its corners and
  // cuts off shapes that reach beyond it. The path without a fill is black and darkens the
  // background for the white words; the scene is painted after it and keeps its full colours. With
  // the anchor in the middle, x = 180 centres a line in either direction.
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 360 800"><linearGradient id="a" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient><clipPath id="b"><rect width="400" height="250" rx="20"/></clipPath><path d="M0 0h360v800H0z" fill="url(#a)"/><path d="M0 0h360v800H0z" opacity=".35"/><g transform="translate(20 240) scale(.8)" clip-path="url(#b)"><path d="M0 0h400v250H0z" fill="url(#a)"/>${subject}</g><g direction="${isArabic(words) ? 'rtl' : 'ltr'}" text-anchor="middle" fill="#fff" font-family="system-ui,sans-serif" font-size="26" font-weight="700">${texts.join('')}</g></svg>`;
  return `data:image/svg+xml,${encodeURIComponent(svg)}`;
}

/**
 * `Object.keys` is typed as plain strings, so the cast restores the scene names. They come in the
 * order of the table.
 */
export const scenes = Object.keys(SCENES) as Scene[];
