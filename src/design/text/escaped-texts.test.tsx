// @vitest-environment jsdom
import { renderToStaticMarkup } from 'react-dom/server';
import { expect, test } from 'vitest';
import { AmountInput } from '../inputs/amount-input';
import { DropdownInput } from '../inputs/dropdown-input';
import { BasicInput } from '../inputs/input';
import { SnapCarousel } from '../layout/snap-carousel';
import { ContentRow } from './content-text';

const text = 'Frais d&#x27;école';
const nothing = () => {};

test.each([
  ['an amount’s title', <AmountInput key={0} title={text} value="" isValid onChanged={nothing} />],
  ['an amount’s currency', <AmountInput key={0} currency={text} value="" isValid onChanged={nothing} />],
  ['a menu’s item', <DropdownInput key={0} selectable={false} items={[{ value: 'school', label: text }]} />],
  ['a field’s hint', <BasicInput key={0} hintText={text} value="" />],
  [
    'a carousel’s spoken name',
    <SnapCarousel key={0} label={text}>
      {null}
    </SnapCarousel>,
  ],
  ['a row’s spoken name', <ContentRow key={0} title={text} onTap={nothing} />],
])('%s undoes a template’s escapes', (_, view) => {
  const page = document.createElement('div');
  page.innerHTML = renderToStaticMarkup(view);
  expect(page.innerHTML).toContain("Frais d'école");
  expect(page.innerHTML).not.toContain('#x27');
});
