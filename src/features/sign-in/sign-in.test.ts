// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { endSession, remember, session } from '@/api/session';
import { applyConfiguration } from '@/core/settings';
import { language, setLanguage } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import { answer } from '../../../sandbox/backend';
import { findCustomer, resetCustomers } from '../../../sandbox/customers';
import '../../../sandbox/features/global';
import { lastCode } from '../../../sandbox/features/sign-in';
import { verifyNumber } from './sign-in-api';
import { VerifyCodeBloc } from './verify-code-bloc';
import { VerifyNumberBloc } from './verify-number-bloc';

vi.mock('@/navigation/navigate', () => ({ navigate: vi.fn() }));

const AWA = '2250707070707';

let asked: { path: string; body: string }[] = [];
let offline = false;

vi.stubGlobal('fetch', async (url: URL, { method, headers, body }: RequestInit) => {
  if (offline) throw new TypeError('Failed to fetch');
  const path = url.pathname.replace(/^\/api/, '');
  asked.push({ path, body: String(body) });
  return answer(new Request(new URL(path, url), { method, headers, body }));
});
afterAll(() => vi.unstubAllGlobals());

const countOf = (path: string) => asked.filter((request) => request.path === path).length;

beforeEach(async () => {
  applyConfiguration({
    base_url: '/api',
    enable_general_log: false,
    country: 'CI',
    list_lang_supported: ['fr', 'en', 'ar'],
  });
  resetCustomers();
  await endSession();
  await remember({ language: 'en', authMsisdn: undefined, firstLaunch: undefined });
  await setLanguage('en');
  asked = [];
  offline = false;
  vi.mocked(navigate).mockClear();
});

/** The page for a code that has just been sent to Awa. */
async function codePage() {
  await verifyNumber(AWA);
  return new VerifyCodeBloc({ phone: AWA });
}

const idle = (bloc: VerifyCodeBloc | VerifyNumberBloc) =>
  vi.waitFor(() => expect(bloc.state.isBusy).toBe(false));

test('a whole code signs in once, whatever else arrives meanwhile', async () => {
  const bloc = await codePage();
  bloc.typed('12');
  bloc.typed(lastCode(AWA));
  bloc.typed('1234');
  bloc.linked(`https://tavik.example/auth/${lastCode(AWA)}`);
  await vi.waitFor(() => expect(navigate).toHaveBeenCalledWith('/OnBoarding'));

  expect(countOf('/explicit-identify/verify')).toBe(1);
  expect(session).toMatchObject({ msisdn: AWA, isVoreAuthenticated: true, showBottomSheetCollectData: false });
  expect(session.user).toMatchObject({ name: 'Awa Koné', mainMsisdn: AWA });
  expect(countOf('/cashinReferral')).toBe(1);
});
