import type { Locator, Page } from '@playwright/test';

/** Has the page's own finders pass over what lies below another page or gives way to one: it stays drawn for a while. */
export function lookInFront(page: Page): void {
  const inFront = page.locator(':not([data-away] *)');
  for (const name of ['getByLabel', 'getByPlaceholder', 'getByRole', 'getByText', 'getByTitle'] as const) {
    const find = page[name].bind(page) as (...given: unknown[]) => Locator;
    page[name] = (...given: unknown[]) => find(...given).and(inFront);
  }
}

export const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });

export const heading = (page: Page, name: string) => page.getByRole('heading', { name });

/** One of the dashboard's. */
export const tab = (page: Page, name: string) => page.getByRole('navigation').getByRole('button', { name });
