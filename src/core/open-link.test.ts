// @vitest-environment jsdom
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { callPhoneNumber, openLink, openStore, sendEmail } from './open-link';
import { applyConfiguration } from './settings';

let opened: { href: string; target: string }[] = [];

beforeEach(() => {
  opened = [];
  vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(function (this: HTMLAnchorElement) {
    opened.push({ href: this.href, target: this.target });
  });
  vi.spyOn(console, 'error').mockImplementation(() => {});
});
afterEach(() => vi.restoreAllMocks());

test('web pages open beside the app, everything else in the application that knows it', () => {
  expect(openLink('https:&#x2F;&#x2F;a.example&#x2F;p?q=1&amp;copy=2')).toBe(true);
  expect(callPhoneNumber('*144 #')).toBe(true);
  expect(sendEmail('a@b.example?cc=c@d.example', '<p>Il &amp; elle</p>', '&Agrave; propos')).toBe(true);
  expect(opened).toEqual([
    { href: 'https://a.example/p?q=1&copy=2', target: '_blank' },
    { href: 'tel:*144%23', target: '' },
    {
      href: 'mailto:a@b.example%3Fcc%3Dc@d.example?subject=%C3%80%20propos&body=Il%20%26%20elle',
      target: '',
    },
  ]);
});

test.each([
  ['geo:5.33,-4.02', '5.33,-4.02'],
  ['geo:0,0?q=Plateau%2C+Abidjan', 'Plateau, Abidjan'],
])('%s opens in the map, also on an iPhone', (place, query) => {
  expect(openLink(place)).toBe(true);
  expect(new URL(opened[0]?.href ?? '').searchParams.get('query')).toBe(query);
});

test.each([
  'javascript:alert(1)',
  ' JavaScript:alert(1)',
  'data:text/html,hi',
  'intent://x#Intent;end',
  'file:///etc/hosts',
  'not a link',
  '',
])('%j is never opened', (url) => {
  expect(openLink(url)).toBe(false);
  expect(opened).toEqual([]);
});

test('the store shows this very app', () => {
  applyConfiguration({ app_store_id: 'com.example.tavik' });
  openStore();
  expect(new URL(opened[0]?.href ?? '').searchParams.get('id')).toBe('com.example.tavik');
  applyConfiguration({});
});
