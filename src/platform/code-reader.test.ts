// @vitest-environment jsdom
import type { DetectedBarcode } from 'barcode-detector/ponyfill';
import { expect, test } from 'vitest';
import { aimedAt, frameIn } from './code-reader';

const rect = (x: number, y: number, width: number, height: number) =>
  ({ x, y, width, height }) as DOMRectReadOnly;

const code = (rawValue: string, x: number, y: number, format = 'qr_code') =>
  ({ rawValue, format, boundingBox: rect(x - 20, y - 20, 40, 40) }) as DetectedBarcode;

const placed = <Placed extends Element>(element: Placed, ...place: [number, number, number, number]) =>
  Object.assign(element, { getBoundingClientRect: () => rect(...place) });

test('only a code whose middle lies in the frame counts, and of two the one nearer to its middle', () => {
  const frame = { x: 100, y: 100, width: 100, height: 100 };
  const [barelyIn, barelyOut] = [code('in', 199, 150), code('out', 201, 150)];
  expect(aimedAt([barelyOut], frame)).toBeUndefined();
  expect(aimedAt([barelyOut, barelyIn], frame)).toBe('in');
  expect(aimedAt([barelyIn, code('nearer', 140, 150)], frame)).toBe('nearer');
  expect(aimedAt([code('product', 150, 150, 'ean_13'), barelyIn], frame, 'qr_code')).toBe('in');
});

test.each<[string, [number, number], object]>([
  ['wide', [1280, 720], { x: 560, y: 280, width: 160, height: 160 }],
  ['high', [720, 1280], { x: 270, y: 550, width: 180, height: 180 }],
])(
  'the frame is found in a %s picture, of which the page shows a part',
  (_, [videoWidth, videoHeight], area) => {
    const video = placed(document.createElement('video'), 0, 100, 400, 900 / 2);
    Object.defineProperties(video, {
      videoWidth: { value: videoWidth },
      videoHeight: { value: videoHeight },
    });
    const frame = placed(document.createElement('div'), 150, 275, 100, 100);
    expect(frameIn(video, frame)).toEqual(area);
  },
);
