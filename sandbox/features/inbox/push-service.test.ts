/*
 * Tests that a transfer is announced to its receiver and that an inbox refuses a request with an
 * unknown key. The push service is imported for its side effects alone.
 */
import { expect, test } from 'vitest';
import { answer } from '../../backend';
import { book, PAYMENT } from '../../operator/books';
import { findOrAddCustomer } from '../../operator/customers';
import { messagesOf } from './messages';
import './push-service';

test('money that arrives is announced to its receiver alone', () => {
  const [customer, receiver] = [findOrAddCustomer('2250707070707'), findOrAddCustomer('2250505050505')];
  // The amount includes the fee: 2 050 less 50 leaves the 2 000 that the message names.
  const transfer = { operation: 'MONEY_TRANSFER', title: PAYMENT, counterpart: '', amount: -2_050, fee: 50 };
  // Taken before the booking, to show afterwards that the sender's inbox hasn't grown.
  const { length } = messagesOf(customer);
  book({ customer, say: ({ en }) => en }, { ...transfer, receiver: receiver.msisdn });
  expect(messagesOf(receiver)[0]?.body.en).toBe('You have received 2 000 FCFA from 07 07 07 07 07.');
  expect(messagesOf(customer)).toHaveLength(length);
});

test('an inbox stays closed without its key', async () => {
  // The key is well formed, so the refusal isn't due to its shape.
  const body = JSON.stringify({ user: '2250707070707', key: 'a'.repeat(64) });
  const response = await answer(
    new Request('http://sandbox/sandbox/servers/push/inbox', { method: 'POST', body }),
  );
  expect(response?.status).toBe(401);
});
