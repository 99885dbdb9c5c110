// @vitest-environment jsdom
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { afterEach, expect, test, vi } from 'vitest';
import { applyConfiguration } from '@/core/settings';
import type { Host, NativeScene } from './host';
import { readResponseScene, type Scene } from './scene';
import { SceneView } from './scene-view';
import { RenderingBoundary } from './screen-error';
import { StepContext, type StepControls } from './step-context';
import { runnerTexts } from './texts';

Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true, matchMedia: () => new EventTarget() });
Element.prototype.scrollIntoView = () => {};
vi.stubGlobal(
  'ResizeObserver',
  class {
    observe() {}
    disconnect() {}
  },
);
const root = createRoot(document.body.appendChild(document.createElement('div')));
const controls = { onNext: vi.fn(), onBack: vi.fn(), onExit: vi.fn() };

afterEach(async () => {
  await act(async () => root.render(null));
  vi.useRealTimers();
  vi.restoreAllMocks();
  vi.clearAllMocks();
});

const sceneOf = (json: object) => readResponseScene({ uuid: '', scene: { next: 'continue', ...json } }).scene;
const formOf = (...base: object[]) =>
  sceneOf({ type: 'composable_scene', data: { section: { base, fixed_footer: [] } } });

function show(scene: Scene, host: Partial<Host> = {}, isInFront = true) {
  const step = { ...controls, host, T: runnerTexts.eng, isInFront } as unknown as StepControls;
  return act(async () =>
    root.render(
      <StepContext value={step}>
        <RenderingBoundary>
          <SceneView scene={scene} />
        </RenderingBoundary>
      </StepContext>,
    ),
  );
}

function tap(name: string) {
  const buttons = [...document.querySelectorAll('button')];
  const found = buttons.find((button) =>
    (button.getAttribute('aria-label') ?? button.textContent).includes(name),
  );
  if (!found) throw new Error(`No button "${name}"`);
  return act(async () => found.click());
}

const typeInto = (field: HTMLInputElement, text: string) =>
  act(async () => {
    Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')?.set?.call(field, text);
    field.dispatchEvent(new Event('input', { bubbles: true }));
  });

const GO = { text: 'Send', theme: '', action: 'next', name: 'go', id: 'yes' };
const link = (link: string, fallback?: string) => ({ ...GO, link, fallback });

test.each([
  ['button-link', link('https://a.example/a%20b c'), 'Send', 'https://a.example/a%20b%20c'],
  ['button-link', link('javascript:pay()', 'https://a.example/'), 'Send', 'https://a.example/'],
  [
    'address',
    { address: 'A & B #2' },
    'Address',
    'https://www.google.com/maps/search/?api=1&query=A+%26+B+%232',
  ],
  ['phone-number', { phone_number: '+225 27' }, 'Phone', 'tel:%2B22527'],
])('%s with %j opens its address', async (type, data, name, address) => {
  const click = vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(() => {});
  await show(formOf({ type, data }));
  await tap(name);
  expect(click.mock.contexts.map(String)).toEqual([address]);
});

test('a code that has run out says so, to the customer and to the engine', async () => {
  vi.useFakeTimers();
  const words = { placeholder: '', expires_in_message: 'In ', expired_message: 'Too late' };
  const code = {
    ...words,
    name: 'otp',
    seems_expired: 'late',
    format: 'numeric',
    countdown: true,
    expires_in_seconds: 90,
  };
  await show(formOf({ type: 'o-otp', data: code }, { type: 'button', data: GO }));
  expect(document.body.textContent).toContain('In 01:30');
  await act(() => vi.advanceTimersByTimeAsync(92_000));
  expect(document.body.textContent).toContain('Too late');
  await tap('Send');
  expect(controls.onNext).toHaveBeenCalledWith({ otp: '', late: true, go: 'yes' });
});

test('a contact with two numbers fills the field with the chosen one', async () => {
  const contacts = [
    { name: 'Ali', phone: ['01'] },
    { name: 'Awa', phone: ['05 05', '+225 07 07'] },
    ...Array.from({ length: 500 }, (_, place) => ({ name: `Yao ${place}`, phone: ['05'] })),
  ];
  const field = { type: 'input', data: { type: 'phoneNumber', name: 'to', label: 'To', theme: '' } };
  await show(formOf(field, { type: 'button', data: GO }), {
    readContacts: async () => ({ contacts, isChoice: false }),
  });
  await tap('Contacts');
  // Only those near the screen are drawn.
  expect(document.querySelector('[aria-setsize]')?.getAttribute('aria-setsize')).toBe('502');
  for (const name of ['Awa', '+225', 'Send']) await tap(name);
  expect(controls.onNext).toHaveBeenCalledWith({ to: '+2250707', go: 'yes' });
});

const PHONE = { type: 'phoneNumber', max_length: 10, authorized_characters: '0123456789' };
const NAME = { type: 'text', authorized_characters: "'NGuessan" };

test.each([
  [PHONE, '+225 07-08-09-10-11', '0708091011'],
  [PHONE, '07/08/09/10/11', '0708091011'],
  [{ ...PHONE, max_length: 13, min_length: 12 }, '00225 0708091011', '2250708091011'],
  [{ type: 'phoneNumber' }, '+221 77 123 45 67', '+221771234567'],
  [{ type: 'phoneNumber' }, '070', '070'],
  [NAME, 'N’Guessan', "N'Guessan"],
  [{ type: 'text' }, 'N’Guessan', 'N’Guessan'],
])('where the service wants %j, "%s" is sent as "%s"', async (rules, typed, sent) => {
  applyConfiguration({ country: 'CI' });
  const data = { name: 'to', label: 'To', theme: '', ...rules };
  await show(formOf({ type: 'input', data }, { type: 'button', data: GO }));
  await typeInto(document.querySelector('input') as HTMLInputElement, typed);
  await vi.waitFor(async () => {
    await tap('Send');
    expect(controls.onNext).toHaveBeenCalledWith({ to: sent, go: 'yes' });
  });
});

test('a chosen option sends the keyboard away, and what is typed behind it is searched for alone', async () => {
  const list = ['Bouaké', 'Daloa', 'Korhogo'].map((label) => ({ id: label, label }));
  await show(formOf({ type: 'dropdown', data: { name: 'town', label: 'Town', theme: '', list } }));
  const field = document.querySelector('input') as HTMLInputElement;
  await act(async () => {
    field.focus();
    field.click();
  });
  await tap('Bouaké');
  expect(document.activeElement).toBe(document.body);
  await typeInto(field, 'Bouakék');
  const options = [...document.querySelectorAll('[role=option]')].map(({ textContent }) => textContent);
  expect(options).toEqual(['Bouaké', 'Korhogo']);
});

test('a row that can’t be read is left out, and the others stay', async () => {
  const list = [{ title: 'First', amount: '1' }, { title: 'Second' }, { title: 'Third', amount: '3' }];
  await show(
    formOf(
      { type: 'merchant-code', data: {} },
      { type: 'o-list-two-line-account', data: { list } },
      { type: 'address', data: { address: 'Plateau' } },
    ),
  );
  expect(document.body.textContent).toMatch(/^First 1Third 3Address Plateau$/);
});

test.each([
  [formOf({ type: 'button', data: {} }), '...rendering error...'],
  [sceneOf({ type: 'take_picture', mode: 3, presigned_url: '' }), 'Not implemented\ntake_picture'],
  [sceneOf({ type: 'constructor' }), 'Not implemented\nconstructor'],
])('what can’t be shown says so, and can be left (%#)', async (scene, words) => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  await show(scene, { hostScenes: {} });
  expect(document.body.textContent).toContain(words);
  await tap('Exit');
  expect(controls.onExit).toHaveBeenCalledWith();
});

test('a native scene hears what happens to its page, and answers it', async () => {
  const heard: string[] = [];
  const create = vi.fn<NativeScene['create']>(() => (method) => void heard.push(method));
  const scene = sceneOf({ type: 'map' });
  const nativeScenes = { map: { create } };
  for (const isInFront of [true, false, true]) await show(scene, { nativeScenes }, isInFront);
  const invokeMethod = create.mock.calls[0]?.[2];
  invokeMethod?.('other', { action: 'next' });
  invokeMethod?.('completion', { action: 'next', form_data: { a: 1 } });
  expect(controls.onNext.mock.calls).toEqual([[{ a: 1 }]]);
  await act(async () => root.render(null));
  expect(heard).toEqual(['didPush', 'didPushNext', 'didPopNext', 'didPop', 'dispose']);
});
