import { colour } from './colours';
import { wordmark } from './logos';
import { at, coin, disc, face, glow, glyph, line, portrait, scanner, shadow, sparkle, svg } from './parts';
import { weave } from './patterns';
import { person } from './people';

const { amber, bark, blue, cream, green, orange, pink, purple, soil, white } = colour;

const tile = (ground: string, content: string) =>
  svg(
    128,
    128,
    `<clipPath id="a"><rect width="128" height="128" rx="12"/></clipPath><g clip-path="url(#a)"><path fill="${ground}" d="M0 0h128v128H0z"/>${weave(6, 6, 'bottom-right', 0.35)}</g>${content}`,
  );

/** Pictures with a size and a ground of their own. */
export const scenes = {
  'atom_iconvideobutton.svg': svg(
    40,
    40,
    `<circle cx="20" cy="20" r="20" fill="#fff" opacity=".92"/>${at(21, 20, glyph('play-fill', soil, 22))}`,
  ),
  'org_qrcodeillustration.svg': tile(
    orange,
    `<rect x="24" y="18" width="80" height="80" rx="12" fill="#fff"/>${at(64, 58, glyph('qr-code-bold', soil, 78))}${at(98, 96, coin(17))}`,
  ),
  'org_piillustration.svg': tile(
    '#3a2560',
    `${at(64, 52, `<circle r="34" fill="${white}"/>${at(-13, 10, wordmark('pi', soil))}`)}${at(64, 104, glyph('arrows-left-right-bold', amber, 34))}`,
  ),
  'qr_code_container.svg': svg(
    220,
    220,
    `<rect x="14" y="14" width="192" height="192" rx="16" fill="#fff"/>${at(110, 110, scanner(212, orange))}`,
  ),
  'patternCamera.svg': svg(
    328,
    208,
    `<rect x="4" y="4" width="320" height="200" rx="16" fill="none" stroke="#000" stroke-opacity=".25" stroke-width="6"/><path d="M4 54V20A16 16 0 0 1 20 4h34M274 4h34a16 16 0 0 1 16 16v34M324 154v34a16 16 0 0 1-16 16h-34M54 204H20a16 16 0 0 1-16-16v-34" fill="none" stroke="#fff" stroke-width="5" stroke-linecap="round"/>`,
  ),
  'tavik_tv_card_bg.svg': svg(
    328,
    160,
    `<path fill="#3a2560" d="M0 0h328v160H0z"/><circle cx="290" cy="150" r="96" fill="${purple}" opacity=".3"/><circle cx="290" cy="150" r="58" fill="${purple}" opacity=".4"/>${at(268, 104, glyph('television-simple-fill', pink, 84), 1, -10)}`,
  ),
  'gaming_card_bg.svg': svg(
    328,
    160,
    `<path fill="#0d4560" d="M0 0h328v160H0z"/><circle cx="290" cy="150" r="96" fill="${blue}" opacity=".3"/><circle cx="290" cy="150" r="58" fill="${blue}" opacity=".4"/>${at(268, 104, glyph('game-controller-fill', amber, 84), 1, -10)}`,
  ),
  'welcome_banner_vux.svg': svg(
    328,
    160,
    `<path fill="#ffc46b" d="M0 0h328v160H0z"/><circle cx="168" cy="62" r="46" fill="#fff3d6"/>
      <path fill="#e58a3a" d="M10 106V74h6V52a9 9 0 0 1 18 0v22h6v32zM44 108V84a17 17 0 0 1 34 0v24zM284 104V42h26v62zM308 104V66h22v38z"/><path fill="#ffc46b" d="M290 50h5v6h-5zM299 50h5v6h-5zM290 62h5v6h-5zM299 62h5v6h-5z"/>
      <path fill="#ff9a3d" d="M0 98c50-18 96-12 140 0s110 8 188-12v74H0z"/>
      ${at(122, 92, `${line('M0 4v-24M0-8l9-10M0-10l-8-8', '#7d3a10', 5)}<path fill="${green}" d="M-30-22c0-17 60-17 60 0 0 5-60 5-60 0z"/>`)}
      ${at(238, 88, `${line('M0 4v-20M0-6l7-8M0-8l-7-7', '#7d3a10', 4)}<path fill="${green}" d="M-24-18c0-14 48-14 48 0 0 4-48 4-48 0z"/>`)}
      <path fill="${orange}" d="M0 134c70-20 130-6 190-8s90-12 138-6v40H0z"/>
      ${at(22, 66, person('awa'), 0.6)}${at(120, 54, person('fatou'), 0.68)}${at(214, 66, person('karim'), 0.6)}`,
  ),
};

const jar = (color: string, level: number, sign: string) => `
  <path fill="#fff" stroke="#e3c9b2" stroke-width="3" d="M-20-40h40v8a26 26 0 0 1 6 16v50a10 10 0 0 1-10 10h-32a10 10 0 0 1-10-10v-50a26 26 0 0 1 6-16z"/>
  <path fill="${color}" d="M-23 ${40 - level}h46v${level - 8}a8 8 0 0 1-8 8h-30a8 8 0 0 1-8-8z"/><rect x="-23" y="-50" width="46" height="12" rx="5" fill="${bark}"/>
  ${at(0, -72, `<circle r="16" fill="${color}"/>${glyph(sign, soil, 20)}`)}`;

/** The pages that introduce the money service's newest part, each in the middle of 240 × 200. */
export const onboarding = {
  onboarding_bm1: `${glow(green)}${at(0, 78, shadow(180))}
    ${at(-62, 30, jar(green, 34, 'house-fill'))}${at(0, 30, jar(amber, 56, 'fork-knife-fill'))}${at(62, 30, jar(pink, 24, 'graduation-cap-fill'))}`,
  onboarding_bm2: `${glow(blue)}${at(0, 82, shadow(130))}
    <rect x="-66" y="-58" width="132" height="130" rx="16" fill="${cream}"/><path fill="${blue}" d="M-50-58H50a16 16 0 0 1 16 16v16H-66v-16a16 16 0 0 1 16-16z"/>${line('M-34-68v18M34-68v18', bark, 9)}
    ${[0, 1, 2].flatMap((row) => [0, 1, 2, 3].map((column) => `<rect x="${-52 + column * 28}" y="${-12 + row * 26}" width="20" height="18" rx="5" fill="${(row * 4 + column) % 5 === 2 ? orange : '#f0d9c4'}"/>`)).join('')}
    ${at(64, 56, disc(green, 'check-bold', 24))}${at(-82, -40, sparkle(amber))}`,
  onboarding_bm3: `${glow(orange)}${line('M-62 28L0-44 62 28z', amber, 5)}${at(0, -46, portrait('salma', '#cdeaf9', 38))}${at(-64, 38, portrait('idriss', '#ffecc2', 38))}${at(64, 38, portrait('fatou', '#d3efdf', 38))}${at(0, 18, coin(20))}`,
  onboarding_bm4: `${glow(purple)}${at(0, 84, shadow(110))}${line('M-28-18v-22a28 28 0 0 1 56 0v22', bark, 12)}<rect x="-58" y="-22" width="116" height="94" rx="20" fill="${purple}"/>${at(0, 18, face('happy'), 1.3)}${at(66, 54, disc(green, 'shield-check-fill', 24))}${at(-84, -30, sparkle(pink))}${at(84, -40, sparkle(amber, 12))}`,
};
