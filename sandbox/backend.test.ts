import { expect, test } from 'vitest';
import { answer } from './backend';
import { control } from './kit/controls';
import { contactChoice, paymentMethodChoice } from './operator/choices';
import { findOrAddCustomer, sharedSlice } from './operator/customers';
import { openSession } from './operator/sessions';

async function post(path: string, body: object = {}) {
  const { access_token } = openSession(findOrAddCustomer('2250707070707'));
  const headers = { authorization: `Bearer ${access_token}` };
  const response = await answer(
    new Request(`http://sandbox${path}`, { method: 'POST', headers, body: JSON.stringify(body) }),
  );
  return `${response?.status} ${await response?.text()}`;
}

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
