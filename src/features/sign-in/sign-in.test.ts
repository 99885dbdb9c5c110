// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { beforeEach, expect, test, vi } from 'vitest';
import { endSession, remember, session } from '@/api/session';
import { appBloc } from '@/app-state/app-bloc';
import { track } from '@/core/analytics';
import { applyConfiguration } from '@/core/settings';
import { timePassed } from '@/core/time-passed';
import { S, setLanguage } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import { connectSandbox } from '@/testing/sandbox';
import { planFaults } from '../../../sandbox/kit/faults';
import { resetCustomers } from '../../../sandbox/operator/customers';
import '../../../sandbox/operator/global';
import { lastCode } from '../../../sandbox/features/sign-in/sign-in';
import { authDedud, isCodeAwaited, ResponseLogin, verifyNumber, verifyOTP } from './sign-in-api';
import { startSession } from './start-session';
import { VerifyCodeBloc } from './verify-code-bloc';
import { VerifyNumberBloc } from './verify-number-bloc';

vi.mock('@/navigation/navigate', () => ({ navigate: vi.fn() }));
vi.mock('@/core/analytics', { spy: true });

const AWA = '2250707070707';
const YASMINE = '2250708080808';

const network = connectSandbox();

// Where the sandbox shows its text messages.
vi.spyOn(console, 'log').mockReturnValue();

const countOf = (path: string) => network.asked.filter((request) => request.path === path).length;

beforeEach(async () => {
  applyConfiguration({
    enable_general_log: false,
    country: 'CI',
    list_lang_supported: ['fr', 'en', 'ar'],
  });
  resetCustomers();
  await endSession();
  await remember({ language: 'en', authMsisdn: undefined, firstLaunch: undefined });
  await setLanguage('en');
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
  expect(session).toMatchObject({
    msisdn: AWA,
    isVoreAuthenticated: true,
    user: { name: 'Awa Koné', mainMsisdn: AWA },
  });
  expect(countOf('/cashinReferral')).toBe(1);
});

test.each([
  [200, 'Get Template After Signing In', { WELCOME: 'the customer’s' }],
  [500, 'Failed Get Template After Signing In', undefined],
])(
  'signing in forces its events and drops the guest’s templates, with %i for the new ones',
  async (status, last, templates) => {
    await remember({ templates: { WELCOME: 'a guest’s' } });
    planFaults([{ path: '/templates', times: 1, status, answer: templates }]);
    vi.mocked(track).mockClear();
    const number = new VerifyNumberBloc();
    number.typed('0707070707', { isoCode: 'CI' });
    await number.sendCode();
    const bloc = new VerifyCodeBloc({ phone: AWA });
    await bloc.sendNewCode();
    bloc.typed(lastCode(AWA) === '0000' ? '1111' : '0000');
    await idle(bloc);
    bloc.typed(lastCode(AWA));

    const forced = () => vi.mocked(track).mock.calls.flatMap(([name, , how]) => (how?.force ? [name] : []));
    const steps = ['OTP Selected', 'Resend OTP Button Clicked', 'Connection Failed', 'User Signed In'];
    await vi.waitFor(() => expect(forced().sort()).toEqual([...steps, last].sort()));
    expect(session.templates).toEqual(templates);
  },
);

test('a refused code makes room for the next; one that was lost on the way is sent again as it is', async () => {
  const bloc = await codePage();
  bloc.typed(lastCode(AWA) === '0000' ? '1111' : '0000');
  await idle(bloc);
  expect(bloc.state).toMatchObject({ code: '', errorText: expect.stringContaining('not the right code') });

  network.offline = true;
  bloc.typed(lastCode(AWA));
  await idle(bloc);
  expect(bloc.state).toMatchObject({ code: lastCode(AWA), errorText: S.noInternetException });

  network.offline = false;
  planFaults([{ path: '/explicit-identify/verify', times: 1, status: 503 }]);
  await bloc.verify();
  expect(bloc.state).toMatchObject({ code: lastCode(AWA), errorText: S.general_error });

  await bloc.verify();
  expect(session.msisdn).toBe(AWA);
});

test.each([
  ['/explicit-identify/token', () => verifyNumber(AWA)],
  ['/explicit-identify/verify', () => verifyOTP(AWA, '1234')],
])(
  '%s is the same request again after a lost answer, and a new one once it was heard',
  async (path, send) => {
    planFaults([{ path, times: 1, lost: true }]);
    for (let tries = 0; tries < 3; tries++) await send();
    const ids = network.asked
      .filter((request) => request.path === path)
      .map(({ headers }) => headers.get('x-request-id'));
    expect(ids).toEqual([ids[0], ids[0], expect.not.stringMatching(String(ids[0]))]);
  },
);

test('who leaves the page before the answer is not signed in', async () => {
  const bloc = await codePage();
  bloc.typed(lastCode(AWA));
  bloc.close();
  await vi.waitFor(() => expect(countOf('/explicit-identify/verify')).toBe(1));
  await new Promise((resolve) => setTimeout(resolve));
  expect([session.token, vi.mocked(navigate).mock.calls]).toEqual(['', []]);
});

test.each([
  ['https://tavik.example/auth/4821', '4821'],
  ['https://tavik.example/auth/4821/?from=sms', '4821'],
  ['https://tavik.example/auth/48213', ''],
  ['https://tavik.example/auth?code=4821', ''],
  [undefined, ''],
])('the code in %s', async (link, code) => {
  const bloc = await codePage();
  bloc.linked(link);
  expect(bloc.state.code).toBe(code);
});

test('a sent code serves for five minutes and three attempts', async () => {
  const bloc = await codePage();
  const right = lastCode(AWA);
  const tell = async (code: string) => {
    bloc.typed(code);
    await idle(bloc);
    return bloc.state.errorText;
  };
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 301_000 });
  expect(await tell(right)).toContain('expired');
  vi.useRealTimers();

  const wrong = right === '0000' ? '1111' : '0000';
  await tell(wrong);
  await tell(wrong);
  expect(await tell(wrong)).toContain('Too many');
  expect(await tell(right)).toContain('Too many');
  expect(session.token).toBe('');
});

const MINUTE = 60_000;

test.each([
  ['half a minute ago', -MINUTE / 2, true, 0.5],
  ['long ago', -60 * MINUTE, false, -59],
  ['before the clock was set back a little', 3 * MINUTE, true, 1],
  ['before the clock was set back for good', 60 * MINUTE, false, 1],
])('a code that was sent %s', async (_, sentAfterNow, isAwaited, minutes) => {
  vi.useFakeTimers({ toFake: ['Date'] });
  await remember({ authMsisdn: AWA, codeSentAt: Date.now() + sentAfterNow });
  const { nextCodeAt } = new VerifyCodeBloc({ phone: AWA }).state;
  expect(isCodeAwaited()).toBe(isAwaited);
  expect((nextCodeAt - timePassed()) / MINUTE).toBeCloseTo(minutes);
  vi.useRealTimers();
});

/** What may have happened since Yasmine signed in here and out again. */
const ASKED: [what: string, asked: () => Promise<unknown>, number: string, isAwaited: boolean][] = [
  ['nobody has asked for one', async () => {}, '', false],
  ['Awa was sent one', () => verifyNumber(AWA), AWA, true],
  ['Awa was sent one long ago', () => verifyNumber(AWA).then(() => remember({ codeSentAt: 1 })), AWA, false],
  ['the answer to Awa was lost', () => askAwa({ lost: true }), AWA, false],
  ['Awa was refused', () => askAwa({ status: 403 }), '', false],
  ['Awa was refused another', () => verifyNumber(AWA).then(() => askAwa({ status: 400 })), AWA, true],
  [
    'Awa was refused after Yasmine',
    () => verifyNumber(YASMINE).then(() => askAwa({ status: 403 })),
    YASMINE,
    true,
  ],
  [
    'the answer to Awa was lost after Yasmine’s',
    () => verifyNumber(YASMINE).then(() => askAwa({ lost: true })),
    AWA,
    false,
  ],
  [
    'Awa was sent one and has signed in',
    () =>
      verifyNumber(AWA).then(() => startSession(ResponseLogin.parse({ access_token: 'new', msisdn: AWA }))),
    '',
    false,
  ],
];

const askAwa = (fault: object) => {
  planFaults([{ path: '/explicit-identify/token', times: 1, ...fault }]);
  return verifyNumber(AWA);
};

test.each(ASKED)('the code of a link, when %s', async (_, ask, number, isAwaited) => {
  await remember({ authMsisdn: YASMINE });
  await ask();
  expect([new VerifyCodeBloc({ phone: '' }).msisdn, isCodeAwaited()]).toEqual([number, isAwaited]);
});

test.each([
  ['07 07 07 07 07', 'CI', AWA],
  ['06 12 34 56 78', 'FR', '33612345678'],
  ['27 22 44 55 66', 'CI', undefined],
  ['', 'CI', undefined],
])('a code for "%s" in %s goes to %s', async (text, isoCode, msisdn) => {
  const bloc = new VerifyNumberBloc();
  bloc.typed(text, { isoCode });
  await Promise.all([bloc.sendCode(), bloc.sendCode()]);
  expect(network.asked).toMatchObject(
    msisdn ? [{ path: '/explicit-identify/token', body: JSON.stringify({ msisdn }) }] : [],
  );
  expect(bloc.state.errorText === undefined).toBe(msisdn === AWA);
});

test('what is wrong with a number stays until the customer changes it, not only its blanks', async () => {
  const bloc = new VerifyNumberBloc();
  bloc.typed('0707', { isoCode: 'CI' });
  await bloc.sendCode();
  const { errorText } = bloc.state;
  expect(errorText).toBeTruthy();
  bloc.typed('07 07', { isoCode: 'CI' });
  expect(bloc.state.errorText).toBe(errorText);
  bloc.typed('07 07 0', { isoCode: 'CI' });
  expect(bloc.state.errorText).toBeUndefined();
});

test('the last number is offered again as its owner writes it', async () => {
  await remember({ authMsisdn: AWA });
  const bloc = new VerifyNumberBloc();
  await vi.waitFor(() => expect(bloc.state.text.replaceAll(' ', '')).toBe('0707070707'));
});

test.each([undefined, Number(AWA)])(
  'a code’s answer with the number %s signs its owner in',
  async (msisdn) => {
    const answer = { access_token: 'new', msisdn };
    planFaults([{ path: '/explicit-identify/verify', times: 1, status: 200, answer }]);
    expect((await verifyOTP(AWA, '1234'))._unsafeUnwrap()).toMatchObject({
      access_token: 'new',
      msisdn: AWA,
    });
  },
);

test.each([
  ['the profile’s', 'ar', undefined, 'ar', 0],
  ['the one chosen on the way, of which the server is told', 'ar', true, 'en', 1],
  ['the one chosen on the way, which the profile has already', 'en', true, 'en', 0],
])('the language after signing in is %s', async (_, lang, hasChosenLanguage, expected, tellings) => {
  await remember({ hasChosenLanguage });
  await startSession(ResponseLogin.parse({ access_token: 'new', msisdn: AWA, lang }));
  expect([session.language, session.hasChosenLanguage]).toEqual([expected, undefined]);
  expect(network.asked.filter(({ path }) => path === '/update-language').map(({ body }) => body)).toEqual(
    Array(tellings).fill(JSON.stringify({ lang: expected })),
  );
});

test('whoever signs in after somebody else’s window did begins without anything of theirs', async () => {
  await remember({ token: 'yasmine', msisdn: '2250708080808', codeCopy: { secret: 'hers' } });
  const holders: string[] = [];
  const stop = appBloc.subscribe(({ customer }) => holders.push(customer));
  await startSession(ResponseLogin.parse({ access_token: 'new', msisdn: AWA }));
  stop();
  expect([session.msisdn, session.codeCopy, new Set(holders)]).toEqual([AWA, undefined, new Set(['', AWA])]);
});

test('an answer without a token signs nobody in', async () => {
  planFaults([{ path: '/dedud/token', times: 1, status: 200, answer: { msisdn: AWA, access_token: '' } }]);
  expect((await authDedud()).isErr()).toBe(true);
});

test('nothing that an answer says beside the token and the number keeps its customer out', async () => {
  const answer = {
    msisdn: AWA,
    access_token: 'new',
    gender: 'F',
    name: null,
    email: {},
    collectData: 'false',
  };
  planFaults([{ path: '/dedud/token', times: 1, status: 200, answer }]);
  const login = (await authDedud())._unsafeUnwrap();
  expect(login).toMatchObject({ msisdn: AWA, access_token: 'new', collectData: false });
  expect([login.gender, login.name, login.email, login.showCollectDataBS]).toEqual(Array(4).fill(undefined));
});
