import { colour } from './colours';
import { wordmark } from './logos';
import {
  at,
  coin,
  disc,
  face,
  glow,
  glyph,
  line,
  phone,
  portrait,
  scanner,
  shadow,
  sparkle,
  svg,
} from './parts';
import { weave } from './patterns';
import { type Name, person } from './people';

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

/** A name in place of a number. */
const alias = `<rect x="-52" y="-17" width="104" height="34" rx="17" fill="${cream}" stroke="${purple}" stroke-width="4"/>${at(-33, 0, disc(purple, 'at-bold', 13))}${line('M-10 0h44', soil, 7)}`;

const smallPhone = (sim: string, screen: string) =>
  at(0, 0, phone(`${at(0, -16, screen)}${at(0, 40, glyph('sim-card-fill', sim, 42))}`), 0.82);

const transfer = (who: Name, ground: string, sign: string, color: string) =>
  `${at(-44, 0, portrait(who, ground, 17))}${line('M-14 0h26', '#e3c9b2', 7)}${at(46, 0, disc(color, sign, 12))}`;

/** The pages that introduce payments to an alias, each in the middle of 240 × 200. */
export const onboarding = {
  onboarding_bm1: `${glow(green)}${at(0, -18, portrait('awa', '#d3efdf', 60))}${at(0, 58, alias)}
    ${at(-80, -36, coin(16))}${at(-92, 8, coin(11))}${at(82, -44, coin(13))}${at(78, 10, disc('#8d67c4', 'phone-slash-fill', 20))}`,
  onboarding_bm2: `${glow(blue)}${at(-58, 84, shadow(80))}${at(58, 84, shadow(80))}
    ${line('M-48-52C-30-80 30-80 48-52M33-52l16 1 1-16', amber, 5)}${at(0, -72, coin(16))}
    ${at(-58, 20, smallPhone(orange, face('happy')))}${at(58, 20, smallPhone(blue, disc(purple, 'at-bold', 24)))}`,
  onboarding_bm3: `${glow(orange)}${at(0, 88, shadow(130))}<rect x="-76" y="-76" width="152" height="160" rx="18" fill="${cream}"/><path fill="${orange}" d="M-58-76H58a18 18 0 0 1 18 18v8H-76v-8a18 18 0 0 1 18-18z"/>${at(-7, -58, wordmark('pi', white), 0.5)}
    ${at(0, -24, transfer('salma', '#cdeaf9', 'arrow-down-left-bold', green))}${at(0, 18, transfer('idriss', '#ffecc2', 'arrow-up-right-bold', orange))}${at(0, 60, transfer('fatou', '#d3efdf', 'arrow-down-left-bold', green))}`,
  onboarding_bm4: `${glow(purple)}${at(0, 84, shadow(110))}${line('M-28-18v-22a28 28 0 0 1 56 0v22', bark, 12)}<rect x="-58" y="-22" width="116" height="94" rx="20" fill="${purple}"/>${at(0, 18, face('happy'), 1.3)}${at(66, 54, disc(green, 'shield-check-fill', 24))}${at(-84, -30, sparkle(pink))}${at(84, -40, sparkle(amber, 12))}`,
};
