import { expect, test } from 'vitest';
import { answer } from './backend';
import { control } from './kit/controls';
import { contactChoice, paymentMethodChoice } from './operator/choices';
import { findOrAddCustomer, sharedSlice } from './operator/customers';
import { openSession } from './operator/sessions';

const FORM = {
  'content-type': 'application/json',
  'x-tenantId': 'ci',
  'x-lang-mobile': 'fr',
  'x-release-version': '1.0.0',
};

async function post(path: string, body: object = {}, form: object = FORM) {
  const { access_token } = openSession(findOrAddCustomer('2250707070707'));
  const headers = { ...form, authorization: `Bearer ${access_token}` };
  const response = await answer(
    new Request(`http://sandbox${path}`, { method: 'POST', headers, body: JSON.stringify(body) }),
  );
  return `${response?.status} ${await response?.text()}`;
}

test.each(Object.keys(FORM))('a request without %s is refused', async (name) => {
  const others = Object.fromEntries(Object.entries(FORM).filter(([key]) => key !== name));
  expect(await post('/wallet/verify', {}, others)).toMatch(/^(400|415) /);
  expect(await post('/wallet/verify')).toMatch(/^200 /);
});

test.each([
  ['CONTACT_CHOICE', contactChoice],
  ['PAYMENT_METHOD_CHOICE', paymentMethodChoice],
])('%s shows what the feature of its action declared', async (screenName, declare) => {
  declare('FIRST', () => [{ title: 'of the first' }]);
  declare('SECOND', ({ customer }) => [{ title: customer.firstName }]);
  const ask = (actionType: string) => post('/screens/data', { screenName, actionType });
  expect(await ask('FIRST')).toMatch(/^200 .*of the first/);
  expect(await ask('SECOND')).toMatch(/^200 .*Awa/);
  expect(await ask('THIRD')).toMatch(/^400 /);
  expect(() => declare('FIRST', () => [])).toThrow('twice');
});

test('a feature brings its own controls, and a reset makes its state anew', async () => {
  const stock = sharedSlice(() => ({ left: 3 }));
  control('/sandbox/sell', () => ({ left: --stock().left }));
  await post('/sandbox/sell');
  expect(await post('/sandbox/sell')).toBe('200 {"left":1}');
  await post('/sandbox/reset');
  expect(await post('/sandbox/sell')).toBe('200 {"left":2}');
  expect(await post('/sandbox/buy')).toBe('404 ');
});
