// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { err, ok } from 'neverthrow';
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { expect, test, vi } from 'vitest';
import { RemoteException } from '@/core/failures';
import { http } from '@/core/http-client';
import { applyConfiguration } from '@/core/settings';
import '@/testing/app-fixture';
import WalletQrCodePage from './wallet-qr-code-page';

vi.mock('./qr-code-dynamic-page', () => ({ CodeTabs: () => null, ScanCodePage: () => null }));
vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

const issued = ok({ status: 200, body: { generatedQr: 'code' } });

test.each([
  ['every 30 seconds until the page closes', true, issued, 3],
  ['no more after a failure', true, err(new RemoteException('timeout')), 1],
  ['never where the configuration is against it', false, issued, 0],
])('the own code is asked for %s', async (_, showMyQrCodeSection, answer, times) => {
  applyConfiguration({ showMyQrCodeSection });
  const send = vi.spyOn(http, 'send').mockClear().mockResolvedValue(answer);
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const root = createRoot(document.createElement('div'));
  act(() => root.render(<WalletQrCodePage />));
  await vi.advanceTimersByTimeAsync(70_000);
  act(() => root.unmount());
  await vi.advanceTimersByTimeAsync(70_000);
  vi.useRealTimers();
  expect(send.mock.calls.map(([{ path }]) => path)).toEqual(Array(times).fill('/resolve-qrcode'));
});
