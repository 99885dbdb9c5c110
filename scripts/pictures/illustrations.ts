/*
 * Builds the still illustrations as strings of SVG shapes, keyed by file name and without an `svg`
 * element around them. Coordinates count from the middle, so x runs from -120 to 120 and y from
 * -100 to 100. SVG paints in the order of the text: the glow comes first, then a shadow where
 * there is one, then the subject, with badges and sparkles mostly last, and moving a piece within
 * its string changes what it covers. The strings are made once, on import, and take no theme. The
 * card in `illustration_elligible.svg` defines the id `a`, so a second clip there needs another
 * id.
 */
import { colour } from './colours';
import { moneyMark } from './logos';
import {
  at,
  coin,
  confetti,
  disc,
  face,
  glow,
  glyph,
  line,
  phone,
  portrait,
  scanner,
  shadow,
  shop,
  sparkle,
} from './parts';
import { person } from './people';

/**
 * Fixed colours that don't depend on the theme, shared with the animations. Darker shades of them
 * stand as plain hex values beside the shapes that use them, so a new value in `colour` doesn't
 * reach those: the camera's body is `purple` but its top is #8d67c4, and the card's face is `blue`
 * but its header is #2f8fc4. Change such pairs together.
 */
const { amber, bark, blue, coral, cream, green, orange, pink, purple, soil, white } = colour;

/**
 * One string stands under two names, `atom_illustration_camera_disabled.svg` and
 * `illustration_no_camera.svg`, so an edit here changes both. The top piece ends at y -46, exactly
 * where the body begins; move one and the other has to follow, or a gap opens. The cream circle of
 * radius 40 around y 6 is both the lens and the ground for the sleeping face, so it must come
 * before the face. The coral badge follows the body because it overlaps its lower right corner.
 * The two letters Z shrink as they drift away, from 14 units wide to 8.
 */
const noCamera = `${glow(purple)}${at(0, 84, shadow(130))}
  <path fill="#8d67c4" d="M-34-46l8-14a8 8 0 0 1 7-4h38a8 8 0 0 1 7 4l8 14z"/><rect x="-74" y="-46" width="148" height="104" rx="20" fill="${purple}"/>
  <rect x="46" y="-34" width="16" height="9" rx="4.500" fill="#fff" opacity=".7"/><circle cy="6" r="40" fill="${cream}"/>${at(0, 4, face('asleep'), 1.1)}
  ${at(68, 52, disc(coral, 'camera-slash-bold', 25))}${at(-60, -78, line('M-7-7H7L-7 7H7', purple, 5))}${at(-84, -56, line('M-4-4H4L-4 4H4', purple, 4))}`;

/**
 * The common picture for missing data, messages and calls, which differ only in sign and colour.
 * The pale ring has radius 62 and width 16, so it covers 54 to 70 from the middle, and the disc of
 * radius 42 leaves a gap of 12 inside it. The short line starts at the top of the ring and ends at
 * 24, -57, about 62 from the middle again, so it lies exactly on the ring and fills some 23 of its
 * 360 degrees. It shares the ring's width and radius: change them in both places. One sparkle is
 * amber whatever the colour.
 */
const missing = (sign: string, color: string) =>
  `${glow(color)}<circle r="62" fill="none" stroke="${color}" stroke-opacity=".35" stroke-width="16"/>
  ${line('M0-62a62 62 0 0 1 24 5', color, 16)}<circle r="42" fill="${color}"/>${glyph(sign, soil, 48)}
  ${at(86, -48, sparkle(amber, 9))}${at(-84, 52, sparkle(color, 11))}`;

/**
 * Fixes the sign and its colour so that the two pictures with it can't drift apart; only the size
 * differs. It is 88 on the cream circle of radius 58 and 58 on the phone's screen. It is drawn
 * around the origin, so a caller that wants it elsewhere wraps it in `at`, as the phone does to
 * put it at y 6.
 */
const fingerprint = (size: number) => glyph('fingerprint-bold', orange, size);

/** Each stands in the middle of 240 × 200. */
export const illustrations: Record<string, string> = {
  'atom_illustration_branch.svg': `${glow(orange)}${at(0, 74, shadow(160))}${at(0, 20, shop)}${at(0, -66, glyph('map-pin-fill', coral, 50))}`,
  'atom_illustration_branch_error.svg': `${glow(blue)}
    ${line('M-58 20c-4 34-30 46-26 18M64 28c2 34 26 40 24 14', '#8d67c4', 8)}
    ${at(-50, -4, `${line('M28-13h18M28 13h18', bark, 8)}<rect x="-30" y="-32" width="60" height="64" rx="17" fill="${orange}"/>${at(0, 0, face('oops'), 0.85)}`, 1, -6)}
    ${at(60, -2, `<rect x="-30" y="-32" width="60" height="64" rx="17" fill="${green}"/><rect x="-34" y="-20" width="10" height="12" rx="4" fill="${soil}"/><rect x="-34" y="8" width="10" height="12" rx="4" fill="${soil}"/>${at(2, 0, face('shy'), 0.85)}`, 1, 6)}
    ${line('M12-42v-16M0-38l-9-12M24-38l9-12M10 40v16M-2 38l-8 10M22 38l8 10', amber, 5)}`,
  'atom_illustration_camera_disabled.svg': noCamera,
  'atom_illustration_faceid.svg': `${glow(blue)}${portrait('mariam', '#ffe2c9', 56)}${scanner(152, blue)}`,
  'atom_illustration_male.svg': `${glow(amber)}${portrait('moussa', '#ffecc2', 88)}`,
  'atom_illustration_missingdata.svg': missing('arrows-down-up-bold', purple),
  'atom_illustration_missingsms.svg': missing('chat-text-fill', pink),
  'atom_illustration_missingvoice.svg': missing('phone-fill', green),
  'atom_illustration_referal_myline.svg': `${glow(orange)}
    ${line('M-56-6C-40-60 40-60 56-6', amber, 5)}
    ${at(-58, 22, portrait('fatou', '#d3efdf'))}
    ${at(58, 22, portrait('karim', '#e5daf5'))}
    ${at(0, -48, disc(orange, 'gift-fill', 27))}${at(-96, -46, sparkle(pink))}${at(92, -54, sparkle(blue, 8))}`,
  'atom_illustration_survey.svg': `${glow(green)}${at(0, 84, shadow(110))}
    <rect x="-52" y="-72" width="104" height="150" rx="12" fill="${bark}"/><rect x="-44" y="-62" width="88" height="132" rx="7" fill="${cream}"/><rect x="-20" y="-82" width="40" height="20" rx="8" fill="${amber}"/>
    ${[coral, amber, green].map((color, row) => `${at(-24, -32 + row * 38, `<circle r="13" fill="${color}"/>${at(0, -1, face((['oops', 'shy', 'happy'] as const)[row] ?? 'shy'), 0.45)}`)}${line(`M0 ${-32 + row * 38}h${row === 1 ? 20 : 28}`, '#e3c9b2', 6)}`).join('')}
    ${at(68, 26, `<path fill="${orange}" d="M-7-44h14v66H-7z"/><path fill="${cream}" d="M-7 22H7L0 38z"/><path fill="${soil}" d="M-2.500 32h5L0 38z"/><path fill="${pink}" d="M-7-52a7 7 0 0 1 14 0v8H-7z"/>`, 1, 24)}`,
  'atom_illustration_touchid.svg': `${glow(orange)}<circle r="58" fill="${cream}"/>${fingerprint(88)}${at(50, 46, disc(green, 'check-bold', 20))}`,
  'atom_illustration_unsubscribe_marketplace.svg': `${glow(pink)}${at(0, 84, shadow(110))}
    ${line('M-24-34v-12a24 24 0 0 1 48 0v12', bark, 8)}${line('M48 24c28 2 38-12 38-36', '#d96400', 10)}<path fill="${orange}" d="M-50-36H50a8 8 0 0 1 8 7l8 96a12 12 0 0 1-12 13H-54a12 12 0 0 1-12-13l8-96a8 8 0 0 1 8-7z"/>
    ${at(0, 22, face('shy'), 1.3)}${line('M94-26q8 4 9 13M84-34q-6-1-10 4', amber, 4)}${at(-58, 62, disc('#8d67c4', 'minus-bold', 20))}`,
  'atom_illustration_updateapp.svg': `${glow(purple)}${at(0, 88, shadow(90))}${phone(`${at(0, -8, glyph('arrow-fat-up-fill', purple, 76))}<rect x="-15" y="34" width="30" height="8" rx="4" fill="${purple}" opacity=".5"/>`)}
    ${at(70, -46, sparkle(amber, 14))}${at(-72, -20, sparkle(pink, 12))}${at(76, 34, sparkle(green, 9))}`,
  'illustation_empty_state_notification.svg': `${glow(amber)}
    <circle cy="50" r="17" fill="#d98a00"/><path fill="${amber}" d="M0-66c34 0 50 24 50 54 0 28 6 40 18 50a8 8 0 0 1-5 14H-63a8 8 0 0 1-5-14c12-10 18-22 18-50 0-30 16-54 50-54z"/><circle cy="-68" r="9" fill="${amber}"/>
    ${at(0, -4, face('asleep'), 1.3)}${at(66, -62, line('M-9-9H9L-9 9H9', purple, 6))}${at(92, -36, line('M-5-5H5L-5 5H5', purple, 4.5))}`,
  'illustration_change_secret_code.svg': `${glow(green)}
    ${line('M-26-20v-22a26 26 0 0 1 52 0v22', bark, 11)}<rect x="-52" y="-24" width="104" height="84" rx="18" fill="${green}"/>${at(0, 4, face('happy'), 1.1)}
    <rect x="-66" y="40" width="132" height="38" rx="19" fill="${cream}"/>${[-36, -12, 12, 36].map((x) => `<circle cx="${x}" cy="59" r="6.500" fill="${soil}"/>`).join('')}
    ${at(64, -36, disc(orange, 'arrow-clockwise-bold', 22))}`,
  'illustration_continue_to_branch.svg': `${glow(green)}${at(34, 16, shop, 0.78)}${at(34, -56, glyph('map-pin-fill', coral, 42))}
    <path d="M-76 62c10 26 92 30 114 8" fill="none" stroke="${orange}" stroke-width="6" stroke-linecap="round" stroke-dasharray="1 13"/>
    ${at(-76, 18, portrait('awa', '#ffe2c9', 34))}`,
  'illustration_elligible.svg': `${glow(blue)}${at(0, 74, shadow(150))}
    ${at(0, -4, `<rect x="-76" y="-50" width="152" height="104" rx="14" fill="${blue}"/><rect x="-76" y="-50" width="152" height="26" rx="12" fill="#2f8fc4"/><clipPath id="a"><rect x="-62" y="-14" width="48" height="56" rx="8"/></clipPath><rect x="-62" y="-14" width="48" height="56" rx="8" fill="${cream}"/><g clip-path="url(#a)">${at(-70, -18, person('idriss'), 0.4)}</g>${line('M4-4h52M4 12h52M4 28h30', cream, 7)}`, 1, -5)}
    ${at(70, 48, disc(green, 'check-bold', 25))}`,
  'illustration_error.svg': `${glow(coral)}${at(0, 88, shadow(90))}${at(-6, 0, phone(at(0, -14, face('oops'), 1.15)), 1, -6)}${at(46, 40, disc(coral, 'x-bold', 34))}
    ${line('M-74-42l-11-7M-78-18h-13M62-52l10-9', amber, 6)}`,
  'illustration_no_camera.svg': noCamera,
  'illustration_success.svg': `${glow(green)}${at(0, 88, shadow(90))}${at(-6, 0, phone(at(0, -14, face('happy'), 1.15)), 1, -6)}${at(46, 40, disc(green, 'check-bold', 34))}${confetti}`,
  'illustration_touch_face_id_permission.svg': `${glow(orange)}${at(0, 88, shadow(90))}${phone(`${at(0, 6, fingerprint(58))}`)}
    ${at(74, -34, `<circle r="27" fill="${blue}"/>${glyph('scan-smiley-bold', white, 34)}`)}${at(-72, 34, `<circle r="23" fill="${green}"/>${glyph('lock-key-fill', white, 28)}`)}`,
  'illustration_wallet_blocked.svg': `${glow(coral)}${at(0, 70, shadow(150))}${at(-84, -80, moneyMark, 0.66)}${at(-14, 10, face('oops'), 1.3)}
    ${at(58, 50, disc(coral, 'lock-key-fill', 28))}`,
  'org_empty_scan_event.svg': `${glow(pink)}${scanner(158, orange)}
    ${at(0, 0, `<path fill="${pink}" d="M-58-34H58a8 8 0 0 1 8 8v14a12 12 0 0 0 0 24v14a8 8 0 0 1-8 8H-58a8 8 0 0 1-8-8V12a12 12 0 0 0 0-24v-14a8 8 0 0 1 8-8z"/><path d="M30-26v52" stroke="${soil}" stroke-width="4" stroke-dasharray="1 9" stroke-linecap="round"/>${at(-18, 0, glyph('music-notes-fill', soil, 40))}${at(48, 0, glyph('star-fill', soil, 18))}`, 1, -8)}`,
  'org_illustration_empty_space.svg': `${glow(orange)}${at(0, 78, shadow(130))}
    <path fill="#c9762f" d="M-56-6h112v74a8 8 0 0 1-8 8H-48a8 8 0 0 1-8-8z"/><path fill="#7d4520" d="M-56-6L-40-24h80L56-6z"/><path fill="#e39a52" d="M-56-6h-26l16-24h26zM56-6h26L66-30H40z"/>${at(0, 36, face('shy'), 1.2)}
    <path d="M-14-30c-16-14 0-28 18-30" fill="none" stroke="${amber}" stroke-width="4" stroke-linecap="round" stroke-dasharray="1 8"/>${at(24, -70, `<path fill="${purple}" d="M0 4C-18-14-24 4-14 8-22 18-6 20 0 6z"/><path fill="${pink}" d="M0 4C18-14 24 4 14 8 22 18 6 20 0 6z"/>${line('M0-2V12', soil, 3)}`, 1.2, 24)}`,
  'org_illustration_final_step.svg': `${glow(amber)}<path fill="${green}" d="M-84 26C-52 14-24 46 8 12 36-18 62 0 84 26A88 88 0 0 1-84 26z"/>
    ${line('M34 2V-72', bark, 6)}<path fill="${orange}" d="M37-72c16-8 24 8 42 0v34c-18 8-26-8-42 0z"/>
    <path d="M-52 62c24-16 40 4 56-16s22-20 30-34" fill="none" stroke="#fff" stroke-width="6" stroke-linecap="round" stroke-dasharray="1 13"/>
    ${at(-60, 8, disc(blue, 'check-bold', 17))}${at(-14, 2, disc(blue, 'check-bold', 17))}${at(-62, -50, sparkle(pink))}`,
  'org_illustration_guestmode_myline.svg': `${glow(blue)}${at(0, 88, shadow(90))}${phone(`${at(0, -26, face('happy'), 1.1)}<rect x="-29" y="8" width="58" height="20" rx="10" fill="#fff" stroke="${orange}" stroke-width="3"/>${[-17, -6, 5, 16].map((x) => `<circle cx="${x}" cy="18" r="3" fill="${soil}"/>`).join('')}<rect x="-29" y="36" width="58" height="18" rx="9" fill="${orange}"/>`)}
    ${at(74, -40, `<path fill="${blue}" d="M-26-22h52a10 10 0 0 1 10 10v18a10 10 0 0 1-10 10H-4l-14 13V16h-8a10 10 0 0 1-10-10v-18a10 10 0 0 1 10-10z"/>${at(0, -3, glyph('hand-waving-fill', white, 28))}`)}
    ${at(-76, 26, `<path fill="${amber}" d="M-18-26H8L20-14v38a5 5 0 0 1-5 5h-30a5 5 0 0 1-5-5v-45a5 5 0 0 1 2-5z"/><rect x="-11" y="-4" width="22" height="22" rx="4" fill="#d98a00"/>${line('M0-4v22M-11 7h22', amber, 3)}`, 1, -10)}`,
  'org_illustration_guestmode_mywallet.svg': `${glow(orange)}${at(0, 78, shadow(150))}${at(-84, -72, moneyMark, 0.66)}${at(-14, 26, face('happy'), 1.3)}
    ${at(-38, -66, coin(15))}${at(2, -80, coin(12))}${at(36, -62, coin(16))}${at(84, -34, sparkle(pink))}${at(-92, -22, sparkle(blue, 8))}`,
  'org_illustration_privacy.svg': `${glow(green)}${at(0, 88, shadow(80))}
    <path fill="${green}" d="M0-82c22 14 42 18 62 18a8 8 0 0 1 8 8v42C70 32 38 66 0 80-38 66-70 32-70-14v-42a8 8 0 0 1 8-8c20 0 40-4 62-18z"/><path fill="#000" opacity=".1" d="M0-82c22 14 42 18 62 18a8 8 0 0 1 8 8v42C70 32 38 66 0 80z"/>
    ${at(0, -14, face('happy'), 1.4)}${at(58, 48, disc(orange, 'lock-key-fill', 23))}${at(-84, -44, sparkle(amber))}${at(88, -30, sparkle(blue, 8))}`,
  'org_illustration_waiting.svg': `${glow(amber)}${at(-2, 72, shadow(190))}
    ${line('M-70 14c-20-6-14-34-30-40', blue, 12)}${line('M14 4c32-14 32 46-2 38', '#2f8fc4', 9)}
    <path fill="${blue}" d="M-28-22c32 0 52 20 52 48 0 20-10 36-24 46h-56c-14-10-24-26-24-46 0-28 20-48 52-48z"/><path fill="#2f8fc4" d="M-60-8a32 30 0 0 1 64 0q-32 12-64 0z"/><circle cx="-28" cy="-42" r="7" fill="${amber}"/>${at(-28, 28, face('asleep'), 1.1)}
    <path fill="#cdeaf9" d="M48 14h42l-5 52a6 6 0 0 1-6 6H59a6 6 0 0 1-6-6z"/><path fill="#e39a2d" d="M50 32h38l-3 32a5 5 0 0 1-5 4H58a5 5 0 0 1-5-4z"/><path fill="#fff3d6" d="M50 32h38l-.700 7H50.700z"/>${line('M53 50h32', '#fff3d6', 3)}
    ${line('M61 2c-6-8 6-12 0-22M77 2c-6-8 6-12 0-22', amber, 4)}`,
};
