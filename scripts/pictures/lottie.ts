/*
 * Turns an `Animation` into Lottie JSON, and its opening state into a plain SVG. Each part becomes
 * one layer: its tracks go through `over` into keyframes, and its drawing through `shapes`, which
 * reads the tags, carries styles and transforms down from the groups, and hands each element to
 * `pathOf`, `shape` and `outlines`. It understands only the small SVG that the parts use, not SVG
 * at large. Transforms are worked into the points, so that the layers hold nothing but the
 * movement.
 */
import svgpath from 'svgpath';

const FRAMES_A_SECOND = 30;

/** Values over time: seconds from the start, then the value. The last one equals the first, for a soft loop. */
type Times<Value> = [second: number, value: Value][];

/** A drawing that moves as a whole, around `pivot`. */
export type Part = {
  drawing: string;
  pivot?: [number, number];
  /**
   * Offsets from where the drawing stands; a negative second number lifts it.
   */
  move?: Times<[number, number]>;
  turn?: Times<number>;
  /**
   * One number grows both ways, a pair across and down: [1, 0.1] only flattens.
   */
  grow?: Times<number | [number, number]>;
  fade?: Times<number>;
};

export type Animation = {
  seconds: number;
  viewBox: [left: number, top: number, width: number, height: number];
  /** The hindmost first. */
  parts: Part[];
};

/**
 * The anchor is the pivot, and the position is the pivot counted from the box's top left corner.
 * For a pivot of 36, 66 in a box from -120, -100 that gives 156, 166, so a part at rest stays
 * where it was drawn.
 */
export function lottie({ seconds, viewBox: [left, top, w, h], parts }: Animation): string {
  const op = seconds * FRAMES_A_SECOND;
  const layers = parts.map(({ drawing, pivot: [x, y] = [0, 0], move, turn, grow, fade }, index) => ({
    ty: 4,
    ind: index + 1,
    ip: 0,
    op,
    st: 0,
    ks: {
      a: still([x, y, 0]),
      p: over<[number, number]>(move ?? [[0, [0, 0]]], ([dx, dy]) => [x - left + dx, y - top + dy, 0]),
      r: over(turn ?? [[0, 0]], (degrees) => [degrees]),
      s: over(grow ?? [[0, 1]], (size) => [...[size, size].flat().slice(0, 2), 1].map((part) => part * 100)),
      o: over(fade ?? [[0, 1]], (share) => [share * 100]),
    },
    shapes: shapes(drawing),
  }));
  // Lottie paints the first layer on top while parts list the hindmost first, hence the reversal.
  return JSON.stringify({
    v: '5.7.0',
    fr: FRAMES_A_SECOND,
    ip: 0,
    op,
    w,
    h,
    assets: [],
    layers: layers.reverse(),
  });
}

/** The animation before it begins. */
export function stillOf({ viewBox, parts }: Animation): string {
  // Only the first `fade` value is used, so the other tracks should start at rest for this to
  // match the first frame.
  const drawings = parts.map(({ drawing, fade }) => `<g opacity="${fade?.[0]?.[1] ?? 1}">${drawing}</g>`);
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${viewBox.join(' ')}">${drawings.join('')}</svg>`;
}

const still = (k: number | number[]) => ({ a: 0, k });

/**
 * A single value becomes a constant and several become keyframes.
 */
function over<Value>(times: Times<Value>, toNumbers: (value: Value) => number[]) {
  // The handles ease each stretch, slow at both ends.
  const keyframes = times.map(([second, value]) => ({
    t: Math.round(second * FRAMES_A_SECOND),
    s: toNumbers(value),
    i: { x: 0.55, y: 1 },
    o: { x: 0.45, y: 0 },
  }));
  const [first] = keyframes;
  // Turn and opacity are bare numbers when constant; position and scale stay lists.
  if (first && keyframes.length === 1) return still(first.s.length === 1 ? (first.s[0] ?? 0) : first.s);
  return { a: 1, k: keyframes };
}

/** What an element has from itself and from the groups around it. */
type Look = { attributes: Record<string, string>; transforms: string[]; opacity: number };

/** The shapes of the parts' own plain SVG, the topmost first. */
function shapes(drawing: string): object[] {
  const found: object[] = [];
  // The last entry is the group being read; the first stands for no group at all.
  const groups: Look[] = [{ attributes: {}, transforms: [], opacity: 1 }];
  // Only elements that close themselves are drawn; any other tag opens a group and needs its
  // closing tag.
  for (const [, closing, tag = '', text = '', empty] of drawing.matchAll(/<(\/?)(\w+)([^>]*?)(\/?)>/g)) {
    if (closing) {
      groups.pop();
      continue;
    }
    const around = groups.at(-1) as Look;
    const own = Object.fromEntries(
      [...text.matchAll(/([\w-]+)="([^"]*)"/g)].map(([, name, value]) => [name, value]),
    );
    // An element's own attributes win over inherited ones, but opacity multiplies. Transforms run
    // from the innermost outwards, the order in which they are applied.
    const look = {
      attributes: { ...around.attributes, ...own },
      transforms: own.transform ? [own.transform, ...around.transforms] : around.transforms,
      opacity: around.opacity * Number(own.opacity ?? 1),
    };
    // Added at the front, because Lottie paints the first shape on top.
    if (empty) found.unshift(shape(pathOf(tag, own), look));
    else groups.push(look);
  }
  return found;
}

/** Every kind of shape as a path. */
function pathOf(tag: string, attributes: Record<string, string>): string {
  const of = (name: string) => Number(attributes[name] ?? 0);
  const ellipse = (rx: number, ry: number) =>
    `M${of('cx') - rx} ${of('cy')}a${rx} ${ry} 0 1 1 ${2 * rx} 0a${rx} ${ry} 0 1 1 ${-2 * rx} 0z`;
  switch (tag) {
    case 'path':
      return attributes.d ?? '';
    case 'circle':
      return ellipse(of('r'), of('r'));
    case 'ellipse':
      return ellipse(of('rx'), of('ry'));
    // The corners take `rx` both ways, so it may be at most half the shorter side. With 48 × 15
    // and 7.5 the straight sides are 33 and 0.
    case 'rect': {
      const r = of('rx');
      const [across, down] = [of('width') - 2 * r, of('height') - 2 * r];
      const corner = (x: number, y: number) => (r ? `a${r} ${r} 0 0 1 ${x * r} ${y * r}` : '');
      return `M${of('x') + r} ${of('y')}h${across}${corner(1, 1)}v${down}${corner(-1, 1)}h${-across}${corner(-1, -1)}v${-down}${corner(1, -1)}z`;
    }
    default:
      throw new Error(`An animation can't hold <${tag}>`);
  }
}

function shape(path: string, { attributes, transforms, opacity }: Look) {
  const { stroke, fill = '#000' } = attributes;
  const percent = (name: string) => still(Math.round(opacity * Number(attributes[name] ?? 1) * 100));
  // The points are already scaled but the stroke's width isn't: 6 under scale(0.92) becomes 5.5.
  const scale = transforms.reduce((all, text) => all * Number(/scale\(([\d.]+)/.exec(text)?.[1] ?? 1), 1);
  const it: object[] = outlines(path, transforms);
  // The stroke goes before the fill so that it lies on top, as in SVG.
  if (stroke) {
    it.push({
      ty: 'st',
      c: paint(stroke),
      o: percent('stroke-opacity'),
      w: still(round(Number(attributes['stroke-width'] ?? 1) * scale)),
      lc: attributes['stroke-linecap'] === 'round' ? 2 : 1,
      lj: attributes['stroke-linejoin'] === 'round' ? 2 : 1,
    });
  }
  if (fill !== 'none') {
    const rule = attributes['fill-rule'] === 'evenodd' ? 2 : 1;
    it.push({ ty: 'fl', c: paint(fill), o: percent('fill-opacity'), r: rule });
  }
  const asDrawn = { p: still([0, 0]), a: still([0, 0]), s: still([100, 100]), r: still(0), o: still(100) };
  return { ty: 'gr', it: [...it, { ty: 'tr', ...asDrawn }] };
}

const round = (value: number) => Math.round(value * 10) / 10;

/**
 * Takes hex colours of three or six digits and gives shares of 1: #ff7900 becomes 1, 0.475, 0.
 */
function paint(color: string) {
  const digits = color.length === 4 ? color.replace(/\w/g, '$&$&') : color;
  return still(
    [1, 3, 5]
      .map((start) => round(Number.parseInt(digits.slice(start, start + 2), 16) / 2.55) / 100)
      .concat(1),
  );
}

/** The lines of a path, each as points with a handle in and a handle out. */
function outlines(path: string, transforms: string[]) {
  const lines: { c: boolean; v: number[][]; i: number[][]; o: number[][] }[] = [];
  const point = (x: number, y: number, handle = [0, 0]) => {
    const line = lines.at(-1);
    line?.v.push([round(x), round(y)]);
    line?.i.push(handle);
    line?.o.push([0, 0]);
  };
  const curve = (
    x: number,
    y: number,
    [x1, y1, x2, y2, toX, toY]: [number, number, number, number, number, number],
  ) => {
    // Replaces the empty handle out of the previous point, which is known only now. Handles count
    // from their own point.
    lines.at(-1)?.o.splice(-1, 1, [round(x1 - x), round(y1 - y)]);
    point(toX, toY, [round(x2 - toX), round(y2 - toY)]);
  };
  // Arcs and shorthand curves become full curves here, so the cases below suffice.
  transforms
    .reduce((drawn, transform) => drawn.transform(transform), svgpath(path))
    .abs()
    .unarc()
    .unshort()
    .iterate((segment, _index, x, y) => {
      switch (segment[0]) {
        case 'M':
          lines.push({ c: false, v: [], i: [], o: [] });
          return point(segment[1], segment[2]);
        case 'L':
          return point(segment[1], segment[2]);
        case 'H':
          return point(segment[1], y);
        case 'V':
          return point(x, segment[1]);
        case 'C':
          return curve(x, y, [segment[1], segment[2], segment[3], segment[4], segment[5], segment[6]]);
        case 'Q': {
          const [, cx, cy, toX, toY] = segment;
          // A cubic handle reaches two thirds of the way to the quadratic control point.
          const near = (end: number, control: number) => end + ((control - end) * 2) / 3;
          return curve(x, y, [near(x, cx), near(y, cy), near(toX, cx), near(toY, cy), toX, toY]);
        }
        // What remains is the closing command.
        default: {
          const line = lines.at(-1);
          if (line) line.c = true;
        }
      }
    });
  return lines.map((k) => ({ ty: 'sh', ks: { a: 0, k } }));
}
