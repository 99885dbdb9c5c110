import { expect, test } from 'vitest';
import * as z from 'zod/mini';
import { ArgumentsDataScreen } from './screen-arguments';

const sent = (args: ArgumentsDataScreen) => JSON.parse(JSON.stringify(z.encode(ArgumentsDataScreen, args)));

test('arguments are sent as they are held, without what is for the page alone', () => {
  expect(sent({ screenName: 'MY_PURCHASES' })).toEqual({ screenName: 'MY_PURCHASES' });
  expect(sent({ index: 2, hideAppBar: true })).toEqual({ index: 2 });
});
