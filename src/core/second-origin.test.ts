// @vitest-environment jsdom
import { expect, test } from 'vitest';
import { siteOrigin } from './second-origin';
import { applyConfiguration } from './settings';

test.each([
  [{}, `http://forms.localhost:${location.port}`],
  [{ pages_host: 'pages.example' }, 'https://forms.pages.example'],
])('with %o a site is at %s', (configuration, origin) => {
  applyConfiguration(configuration);
  expect(siteOrigin('forms')).toBe(origin);
});
