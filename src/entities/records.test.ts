import { expect, test } from 'vitest';
import * as z from 'zod/mini';
import { ActionResponseDTO } from './actions';
import { ItemDataCardCover } from './cards';
import { AccessMode, DestinationModel, PinPad } from './destination';
import { ItemMyTransaction } from './list-items';
import { BodyRatingReview } from './reviews';
import { StructuresDto } from './structure';
import { Thumbnail } from './thumbnail';
import { UserInf } from './user';
import { VerifySecretCodeData } from './verifications';

test.each([
  [PinPad, { mode: 'OTHER' }, { pinPadMode: 'WRITE' }],
  [AccessMode, { mode: 'guest', accessTo: 7 }, { mode: '', accessTo: '' }],
  [ItemDataCardCover, { byPassType: 'OTHER', status: 'soldout' }, { contactMode: 'MY_NUMBER', status: '' }],
  [ItemMyTransaction, { priceColor: 'RED', status: 'burn' }, { priceColor: 'BLACK', status: '' }],
  [ActionResponseDTO, { subscriptionStatus: 'DONE' }, { subscriptionStatus: '' }],
  [
    ActionResponseDTO,
    { screenData: { title: 'Done', lastPassRequest: { screenNames: 'MY_LINE' } } },
    { screenData: { title: 'Done' } },
  ],
  [StructuresDto, { checkEmpty: 'TRUE', codeStatus: 200.9 }, { checkEmpty: false, codeStatus: 200 }],
  [DestinationModel, { index: '2', subIndex: 2.5 }, { index: 2, subIndex: undefined }],
  [UserInf, { collectData: null }, { collectData: false, name: '', email: '' }],
  [VerifySecretCodeData, { subTitle: 'a', description: 'b' }, { showTitle: true }],
])('what the app does not know reads as its fallback: %#', (record, json, expected) => {
  expect(record.parse(json)).toMatchObject(expected);
});

test.each([{ currency: 'FCFA' }, { key: 'FCFA' }, { currency: '952', key: 'FCFA' }])(
  'an amount with %j is one in FCFA',
  (currency) => {
    const { price } = ItemMyTransaction.parse({ price: { value: '500', ...currency } });
    expect(price).toEqual({ value: '500', currency: 'FCFA' });
  },
);

test.each([
  [{ type: 'LOCAL', value: 'atom_tv.svg' }, 'LOCAL'],
  [{ mediaType: 'VIDEO', value: 'https://a.example/tv' }, 'VIDEO'],
  [{ type: '', value: 'atom_tv.svg' }, 'LOCAL'],
  [{ value: 'https://a.example/tv.svg' }, undefined],
])('the picture %j is of the kind %s', (json, type) => {
  expect(Thumbnail.parse(json).type).toBe(type);
});

test('an answer names its destination in its own way, a result button in another', () => {
  const answer = ActionResponseDTO.parse({
    destination: { routeName: 'ignored' },
    destinationModel: { routeName: '/DashboardPage', pin_pad: { isWallet: 'true' } },
    screenData: { buttonPrimary: { destination: { routeName: '/back' } } },
  });
  expect(answer.destination).toMatchObject({ routeName: '/DashboardPage', pinPad: { isWallet: true } });
  expect(answer.screenData?.buttonPrimary?.destination?.routeName).toBe('/back');
});

test('a review goes back to the server with its stars as text and its tracking untouched', () => {
  const trackreview = { eventName: 'Review', properties: { list: [1, { deep: null }] } };
  const json = { action: { path: '/r', body: { request: { entityId: '7' }, trackreview } } };
  const review = BodyRatingReview.parse(json);
  expect(z.encode(BodyRatingReview, review).action?.body?.trackreview).toEqual(trackreview);
});
