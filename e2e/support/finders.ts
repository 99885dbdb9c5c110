import type { Page } from '@playwright/test';

export const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });

export const heading = (page: Page, name: string) => page.getByRole('heading', { name });

/** One of the dashboard's. */
export const tab = (page: Page, name: string) => page.getByRole('navigation').getByRole('button', { name });
