// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { beforeEach, expect, test, vi } from 'vitest';
import { messenger } from '@/design/feedback/messenger';
import { S } from '@/l10n/texts';
import { keptFile } from '@/platform/files';
import { forgetFiles } from '@/platform/kept-files';
import { keepDocument, shareDocument } from './keep-document';

/** What the phone was given, and how. */
let given: string[] = [];
const share = vi.fn<(data: ShareData) => Promise<void>>();
const bill = { title: 'Juin &amp; juillet', content: btoa('%PDF bill') };

beforeEach(async () => {
  given = [];
  share.mockReset().mockImplementation(async ({ files, title }) => {
    given.push(`shared ${title}: ${await files?.[0]?.text()}`);
  });
  Object.assign(navigator, { share, canShare: () => true });
  Object.assign(URL, { createObjectURL: () => 'blob:file', revokeObjectURL: () => {} });
  vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(function (this: HTMLAnchorElement) {
    given.push(`downloaded ${this.download}`);
  });
  messenger.hideSnackbar();
  await forgetFiles();
});

test.each([
  ['Facture 4&#x2F;7', 'Facture 4-7.pdf'],
  ['..\\..\\a:b\n', '..-..-a-b-.pdf'],
  ['', 'document.pdf'],
])('%j is saved as %j', async (title, fileName) => {
  await keepDocument({ ...bill, title });
  expect(given).toEqual([`downloaded ${fileName}`]);
});

test('documents of one title stay apart by their keys, and the newest of a key is kept', async () => {
  await keepDocument({ ...bill, key: 'a', content: btoa('%PDF old') });
  await keepDocument({ ...bill, key: 'a', content: btoa('%PDF new') });
  await keepDocument({ ...bill, key: 'b' });
  expect(await (await keptFile('a'))?.text()).toBe('%PDF new');
});

test('a document that its page’s template has escaped is the same', async () => {
  const content = btoa('%PDF ???').replaceAll('/', '&#x2F;');
  expect(content).toContain('&');
  await keepDocument({ ...bill, key: 'a', content });
  expect(await (await keptFile('a'))?.text()).toBe('%PDF ???');
});

test.each(['', '<html>', btoa('<html>')])(
  '%j is no PDF: nothing is saved, and the customer is told',
  async (content) => {
    expect(await keepDocument({ ...bill, content })).toBe(false);
    expect(given).toEqual([]);
    expect(messenger.state.snackbar?.message).toBe(S.general_error);
  },
);

test('a document that comes too late for its tap is shared at the next one', async () => {
  share.mockRejectedValueOnce(new DOMException('late', 'NotAllowedError'));
  await shareDocument(bill);
  expect(given).toEqual([]);
  messenger.state.dialogs.at(-1)?.onPositive?.();
  await expect.poll(() => given).toEqual(['shared Juin & juillet: %PDF bill']);
});

test('it is saved where the phone can’t share, but not when the customer thinks better of it', async () => {
  share.mockRejectedValueOnce(new DOMException('no', 'AbortError'));
  await shareDocument(bill);
  expect(given).toEqual([]);
  Object.assign(navigator, { canShare: undefined });
  await shareDocument(bill);
  expect(given).toEqual(['downloaded Juin & juillet.pdf']);
});
