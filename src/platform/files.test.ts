// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { beforeEach, expect, test, vi } from 'vitest';
import {
  converterBase64ToPdf,
  forgetFiles,
  navigateToDownloadedFile,
  setNameFilePDF,
  shareFile,
} from './files';

/** What the phone was given, and how. */
let given: string[] = [];
const share = vi.fn<(data: ShareData) => Promise<void>>();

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
  await forgetFiles();
});

test.each([
  ['Facture 4&#x2F;7', 'Facture 4-7.pdf'],
  ['..\\..\\a:b\n', '..-..-a-b-.pdf'],
  [undefined, '.pdf'],
])('%j names the file %j', (name, fileName) => {
  expect(setNameFilePDF(name)).toBe(fileName);
});

test('the newest document of a name is shared, then forgotten', async () => {
  await converterBase64ToPdf(btoa('old'), 'bill.pdf');
  await converterBase64ToPdf(btoa('new'), 'bill.pdf');
  await shareFile('bill.pdf', 'Juin &amp; juillet');
  expect(given).toEqual(['shared Juin & juillet: new']);
  expect(await navigateToDownloadedFile('bill.pdf')).toBe(false);
});

test('a document that can’t be shared any more is downloaded, one that the customer keeps stays', async () => {
  await converterBase64ToPdf(btoa('bill'), 'bill.pdf');
  share.mockRejectedValueOnce(new DOMException('late', 'NotAllowedError'));
  await shareFile('bill.pdf', 'Bill');
  share.mockRejectedValueOnce(new DOMException('no', 'AbortError'));
  await shareFile('bill.pdf', 'Bill');
  expect(given).toEqual(['downloaded bill.pdf']);
  expect(await navigateToDownloadedFile('bill.pdf')).toBe(true);
});

test('what isn’t base64 is a failure, and nothing is kept', async () => {
  expect((await converterBase64ToPdf('<html>', 'bill.pdf')).isErr()).toBe(true);
  expect(await navigateToDownloadedFile('bill.pdf')).toBe(false);
});
