import { expect, test } from 'vitest';
import { ReferralBloc } from './referral-bloc';

test('why friends can’t be invited stays until the last of them is removed', () => {
  const flow = new ReferralBloc({});
  for (const number of ['1', '2', '3']) flow.addContact('', number);
  flow.refuse({ message: 'Invited before', numbers: ['1', '2'] });
  const reasons = ['1', '2'].map((number) => {
    flow.removeContact(number);
    return flow.state.refusal;
  });
  expect(reasons).toEqual(['Invited before', undefined]);
});
