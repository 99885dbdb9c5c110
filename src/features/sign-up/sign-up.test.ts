// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { beforeEach, expect, test, vi } from 'vitest';
import { messageOf } from '@/api/error-messages';
import { remember, session } from '@/api/session';
import * as analytics from '@/core/analytics';
import { isoDay } from '@/core/dates';
import { applyConfiguration } from '@/core/settings';
import { messenger } from '@/design/feedback/messenger';
import { CustomerDetail } from '@/entities/customer-record';
import { S, setLanguage } from '@/l10n/texts';
import * as navigation from '@/navigation/navigate';
import { connectSandbox } from '@/testing/sandbox';
import '../../../sandbox/features/sign-up/sign-up';
import { getPinPadPosition } from '@/templates/pin-pad/keyboard';
import { planFaults } from '../../../sandbox/kit/faults';
import { findOrAddCustomer, resetCustomers } from '../../../sandbox/operator/customers';
import { openSession } from '../../../sandbox/operator/sessions';
import { isCodeAwaited } from './awaited-code';
import { CreateSecretCodeBloc } from './create-secret-code-bloc';
import { type Field, valueIn, withValue } from './form-definition';
import { SelfSubscriptionBloc } from './self-subscription-bloc';
import { activateCustomer } from './sign-up-api';
import { lacksOptionalDetails, lastBirthDate, mistakeOf } from './validation';

const MSISDN = '2250701020304';
const PLAIN = '/self-subscription/save-customer';
const TELCO = '/brivon/self-subscription';
const ACTIVATION = '/self-subscription/activate-customer/0701020304';

const network = connectSandbox();
const navigate = vi.spyOn(navigation, 'navigate').mockReturnValue(undefined);
const track = vi.spyOn(analytics, 'track').mockReturnValue(undefined);

const configure = (form: object = {}, others: object = {}) =>
  applyConfiguration({
    ...{ country: 'CI', enable_general_log: false, specificForm: true },
    ...{ self_subscription: form, self_subscription_telco: form, ...others },
  });

beforeEach(async () => {
  configure();
  resetCustomers();
  navigate.mockClear();
  track.mockClear();
  await setLanguage('en');
  const token = openSession(findOrAddCustomer(MSISDN)).access_token;
  await remember({ token, msisdn: MSISDN, awaitedActivation: undefined });
});

async function open(isBrivon?: boolean) {
  const bloc = new SelfSubscriptionBloc(isBrivon);
  await bloc.load();
  return bloc;
}

const create = async (bloc: SelfSubscriptionBloc) => (await bloc.create()).match(bloc.created, bloc.failed);

const detailOf = (values: Partial<Record<Field, string>>) =>
  Object.entries(values).reduce(
    (detail, [field, value]) => withValue(detail, field as Field, value),
    CustomerDetail.parse({}),
  );

const adult = lastBirthDate();
const minor = new Date(adult.getFullYear(), adult.getMonth(), adult.getDate() + 1);

test.each<[Field, boolean, Partial<Record<Field, string>>, (keyof typeof S)?]>([
  ['lastname', true, { lastname: 'NULL' }, 'required_input'],
  ['lastname', false, {}, undefined],
  ['lastname', false, { lastname: 'فاطمة' }, 'label_latin_letters'],
  ['gender', true, {}, 'required_input'],
  ['gender', true, { gender: 'defaultGender' }, 'required_input'],
  ['birthdate', true, { birthdate: isoDay(adult) }, undefined],
  ['birthdate', true, { birthdate: isoDay(minor) }, 'label_error_birthdate'],
  ['birthdate', true, { birthdate: '1955-00-00' }, 'required_input'],
  ['idDetails', false, { idDetails: '' }, 'required_input'],
  ['idDetails', false, {}, undefined],
  ['insuranceDate', false, { insuranceDate: '2020-01-02' }, undefined],
  [
    'expirationDate',
    false,
    { insuranceDate: '2020-01-02', expirationDate: '2020-01-02' },
    'label_dates_are_invalid',
  ],
  ['expirationDate', true, { insuranceDate: '2020-01-02', expirationDate: '2020-01-03' }, undefined],
])('%s, required: %s, with %j: %s', (field, required, values, mistake) => {
  expect(mistakeOf(field, { [field]: { show: true, required } }, detailOf(values))).toBe(
    mistake && S[mistake],
  );
});

test('a field that may stay empty refuses a text that its list lacks', async () => {
  configure({ nationalities: { show: true, required: false } });
  const bloc = await open(false);
  const verdicts = [undefined, 'CI', 'Atlante'].map((value) => {
    bloc.change('nationalities', value);
    return bloc.onValidate();
  });
  expect(verdicts).toEqual([true, true, false]);
});

test.each([
  [{ address: { show: true, required: false } }, {}, true],
  [{ address: { show: true, required: true } }, { address: '' }, true],
  [{ address: { show: true } }, {}, false],
  [{ address: { required: false } }, {}, false],
  [{ address: { show: true, required: false } }, { address: 'Cocody' }, false],
])('with the form %j, %j lacks optional details: %s', (form, values, lacks) => {
  expect(lacksOptionalDetails(form, detailOf(values))).toBe(lacks);
});

test.each([
  [true, true, 'telco', false],
  [true, false, 'plain', true],
  [undefined, true, 'telco', false],
  [undefined, false, 'plain', true],
])(
  'with a line: %s, specific form: %s, the form is the %s one, after a retry too',
  async (isBrivon, specificForm, name, editInfo) => {
    configure({ gender: 'faulty' }, { specificForm });
    const bloc = await open(isBrivon);
    expect(bloc.state.form).toBeUndefined();
    configure(
      { customBase64: 'plain' },
      { specificForm, self_subscription_telco: { customBase64: 'telco' } },
    );
    await bloc.load();
    expect([bloc.state.form?.customBase64, bloc.editInfo]).toEqual([name, editInfo]);
  },
);

test.each([
  ['short', true, { customerDetail: { identity: { name: 'Aya' } } }, true],
  ['short', true, {}, false],
  ['long', false, { customerDetail: { identity: { name: 'Aya' } } }, false],
])('the %s form (with a line: %s) opens with %j: %s', async (_, isBrivon, answer, opens) => {
  planFaults([{ path: `/self-subscription/${MSISDN}`, status: 200, answer, times: 1 }]);
  const { account, accountFailure } = (await open(isBrivon)).state;
  expect([account !== undefined, accountFailure === undefined]).toEqual([opens, opens]);
});

test.each([
  [PLAIN, true, 201, 'Success', 'Success'],
  [PLAIN, true, 500, 'ContinueToTheBranch', undefined],
  [PLAIN, undefined, 201, 'VerifyOtp', undefined],
  [PLAIN, false, 500, 'Echec', 'Echec'],
  [TELCO, false, 201, 'Success', undefined],
  [TELCO, true, 500, 'ContinueToTheBranch', undefined],
  [TELCO, undefined, 500, 'Echec', undefined],
])(
  '%s with navigationDefault %s and status %i leads to %s',
  async (path, navigationDefault, status, page, told) => {
    configure({ navigationDefault });
    planFaults([{ path, status, times: 1 }]);
    await create(await open(path === TELCO));
    expect(navigate.mock.calls.map(([path]) => path)).toEqual([`/SelfSubscription${page}PagePath`]);
    expect(track.mock.calls.map(([, properties]) => properties?.request_status)).toEqual(told ? [told] : []);
    expect(isCodeAwaited()).toBe(page === 'VerifyOtp');
  },
);

test.each([
  ['sent an hour ago', MSISDN, 1, true],
  ['sent before the phone’s clock was put back', MSISDN, -1, true],
  ['sent a day ago', MSISDN, 24, false],
  ['sent to another customer', '2250707070707', 1, false],
])('a code %s is awaited: %s', async (_, msisdn, hours, isAwaited) => {
  await remember({ awaitedActivation: { msisdn, since: Date.now() - hours * 3_600_000 } });
  expect(isCodeAwaited()).toBe(isAwaited);
});

test('the server looks for a new wallet at once: the app may be closed before the customer goes on', async () => {
  await create(await open(true));
  await vi.waitFor(() => expect(network.asked.at(-1)?.path).toBe('/delete-cache'));
});

test('another try of a line customer is the same call, and shows its own failure', async () => {
  const bloc = await open(true);
  for (const message of ['first', 'second']) {
    planFaults([{ path: TELCO, status: 400, answer: { message }, times: 1 }]);
    await create(bloc);
    expect(bloc.state.failure && messageOf(bloc.state.failure)).toBe(message);
  }
  const creations = network.asked.filter(({ path }) => path === TELCO);
  expect(creations.map(({ body }) => body)).toEqual(['{}', '{}']);
});

test('an account whose answer got lost is not opened twice', async () => {
  const bloc = await open(true);
  planFaults([{ path: TELCO, lost: true, times: 1 }]);
  await create(bloc);
  findOrAddCustomer(MSISDN).secretCode = '0000';
  await create(bloc);
  expect(navigate.mock.lastCall).toEqual(['/SelfSubscriptionSuccessPagePath']);
  expect(network.asked.filter(({ path }) => path === TELCO)).toHaveLength(1);
});

test.each([
  [1, '0000', true],
  [1, '', false],
  // Some servers tell of the wallet before it is activated.
  [0, '0000', false],
])(
  'a refused code after %i lost answers, where the wallet has the code "%s", has served: %s',
  async (times, secretCode, isActive) => {
    const bloc = await open();
    findOrAddCustomer(MSISDN).secretCode = secretCode;
    planFaults([{ path: ACTIVATION, lost: true, times }]);
    await bloc.activate('12345');
    expect((await bloc.activate('12345')).isOk()).toBe(isActive);
    expect(network.asked.filter(({ path }) => path === ACTIVATION)).toHaveLength(2);
  },
);

test('who has an account is not told that another try has opened it', async () => {
  const bloc = await open(true);
  findOrAddCustomer(MSISDN).secretCode = '9036';
  for (let tries = 0; tries < 2; tries++) {
    await create(bloc);
    expect(bloc.state.failure && messageOf(bloc.state.failure)).toBe(S.label_having_account);
  }
  expect(navigate).not.toHaveBeenCalledWith('/SelfSubscriptionSuccessPagePath');
  // The tabs had offered them one.
  bloc.close();
  await vi.waitFor(() => expect(network.asked.at(-1)?.path).toBe('/delete-cache'));
});

test.each([
  ['a creation', PLAIN, async () => open(false).then((bloc) => () => create(bloc))],
  ['an activation', ACTIVATION, async () => () => activateCustomer('1')],
])('%s whose answer got lost is repeated as the same request', async (_, path, prepare) => {
  const send = await prepare();
  planFaults([{ path, lost: true, times: 2 }]);
  for (let tries = 0; tries < 3; tries++) await send();
  await send();
  const ids = network.asked
    .filter((request) => request.path === path)
    .map(({ headers }) => headers.get('x-request-id'));
  expect(ids).toEqual([ids[0], ids[0], ids[0], expect.not.stringMatching(String(ids[0]))]);
});

test('without a country nothing is sent, and the customer is told', async () => {
  configure({}, { country: '' });
  await create(await open());
  expect([network.asked.length, navigate.mock.calls]).toEqual([2, []]);
  expect(messenger.state.snackbar?.message).toBe(S.general_error);
});

test('files travel behind the configured prefix, and only those of the last chosen document', async () => {
  configure({ customBase64: 'prefix:' });
  const bloc = await open(false);
  for (const idType of bloc.state.account?.customerSupportedDocument.slice(0, 2) ?? []) {
    bloc.setIdType(idType);
    expect(bloc.state.photos.join('')).toBe('');
    bloc.addPhoto(`data:image/jpeg;base64,${idType.id}`);
  }
  bloc.setSignature('data:image/png;base64,INK');
  bloc.change('gender', 'miss');
  await bloc.create();
  expect(JSON.parse(network.asked.at(-1)?.body ?? '')).toMatchObject({
    identity: { phoneNumber: '0701020304', gender: 'FEMALE' },
    document: { type: 'PASSPORT', encryptedPhotos: [{ base64Content: 'prefix:PASSPORT', extension: 'jpg' }] },
    signature: { encryptedSignature: { base64Content: 'prefix:INK', extension: '.png', name: 'signature' } },
  });
});

test('a refused activation without the header gives the reason in its body', async () => {
  planFaults([{ path: ACTIVATION, status: 412, answer: { errorMessages: ['Too late', 'More'] }, times: 1 }]);
  expect(messageOf((await activateCustomer('12345'))._unsafeUnwrapErr())).toBe('Too late');
});

test.each([
  ['may have been changed', '0000', 1, 'label_secret_code_change_unknown', '9036'],
  ['is another already', '1379', 0, 'label_secret_code_chosen', '1379'],
] as const)('a provisional secret code that %s is not sent again', async (_, code, times, told, codeNow) => {
  findOrAddCustomer(MSISDN).secretCode = code;
  configure({}, { provisional_secret_code: '0000' });
  const bloc = new CreateSecretCodeBloc();
  await bloc.loadKeyboard();
  const places = getPinPadPosition('9036', [...(bloc.state.keyboard?.seq ?? '')]);
  bloc.newEntered(places);
  planFaults([{ path: `/self-subscription/change-password/${MSISDN}`, lost: true, times }]);
  const ended = bloc.confirmed(places, () => {});
  const dialog = await vi.waitUntil(() => messenger.state.dialogs.findLast(({ open }) => open));
  expect(findOrAddCustomer(MSISDN).secretCode).toBe(codeNow);
  expect(dialog.description).toBe(S[told]);
  dialog.onPositive?.();
  expect(await ended).toBeUndefined();
  expect(navigate).toHaveBeenLastCalledWith('/AppRefresh');
});

test('what the server has told holds nobody up', async () => {
  planFaults([
    {
      path: `/self-subscription/${MSISDN}`,
      status: 200,
      answer: {
        customerDetail: {
          address: { zipCode: '01' },
          document: { creationDate: '2020-01-01', expirationDate: '2020-01-01' },
        },
        customerSupportedDocument: [{ id: 'CNI', documentPages: [] }],
      },
      times: 1,
    },
  ]);
  const bloc = await open();
  expect([bloc.onValidate(), bloc.onValidateIdDetails()]).toEqual([true, true]);
});

test.each([
  [[], true],
  [[{ id: '1', name: 'Low' }], false],
])(
  'without an income level, where the server offers %j, the details pass: %s',
  async (customerSupportedIncomeLevel, pass) => {
    configure({ incomeLevel: { show: true, required: true } });
    const answer = { customerSupportedIncomeLevel, customerSupportedDocument: [{ id: 'CNI' }] };
    planFaults([{ path: `/self-subscription/${MSISDN}`, status: 200, answer, times: 1 }]);
    expect((await open()).onValidateIdDetails()).toBe(pass);
  },
);

const answerWith = (customerDetail: object) =>
  planFaults([
    {
      path: `/self-subscription/${MSISDN}`,
      status: 200,
      answer: { customerDetail, customerSupportedDocument: [{ id: 'CNI' }, { id: 'PASSPORT' }] },
      times: 1,
    },
  ]);

test.each([
  ['CNI', '2999-01-01', { number: 'OLD', expirationDate: '2999-01-01' }],
  ['PASSPORT', '2999-01-01', { number: null, expirationDate: '' }],
  ['CNI', '2020-01-01', { number: null, expirationDate: '' }],
])('whoever shows a %s, where the operator knows a CNI until %s, sends %j', async (id, until, sent) => {
  answerWith({ document: { type: 'CNI', number: 'OLD', expirationDate: until } });
  const bloc = await open(false);
  bloc.setIdType({ id, documentPages: [] });
  await bloc.create();
  expect(JSON.parse(network.asked.at(-1)?.body ?? '').document).toMatchObject({ type: id, ...sent });
});

test('of a line customer whom the operator can’t name, the long form asks for all', async () => {
  answerWith({ birth: { birthDate: '1955' } });
  expect((await open(true)).isTelco).toBe(false);
});

test.each([
  ['is late', true, { delay: 1_500 }],
  ['is lost', false, { lost: true }],
])(
  'where the word on their line %s, whom the operator knows has only to confirm that: %s',
  async (_, isTelco, fault) => {
    planFaults([{ path: '/wallet/verify', times: 1, ...fault }]);
    expect((await open()).isTelco).toBe(isTelco);
  },
);

test('what isn’t shown isn’t asked for', async () => {
  configure({ gender: { show: false, required: true }, incomeLevel: { required: true } });
  const bloc = await open(false);
  expect([bloc.onValidate(), bloc.onValidateIdDetails()]).toEqual([true, true]);
});

test('fields that share a place on the server keep their own texts, and both arrive', async () => {
  configure({ address: { show: true }, district: { show: true }, cityOfResidence: { show: true } });
  answerWith({ address: { address: 'Rue 12', city: 'Abidjan' }, birth: { birthDate: '1955' } });
  const bloc = await open(false);
  expect(valueIn(bloc.state.detail, 'cityOfResidence')).toBe('Abidjan');
  bloc.change('district', 'Cocody');
  expect(valueIn(bloc.state.detail, 'address')).toBe('Rue 12');
  await bloc.create();
  expect(JSON.parse(network.asked.at(-1)?.body ?? '')).toMatchObject({
    address: { address: 'Rue 12, Cocody', city: 'Abidjan' },
    birth: { birthDate: '1955' },
  });
});

test.each([
  [MSISDN, 'data:signed'],
  ['2250707070707', undefined],
])('after a session that has ended over the form, %s finds the signature %s', async (msisdn, signature) => {
  const bloc = await open(false);
  bloc.setSignature('data:signed');
  // Another tab tells of the token and of the number one by one.
  const { token } = session;
  await remember({ token: undefined });
  bloc.close();
  await remember({ msisdn, token });
  expect((await open(false)).state.signature).toBe(signature);
});
