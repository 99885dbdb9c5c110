// @vitest-environment jsdom
import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';
import { expect, test } from 'vitest';
import { Zoom } from './zoom';

const place = document.body.appendChild(document.createElement('main'));
place.getBoundingClientRect = () => new DOMRect(0, 0, 300, 600);
flushSync(() => createRoot(place).render(<Zoom>A picture</Zoom>));
const box = place.firstElementChild as HTMLElement;
box.setPointerCapture = () => {};

const finger = (type: string, pointerId: number, clientX = 0, clientY = 0) => {
  const event = new MouseEvent(`pointer${type}`, { bubbles: true, clientX, clientY });
  box.dispatchEvent(Object.assign(event, { pointerId }));
};
/** Where the point of the content that was at this place is seen now. */
const seen = (x: number, y: number) => {
  const [, dx, dy, scale] = /translate\((.+)px, (.+)px\) scale\((.+)\)/.exec(box.style.transform) ?? [];
  return [150 + (x - 150) * Number(scale) + Number(dx), 300 + (y - 300) * Number(scale) + Number(dy)];
};

test('what is under the fingers stays there while they enlarge it, and one finger moves it up to its edge', () => {
  finger('down', 1, 90, 200);
  finger('down', 2, 110, 200);
  finger('move', 1, 80, 200);
  finger('move', 2, 120, 200);
  expect(seen(100, 200)).toEqual([100, 200]);
  finger('up', 2);
  finger('move', 1, 70, 190);
  expect(seen(100, 200)).toEqual([90, 190]);
  finger('move', 1, 900, 190);
  expect(seen(0, 0)[0]).toBe(0);
  finger('up', 1);
  expect(seen(0, 0)[0]).toBe(0);
});
